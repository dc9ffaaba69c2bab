#pragma once

#include <memory>
#include <string>

#include "apphost/io/Stream.h"
#include "engine/base/Enum.h"

namespace Modules::Vantor::Storage {

enum class StorageScope { Undefined = 0, Roaming = 1, Local = 2, Cache = 3 };
ENUM_NAMES(StorageScope, Undefined, Roaming, Local, Cache)

// Where data sources keep their files. What fails throws IoError.
class IFileSystemStorage {
public:
    virtual ~IFileSystemStorage() = default;
    virtual std::string GetRootPath(StorageScope scope) const = 0;
    virtual bool FileExists(const std::string& path) const = 0;
    // Empties one that is there.
    virtual std::unique_ptr<Io::Stream> CreateFile(const std::string& path) = 0;
    virtual std::unique_ptr<Io::Stream> OpenFile(const std::string& path) = 0;
    // One that is absent is no error, as long as its folder is there.
    virtual void DeleteFile(const std::string& path) = 0;
    // Neither replaces a file.
    virtual void CopyFile(const std::string& source, const std::string& destination) = 0;
    virtual void MoveFile(const std::string& source, const std::string& destination) = 0;
};

class IHierarchicalFileSystemStorage : public IFileSystemStorage {
public:
    virtual bool DirectoryExists(const std::string& path) const = 0;
    // With all parents.
    virtual void CreateDirectory(const std::string& path) = 0;
    // With everything in it.
    virtual void DeleteDirectory(const std::string& path) = 0;
};

// The disk, below the folders that the storage service of the active host names.
class CommonFileSystemStorage : public IHierarchicalFileSystemStorage {
public:
    bool DirectoryExists(const std::string& path) const override;
    void CreateDirectory(const std::string& path) override;
    void DeleteDirectory(const std::string& path) override;
    std::string GetRootPath(StorageScope scope) const override;
    bool FileExists(const std::string& path) const override;
    std::unique_ptr<Io::Stream> CreateFile(const std::string& path) override;
    std::unique_ptr<Io::Stream> OpenFile(const std::string& path) override;
    void DeleteFile(const std::string& path) override;
    void CopyFile(const std::string& source, const std::string& destination) override;
    void MoveFile(const std::string& source, const std::string& destination) override;
};

}  // namespace Modules::Vantor::Storage
