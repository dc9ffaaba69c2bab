/*
 * Carries out file operations on the disk, with root folders taken from the active host. Queries
 * answer false when the disk cannot tell, while changes to folders and files go through OnDisk,
 * which turns errors of the file system library into the IoError that callers catch. Copying and
 * moving first make sure that they replace nothing.
 */
#include "apphost/storage/FileSystemStorage.h"

#include <filesystem>

#include "apphost/Errors.h"
#include "apphost/host/AppHost.h"
#include "apphost/storage/StorageService.h"
#include "engine/storage/WholeFile.h"

namespace Modules::Vantor::Storage {

namespace fs = std::filesystem;

namespace {

// The return type is deduced, so the work may also return nothing, as the rename does.
template <class Work>
auto OnDisk(Work work) {
    try {
        return work();
    } catch (const fs::filesystem_error& error) {
        throw IoError(error.what());
    }
}

void RefuseToReplace(const std::string& path) {
    std::error_code unknown;
    // On POSIX systems a rename silently replaces an existing file, so this check has to come
    // before it. If the query itself fails, it counts as absent and the operation goes on.
    if (fs::exists(path, unknown)) throw IoError("The file is there already: " + path);
}

}  // namespace

bool CommonFileSystemStorage::DirectoryExists(const std::string& path) const {
    std::error_code unknown;
    return fs::is_directory(path, unknown);
}

void CommonFileSystemStorage::CreateDirectory(const std::string& path) {
    OnDisk([&] { return fs::create_directories(path); });
}

void CommonFileSystemStorage::DeleteDirectory(const std::string& path) {
    // remove_all takes an absent path for success and returns 0, so absence is made an error here.
    if (!DirectoryExists(path)) throw IoError("There is no folder " + path);
    OnDisk([&] { return fs::remove_all(path); });
}

std::string CommonFileSystemStorage::GetRootPath(StorageScope scope) const {
    if (!AppHost::Instance()) throw InvalidOperation("Without an active host there are no storage folders.");
    return AppHost::Instance()->StorageService().GetScopeLocation(scope);
}

bool CommonFileSystemStorage::FileExists(const std::string& path) const {
    std::error_code unknown;
    return fs::is_regular_file(path, unknown);
}

std::unique_ptr<Io::Stream> CommonFileSystemStorage::CreateFile(const std::string& path) {
    return std::make_unique<Io::FileStream>(path, Io::FileStream::Mode::Create);
}

std::unique_ptr<Io::Stream> CommonFileSystemStorage::OpenFile(const std::string& path) {
    return std::make_unique<Io::FileStream>(path, Io::FileStream::Mode::Open);
}

void CommonFileSystemStorage::DeleteFile(const std::string& path) {
    const std::string folder = fs::path(path).parent_path().string();
    // remove would accept an absent folder just like an absent file; this tells the two apart. A
    // bare file name has no parent part and skips the check.
    if (!folder.empty() && !DirectoryExists(folder)) throw IoError("There is no folder " + folder);
    OnDisk([&] { return fs::remove(path); });
}

void CommonFileSystemStorage::CopyFile(const std::string& source, const std::string& destination) {
    RefuseToReplace(destination);
    OnDisk([&] { return fs::copy_file(source, destination); });
}

void CommonFileSystemStorage::MoveFile(const std::string& source, const std::string& destination) {
    RefuseToReplace(destination);
    OnDisk([&] { fs::rename(source, destination); });
    Engine::SyncFolderOf(destination);  // a cut of power does not undo it
}

}  // namespace Modules::Vantor::Storage
