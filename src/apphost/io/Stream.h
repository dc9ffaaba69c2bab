#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace Modules::Vantor::Io {

// Bytes that come or go one after the other. Whoever makes one closes it; whoever drops it unclosed gives up what was
// not written yet.
class Stream {
public:
    virtual ~Stream() = default;

    virtual bool CanRead() const = 0;
    virtual bool CanSeek() const = 0;
    virtual bool CanWrite() const = 0;
    virtual int64_t Length() const = 0;
    virtual int64_t Position() const = 0;
    virtual void SetPosition(int64_t position) = 0;
    virtual void SetLength(int64_t length) = 0;
    // As many bytes as there are, up to those wanted; 0 at the end.
    virtual size_t Read(std::span<uint8_t> buffer) = 0;
    virtual void Write(std::span<const uint8_t> bytes) = 0;
    virtual void Flush() = 0;
    // What was written is safe when this returns. A second call does nothing.
    virtual void Close() = 0;

    // -1 at the end.
    int ReadByte();
    void WriteByte(uint8_t byte) { Write({&byte, 1}); }
    std::string ReadToEnd();
    void WriteText(std::string_view text);
};

class MemoryStream final : public Stream {
public:
    explicit MemoryStream(std::string bytes = {}) : bytes(std::move(bytes)) {}

    bool CanRead() const override { return true; }
    bool CanSeek() const override { return true; }
    bool CanWrite() const override { return true; }
    int64_t Length() const override { return static_cast<int64_t>(bytes.size()); }
    int64_t Position() const override { return position; }
    void SetPosition(int64_t value) override { position = value; }
    void SetLength(int64_t length) override { bytes.resize(static_cast<size_t>(length)); }
    size_t Read(std::span<uint8_t> buffer) override;
    void Write(std::span<const uint8_t> written) override;
    void Flush() override {}
    void Close() override { isClosed = true; }

    bool IsClosed() const { return isClosed; }
    // Also after it was closed.
    const std::string& Bytes() const { return bytes; }

private:
    std::string bytes;
    int64_t position = 0;
    bool isClosed = false;
};

class FileStream final : public Stream {
public:
    enum class Mode { Open, Create };
    // Open is for reading; Create empties the file, or makes it, for writing.
    FileStream(std::string path, Mode mode);
    ~FileStream() override;
    FileStream(const FileStream&) = delete;
    FileStream& operator=(const FileStream&) = delete;

    bool CanRead() const override { return mode == Mode::Open; }
    bool CanSeek() const override { return true; }
    bool CanWrite() const override { return mode == Mode::Create; }
    int64_t Length() const override;
    int64_t Position() const override;
    void SetPosition(int64_t position) override;
    void SetLength(int64_t length) override;
    size_t Read(std::span<uint8_t> buffer) override;
    void Write(std::span<const uint8_t> bytes) override;
    // Returns when the bytes are on the disk.
    void Flush() override;
    void Close() override;

private:
    template <class Result>
    Result Checked(Result result) const;

    std::string path;
    Mode mode;
    int file;
};

}  // namespace Modules::Vantor::Io
