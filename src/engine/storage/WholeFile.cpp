#include "engine/storage/WholeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace Engine {

std::string ReadWholeFile(const std::string& path) {
    std::ostringstream bytes;
    if (std::ifstream stream(path, std::ios::binary); stream) bytes << stream.rdbuf();
    return bytes.str();
}

bool WriteWholeFile(const std::string& path, std::string_view bytes) {
    const std::string fresh = path + ".new";
    unlink(fresh.c_str());
    const int stream = open(fresh.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    const bool isWritten = stream >= 0 &&
                           write(stream, bytes.data(), bytes.size()) == static_cast<ssize_t>(bytes.size()) &&
                           fsync(stream) == 0;
    const bool isClosed = stream >= 0 && close(stream) == 0;
    if (isWritten && isClosed && rename(fresh.c_str(), path.c_str()) == 0) {
        SyncFolderOf(path);
        return true;
    }
    unlink(fresh.c_str());
    return false;
}

void SyncFolderOf(const std::string& path) {
    const std::string folder = std::filesystem::path(path).parent_path();
    const int opened = open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (opened < 0) return;
    fsync(opened);
    close(opened);
}

}  // namespace Engine
