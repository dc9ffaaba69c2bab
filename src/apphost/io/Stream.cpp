/*
 * Byte and text helpers are built on the virtual Read and Write, which a string in memory and a
 * POSIX file descriptor supply here. Both streams move one position that reads and writes share.
 * The file stream reports failed system calls as IoError, except for the close in its destructor,
 * and its descriptor is -1 once it was closed.
 */
#include "apphost/io/Stream.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstring>
#include <utility>

#include "apphost/Errors.h"

namespace Modules::Vantor::Io {

int Stream::ReadByte() {
    uint8_t byte = 0;
    // The byte widens to int, so 0xFF comes back as 255 and cannot be taken for the end.
    return Read({&byte, 1}) == 1 ? byte : -1;
}

std::string Stream::ReadToEnd() {
    std::string all;
    std::array<uint8_t, 4096> buffer{};
    while (const size_t count = Read(buffer)) all.append(reinterpret_cast<const char*>(buffer.data()), count);
    return all;
}

void Stream::WriteText(std::string_view text) { Write({reinterpret_cast<const uint8_t*>(text.data()), text.size()}); }

size_t MemoryStream::Read(std::span<uint8_t> buffer) {
    // A position beyond the end is held to the size: with 3 bytes and position 5 nothing is read,
    // and the position stays 5.
    const size_t start = std::min(static_cast<size_t>(position), bytes.size());
    const size_t count = std::min(buffer.size(), bytes.size() - start);
    std::copy_n(bytes.begin() + static_cast<std::ptrdiff_t>(start), count, buffer.begin());
    position += static_cast<int64_t>(count);
    return count;
}

void MemoryStream::Write(std::span<const uint8_t> written) {
    const size_t start = static_cast<size_t>(position), end = start + written.size();
    // Bytes after the written part stay, and a gap is filled with zeros: 2 bytes written at
    // position 5 of 3 make 7, with zeros at 3 and 4.
    if (bytes.size() < end) bytes.resize(end);
    std::copy(written.begin(), written.end(), bytes.begin() + static_cast<std::ptrdiff_t>(start));
    position = static_cast<int64_t>(end);
}

FileStream::FileStream(std::string given, Mode mode) : path(std::move(given)), mode(mode) {
    const int flags = mode == Mode::Open ? O_RDONLY : O_WRONLY | O_CREAT | O_TRUNC;
    file = open(path.c_str(), flags | O_CLOEXEC, 0644);
    Checked(file);
}

FileStream::~FileStream() {
    if (file >= 0) close(file);
}

template <class Result>
Result FileStream::Checked(Result result) const {
    if (result < 0) throw IoError(path + ": " + std::strerror(errno));
    return result;
}

int64_t FileStream::Length() const {
    struct stat facts {};
    Checked(fstat(file, &facts));
    return facts.st_size;
}
int64_t FileStream::Position() const { return Checked(lseek(file, 0, SEEK_CUR)); }
void FileStream::SetPosition(int64_t position) { Checked(lseek(file, position, SEEK_SET)); }
void FileStream::SetLength(int64_t length) { Checked(ftruncate(file, length)); }

size_t FileStream::Read(std::span<uint8_t> buffer) {
    return static_cast<size_t>(Checked(TEMP_FAILURE_RETRY(read(file, buffer.data(), buffer.size()))));
}

void FileStream::Write(std::span<const uint8_t> bytes) {
    while (!bytes.empty()) {
        // The system may take fewer bytes than it was offered; the rest goes with the next round.
        // A call that a signal interrupts is made again.
        const auto count = Checked(TEMP_FAILURE_RETRY(write(file, bytes.data(), bytes.size())));
        bytes = bytes.subspan(static_cast<size_t>(count));
    }
}

void FileStream::Flush() {
    if (CanWrite()) Checked(fsync(file));
}

void FileStream::Close() {
    if (file < 0) return;
    Flush();
    // The member becomes -1 before the result is checked, so the destructor does not close the
    // same descriptor again. When Flush throws, the file is still open and the destructor closes
    // it.
    Checked(close(std::exchange(file, -1)));
}

}  // namespace Modules::Vantor::Io
