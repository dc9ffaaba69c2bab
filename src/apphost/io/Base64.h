#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "apphost/io/Stream.h"

// Base64 that is written and read as it comes.
namespace Modules::Vantor::Io::Base64 {

struct Base64CharSet {
    static constexpr int MaxSize = 64;
    static constexpr uint8_t PadCharacter = '=';
    static constexpr std::string_view EncodeLookup = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    // By character; more than 63 for one outside the alphabet.
    static constexpr std::array<uint8_t, 256> DecodeLookup = [] {
        std::array<uint8_t, 256> values{};
        values.fill(66);
        for (uint8_t i = 0; i < MaxSize; ++i) values[static_cast<uint8_t>(EncodeLookup[i])] = i;
        return values;
    }();
};

// A group that is not full yet is written with padding at each flush, and overwritten when more comes; for that the
// base stream needs a position.
class Base64Writer {
public:
    Base64Writer(Stream& output, bool autoDisposeBaseStream)
        : baseStream(output), autoDisposeBaseStream(autoDisposeBaseStream) {}

    Stream& BaseStream() const { return baseStream; }
    bool AutoDisposeBaseStream() const { return autoDisposeBaseStream; }
    void Write(uint8_t value);
    void Write(std::span<const uint8_t> bytes);
    void Flush();
    // Flushes for the last time.
    void Dispose();

private:
    Stream& baseStream;
    bool autoDisposeBaseStream;
    uint32_t buffer = 0;
    int bufferIndex = 0;  // of the next byte in its group
    bool isFlushed = true;
    bool isDisposed = false;
};

class Base64Reader {
public:
    Base64Reader(Stream& input, bool autoDisposeBaseStream)
        : baseStream(input), autoDisposeBaseStream(autoDisposeBaseStream) {}

    Stream& BaseStream() const { return baseStream; }
    bool AutoDisposeBaseStream() const { return autoDisposeBaseStream; }
    // -1 at the end.
    int ReadByte();
    size_t Read(std::span<uint8_t> bytes);
    void Dispose();

private:
    Stream& baseStream;
    bool autoDisposeBaseStream;
    uint32_t buffer = 0;
    int bufferLength = 0;  // in bits
    bool isDisposed = false;
};

enum class Base64StreamMode { Encode = 0, Decode = 1 };

// Either of them as a stream. The base stream stays open.
class Base64Stream final : public Stream {
public:
    Base64Stream(Stream& baseStream, Base64StreamMode mode);
    ~Base64Stream() override;

    bool CanRead() const override { return reader && baseStream.CanRead(); }
    bool CanSeek() const override { return false; }
    bool CanWrite() const override { return writer && baseStream.CanWrite(); }
    int64_t Length() const override;
    int64_t Position() const override;
    void SetPosition(int64_t position) override;
    void SetLength(int64_t length) override;
    size_t Read(std::span<uint8_t> buffer) override;
    void Write(std::span<const uint8_t> bytes) override;
    void Flush() override;
    void Close() override;

private:
    Stream& baseStream;
    std::optional<Base64Reader> reader;
    std::optional<Base64Writer> writer;
};

std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);

}  // namespace Modules::Vantor::Io::Base64
