/*
 * Stores one value in a file through a storage and a serializer, with a temporary file and a
 * backup beside it when the mode asks for them. A load tries the files from Readable in turn and
 * reports to NoteLoaded which one worked. Save relies on that report when it decides which old
 * file to keep. Exceptions while reading or writing the content are logged and become false; those
 * from moving and deleting reach the caller.
 */
#include "apphost/storage/FileSystemDataSource.h"

#include <filesystem>

#include "apphost/Errors.h"
#include "apphost/utilities/TypeNameHelper.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"

namespace Modules::Vantor::Storage {

namespace fs = std::filesystem;
using Engine::Format;
using Engine::Log;
using Serialization::IStreamSerializer;
using Serialization::IStringSerializer;
using Serialization::ValueView;
using Kind = DataSourceFileKind;

// Path is declared before Scope and so is set first; Scope must read the member, as the parameter
// has been moved from.
DataSourceFiles::DataSourceFiles(std::string path, std::shared_ptr<IFileSystemStorage> storage,
                                 std::shared_ptr<Serialization::ISerializer> serializer, StorageScope scope,
                                 DataSourceBackupMode backupMode)
    : Path(std::move(path)),
      Scope(fs::path(Path).is_absolute() ? StorageScope::Undefined : scope),
      BackupMode(backupMode),
      Serializer(std::move(serializer)),
      Storage(std::move(storage)) {
    if (Path.find_first_not_of(" \t\r\n") == std::string::npos) throw ArgumentNull("path");
    if (!Storage) throw ArgumentNull("storage");
    if (!Serializer) throw ArgumentNull("serializer");
    if (Scope == StorageScope::Undefined) absolutePath = Path;
}

bool DataSourceFiles::KeepsPreviousCopy() const {
    switch (BackupMode) {
        case DataSourceBackupMode::Disabled:
            return false;
        case DataSourceBackupMode::KeepPreviousCopy:
            return true;
    }
    throw NotSupported(Format("Backup mode '{0}' is not supported.", BackupMode));
}

std::string DataSourceFiles::PathOf(Kind kind) const {
    // A relative path is joined to the root at first use and then kept, so a later change of the
    // root has no effect. An absolute one was put here by the constructor.
    if (absolutePath.empty()) absolutePath = (fs::path(Storage->GetRootPath(Scope)) / Path).string();
    if (BackupMode == DataSourceBackupMode::Disabled || kind == Kind::Actual) return absolutePath;
    if (kind != Kind::Backup && kind != Kind::Temp)
        throw NotSupported(Format("File kind '{0}' is not supported.", kind));
    const fs::path path = absolutePath;
    // "Profile.dat" becomes "Profile_tmp.dat" or "Profile_bak.dat" in the same folder, so the
    // moves in Save stay within one folder.
    const std::string name =
        Format("{0}_{1}{2}", path.stem().string(), kind == Kind::Temp ? "tmp" : "bak", path.extension().string());
    return (path.parent_path() / name).string();
}

std::span<const Kind> DataSourceFiles::Readable() const {
    static constexpr Kind kinds[] = {Kind::Actual, Kind::Backup};
    // Temp is left out, since it may be half written.
    return std::span(kinds).first(KeepsPreviousCopy() ? 2 : 1);
}

bool DataSourceFiles::Exists() const {
    for (const Kind kind : Readable()) {
        if (Exists(kind)) return true;
    }
    return false;
}

void DataSourceFiles::Delete() const {
    if (KeepsPreviousCopy()) Delete(Kind::Temp);
    for (const Kind kind : Readable()) Delete(kind);
}

bool DataSourceFiles::Read(Kind kind, const ValueView& value) const {
    const std::string path = PathOf(kind);
    if (!Storage->FileExists(path)) return false;
    try {
        const std::unique_ptr<Io::Stream> stream = Storage->OpenFile(path);
        // A serializer with both interfaces is used with streams here and in Write. The order must
        // agree, or a file could be read in another form than it was written.
        if (const auto* streams = dynamic_cast<const IStreamSerializer*>(Serializer.get()))
            return streams->Deserialize(*stream, value);
        if (const auto* strings = dynamic_cast<const IStringSerializer*>(Serializer.get())) {
            const std::string text = stream->ReadToEnd();
            // A leading UTF-8 byte order mark takes three bytes and is not part of the content:
            // the mark followed by {} is handed on as {}.
            return strings->Deserialize(std::string_view(text).substr(text.starts_with("\xef\xbb\xbf") ? 3 : 0), value);
        }
        Log::Error("Unsupported serializer type: " + TypeNameHelper::GetTypeDisplayName(Serializer.get()));
    } catch (const IoError&) {
        Log::Error("Failed to load file '" + path + "'. See below for details.");
        LogException(std::current_exception());
    } catch (const std::exception&) {
        Log::Error("Failed to deserialize object from file '" + path + "'. See below for details.");
        LogException(std::current_exception());
    }
    return false;
}

void DataSourceFiles::NoteLoaded(std::optional<Kind> from) {
    // True when the load had to pass over an actual file that is there, whether Backup was read
    // instead or nothing. An absent actual file gives false.
    isActualUnreadable = from != Kind::Actual && Exists(Kind::Actual);
}

bool DataSourceFiles::Write(const std::string& path, const ValueView& value) const {
    if (auto* folders = dynamic_cast<IHierarchicalFileSystemStorage*>(Storage.get())) {
        const std::string folder = fs::path(path).parent_path().string();
        if (!folder.empty() && !folders->DirectoryExists(folder)) folders->CreateDirectory(folder);
    }
    try {
        const std::unique_ptr<Io::Stream> stream = Storage->CreateFile(path);
        if (const auto* streams = dynamic_cast<const IStreamSerializer*>(Serializer.get())) {
            streams->Serialize(*stream, value);
            return true;
        }
        if (const auto* strings = dynamic_cast<const IStringSerializer*>(Serializer.get())) {
            stream->WriteText(strings->Serialize(value));
            stream->Close();
            return true;
        }
        Log::Error("Unsupported serializer type: " + TypeNameHelper::GetTypeDisplayName(Serializer.get()));
    } catch (const IoError&) {
        Log::Error("Failed to save file '" + path + "'. See below for details.");
        LogException(std::current_exception());
    } catch (const std::exception&) {
        Log::Error("Failed to serialize object to file '" + path + "'. See below for details.");
        LogException(std::current_exception());
    }
    return false;
}

bool DataSourceFiles::Save(const ValueView& value) {
    if (!KeepsPreviousCopy()) return Write(PathOf(Kind::Actual), value);
    // The other files are untouched until the temporary one is complete, so a failed write leaves
    // the last saved state as it was.
    if (!Write(PathOf(Kind::Temp), value)) return false;
    if (Exists(Kind::Actual)) MakeRoomForActual();
    // MoveFile does not replace a file, so the actual name had to be freed first. If the program
    // ends in between, the next load finds the backup.
    Storage->MoveFile(PathOf(Kind::Temp), PathOf(Kind::Actual));
    isActualUnreadable = false;
    return true;
}

// The actual file becomes the backup, unless it is bad and the backup is all there is.
void DataSourceFiles::MakeRoomForActual() const {
    // Say the actual file is damaged and the load came from the backup: the damaged one is deleted
    // and the backup stays. Without a backup even a bad file is kept as one.
    if (isActualUnreadable && Exists(Kind::Backup)) {
        Delete(Kind::Actual);
    } else {
        // The old backup goes first, or the move would be refused. Deleting an absent one is no
        // error.
        Delete(Kind::Backup);
        Storage->MoveFile(PathOf(Kind::Actual), PathOf(Kind::Backup));
    }
}

}  // namespace Modules::Vantor::Storage
