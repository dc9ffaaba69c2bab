#pragma once

#include "apphost/serialization/Serializers.h"
#include "apphost/storage/DataSource.h"
#include "apphost/storage/FileSystemStorage.h"

namespace Modules::Vantor::Storage {

enum class DataSourceFileKind { Actual = 0, Backup = 1, Temp = 2 };
ENUM_NAMES(DataSourceFileKind, Actual, Backup, Temp)
enum class DataSourceBackupMode { Disabled = 0, KeepPreviousCopy = 1 };
ENUM_NAMES(DataSourceBackupMode, Disabled, KeepPreviousCopy)

// The files of one data source. With backups a save is written beside the actual file first, which then becomes the
// backup: whenever the program ends, one of them can be read.
class DataSourceFiles {
public:
    DataSourceFiles(std::string path, std::shared_ptr<IFileSystemStorage> storage,
                    std::shared_ptr<Serialization::ISerializer> serializer, StorageScope scope,
                    DataSourceBackupMode backupMode);

    const std::string Path;
    const StorageScope Scope;  // undefined when the path says it all
    const DataSourceBackupMode BackupMode;
    const std::shared_ptr<Serialization::ISerializer> Serializer;
    const std::shared_ptr<IFileSystemStorage> Storage;

    std::string PathOf(DataSourceFileKind kind) const;
    bool Exists(DataSourceFileKind kind) const { return Storage->FileExists(PathOf(kind)); }
    void Delete(DataSourceFileKind kind) const { Storage->DeleteFile(PathOf(kind)); }

    bool Exists() const;
    void Delete() const;
    // False, and a line in the log, when the file cannot be read.
    bool Read(DataSourceFileKind kind, const Serialization::ValueView& value) const;
    // Those that a load looks at, in this order.
    std::span<const DataSourceFileKind> Readable() const;
    // Tells which of them could be read, so that the next save does not put a bad file in the place of a good one.
    void NoteLoaded(std::optional<DataSourceFileKind> from);
    bool Save(const Serialization::ValueView& value);

private:
    bool KeepsPreviousCopy() const;
    bool Write(const std::string& path, const Serialization::ValueView& value) const;
    void MakeRoomForActual() const;

    mutable std::string absolutePath;
    bool isActualUnreadable = false;
};

// Keeps its model in a file.
template <class T>
class FileSystemDataSource final : public DataSource<T> {
public:
    FileSystemDataSource(std::string identifier, std::string path, std::shared_ptr<IFileSystemStorage> storage,
                         std::shared_ptr<Serialization::ISerializer> serializer,
                         StorageScope scope = StorageScope::Roaming,
                         DataSourceBackupMode backupMode = DataSourceBackupMode::KeepPreviousCopy)
        : DataSource<T>(std::move(identifier)),
          files(std::move(path), std::move(storage), std::move(serializer), scope, backupMode) {}

    const DataSourceFiles& Files() const { return files; }
    bool IsExists() const override { return files.Exists(); }
    void Delete() override { files.Delete(); }
    // A model of its own, read from that file; nothing when there is none.
    std::shared_ptr<T> Peek(DataSourceFileKind kind) const {
        const std::shared_ptr<T> model = Read(kind);
        if (model) model->OnAfterLoad();
        return model;
    }

protected:
    std::shared_ptr<T> LoadDataModel() override {
        for (const DataSourceFileKind kind : files.Readable()) {
            if (const std::shared_ptr<T> model = Read(kind)) {
                files.NoteLoaded(kind);
                return model;
            }
        }
        files.NoteLoaded(std::nullopt);
        return nullptr;
    }
    bool SaveDataModel(const T& dataModel) override { return files.Save(Serialization::ValueView(dataModel)); }

private:
    std::shared_ptr<T> Read(DataSourceFileKind kind) const {
        const auto model = std::make_shared<T>();
        return files.Read(kind, Serialization::ValueView(*model)) ? model : nullptr;
    }

    DataSourceFiles files;
};

}  // namespace Modules::Vantor::Storage
