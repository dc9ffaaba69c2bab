#include "apphost/io/Base64.h"

#include "apphost/Errors.h"
#include "engine/base/Log.h"

namespace Modules::Vantor::Io::Base64 {

void Base64Writer::Write(uint8_t value) {
    buffer |= static_cast<uint32_t>(value) << (16 - 8 * bufferIndex);
    isFlushed = false;
    if (++bufferIndex == 3) Flush();
}

void Base64Writer::Write(std::span<const uint8_t> bytes) {
    for (const uint8_t byte : bytes) Write(byte);
}

void Base64Writer::Flush() {
    if (isFlushed) return;
    std::array<uint8_t, 4> characters{};
    characters.fill(Base64CharSet::PadCharacter);
    for (int i = 0; i <= bufferIndex; ++i)
        characters[static_cast<size_t>(i)] =
            static_cast<uint8_t>(Base64CharSet::EncodeLookup[buffer >> (18 - 6 * i) & 63]);
    if (bufferIndex == 3) {
        baseStream.Write(characters);
        buffer = 0;
        bufferIndex = 0;
    } else {
        const int64_t start = baseStream.Position();
        baseStream.Write(characters);
        baseStream.SetPosition(start);
    }
    isFlushed = true;
}

void Base64Writer::Dispose() {
    if (std::exchange(isDisposed, true)) return;
    Flush();
    if (autoDisposeBaseStream) baseStream.Close();
}

int Base64Reader::ReadByte() {
    if (bufferLength < 8) {
        for (int characters = 0; characters < 4; ++characters) {
            const int character = baseStream.ReadByte();
            if (character < 0) {
                if (characters == 0) return -1;
                throw EndOfStream("Unexpected end of stream.");
            }
            if (character == Base64CharSet::PadCharacter) continue;
            const uint8_t value = Base64CharSet::DecodeLookup[static_cast<uint8_t>(character)];
            if (value >= Base64CharSet::MaxSize) throw FormatError("Non-valid character in base64");
            buffer = buffer << 6 | value;
            bufferLength += 6;
        }
        // A group of hardly more than padding.
        if (bufferLength < 8) throw FormatError("Non-valid character in base64");
    }
    bufferLength -= 8;
    return static_cast<int>(buffer >> bufferLength & 255);
}

size_t Base64Reader::Read(std::span<uint8_t> bytes) {
    size_t count = 0;
    for (; count < bytes.size(); ++count) {
        const int byte = ReadByte();
        if (byte < 0) break;
        bytes[count] = static_cast<uint8_t>(byte);
    }
    return count;
}

void Base64Reader::Dispose() {
    if (std::exchange(isDisposed, true)) return;
    if (autoDisposeBaseStream) baseStream.Close();
}

Base64Stream::Base64Stream(Stream& baseStream, Base64StreamMode mode) : baseStream(baseStream) {
    switch (mode) {
        case Base64StreamMode::Encode:
            writer.emplace(baseStream, false);
            return;
        case Base64StreamMode::Decode:
            reader.emplace(baseStream, false);
            return;
    }
    throw NotImplemented("Base64StreamMode");
}

Base64Stream::~Base64Stream() {
    Engine::Guarded("Base64Stream", [this] { Close(); });
}

int64_t Base64Stream::Length() const { throw NotSupported("Length"); }
int64_t Base64Stream::Position() const { throw NotSupported("Position"); }
void Base64Stream::SetPosition(int64_t) { throw NotSupported("SetPosition"); }
void Base64Stream::SetLength(int64_t) { throw NotSupported("SetLength"); }

size_t Base64Stream::Read(std::span<uint8_t> buffer) {
    if (!reader) throw NotSupported("Read");
    return reader->Read(buffer);
}

void Base64Stream::Write(std::span<const uint8_t> bytes) {
    if (!writer) throw NotSupported("Write");
    writer->Write(bytes);
}

void Base64Stream::Flush() {
    if (writer) writer->Flush();
    baseStream.Flush();
}

void Base64Stream::Close() {
    if (reader) reader->Dispose();
    if (writer) writer->Dispose();
}

std::string ToBase64(std::string_view bytes) {
    MemoryStream text;
    Base64Stream encoder(text, Base64StreamMode::Encode);
    encoder.WriteText(bytes);
    encoder.Close();
    return text.Bytes();
}

std::string FromBase64(std::string_view text) {
    MemoryStream characters{std::string(text)};
    return Base64Stream(characters, Base64StreamMode::Decode).ReadToEnd();
}

}  // namespace Modules::Vantor::Io::Base64
