/*
 * Registers loaders that turn built files into textures and sprites. A texture is made from its
 * page's header, and its pixels come strip by strip through a callback that opens the file anew
 * for each strip. Sprites take their numbers from a JSON file that is parsed once and kept, then
 * get the page they lie on through Assets. A damaged header throws and so stops the load, while a
 * damaged strip only turns blank and is logged once per page.
 */
#include <lz4.h>

#include <algorithm>
#include <atomic>
#include <cstring>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/render/Sprite.h"

namespace Engine {

namespace {

using Json = nlohmann::json;

// A built page. In front stand its size, how many rows are compressed together, and where each of these strips ends.
class PageFile {
public:
    explicit PageFile(const std::string& name) : name(name), path(Assets::Folder() + "/" + name) {
        std::ifstream stream(path, std::ios::binary);
        constexpr int longest = 8192;  // more than any card must take
        const auto isSide = [](int pixels) { return 0 < pixels && pixels <= longest; };
        // The sides are checked before anything is computed from them: stripRows is a divisor
        // below, and with sides of at most 8192 even twice a page's bytes, 2 * 8192 * 8192 * 4 =
        // 536870912, fits the int used in ReadStrip.
        bool isWhole = Read(stream, &head, 1) && isSide(head.width) && isSide(head.height) && isSide(head.stripRows);
        if (isWhole) {
            // The division rounds down and the last strip takes the rows left over: 100 rows in
            // strips of 30 make 3 strips, the last with 40. A page lower than one strip still gets
            // one.
            ends.resize(static_cast<size_t>(std::max(head.height / head.stripRows, 1)));
            isWhole = Read(stream, ends.data(), ends.size());
        }
        if (!isWhole) throw std::runtime_error(name + " is missing or damaged");
        begin = stream.tellg();
    }

    int Width() const { return head.width; }
    int Height() const { return head.height; }
    int StripRows() const { return head.stripRows; }

    // Nothing is seen of a damaged strip. Several may be read at once.
    void ReadStrip(int row, uint32_t* pixels) const {
        // The row must be the first of its strip, because the last strip's height is counted from
        // it to the end of the page.
        const auto strip = static_cast<size_t>(row / head.stripRows);
        const int rows = strip + 1 == ends.size() ? head.height - row : head.stripRows;
        const int size = rows * head.width * 4;
        const int start = strip == 0 ? 0 : ends[strip - 1];
        // Each call has its own stream, so that parallel reads don't move each other's position.
        std::ifstream stream(path, std::ios::binary);
        stream.seekg(begin + start);
        // The ends come from the file and may be wrong: a negative length becomes 0, and a huge
        // one can't ask for more than twice the unpacked size.
        std::vector<char> packed(static_cast<size_t>(std::clamp(ends[strip] - start, 0, 2 * size)));
        if (Read(stream, packed.data(), packed.size()) &&
            LZ4_decompress_safe(packed.data(), reinterpret_cast<char*>(pixels), static_cast<int>(packed.size()),
                                size) == size)
            return;
        // A failed decompression may have written part of the strip already, so all of it is
        // cleared.
        std::memset(pixels, 0, static_cast<size_t>(size));
        if (!isReported.exchange(true)) Log::Error(name + " is damaged");
    }

private:
    template <class T>
    static bool Read(std::istream& stream, T* to, size_t count) {
        return static_cast<bool>(
            stream.read(reinterpret_cast<char*>(to), static_cast<std::streamsize>(count * sizeof *to)));
    }

    std::string name;
    std::string path;
    struct {
        int32_t width, height, stripRows;
    } head{};
    std::vector<int32_t> ends;  // counted from the first strip
    std::streamoff begin = 0;   // of that one
    mutable std::atomic<bool> isReported = false;
};

std::unique_ptr<Asset> LoadTexture(const Assets::Entry& entry) {
    const TextureWrap wrap = entry.kind == "repeating-texture" ? TextureWrap::Repeat : TextureWrap::Clamp;
    const auto file = std::make_shared<const PageFile>(entry.file);
    // The callback shares ownership of the page file, which therefore lives as long as any copy of
    // the callback does.
    const Texture::Source source = {file->StripRows(),
                                    [file](int row, uint32_t* pixels) { file->ReadStrip(row, pixels); }};
    return std::make_unique<Texture>(file->Width(), file->Height(), source, wrap);
}

// All pictures of a folder are described in one file.
const Json& Descriptions(const std::string& file) {
    static std::map<std::string, Json> known;
    // References into a std::map stay valid when other files are added, so a caller may keep its
    // result across later calls.
    const auto [place, isNew] = known.try_emplace(file);
    if (isNew) place->second = Json::parse(Assets::ReadFile(file));
    return place->second;
}

std::unique_ptr<Asset> LoadSprite(const Assets::Entry& entry) {
    const Json& json = Descriptions(entry.file).at(entry.path);
    const auto pair = [&json](const char* name) { return Vector2(json.at(name).at(0), json.at(name).at(1)); };
    const Json& area = json.at("area");
    const Json& edges = json.at("edges");
    Sprite::Description description;
    description.area = {area.at(0), area.at(1), area.at(2), area.at(3)};
    description.size = pair("size");
    description.offset = pair("offset");
    description.pivot = pair("pivot");
    description.pixelsPerUnit = json.at("pixelsPerUnit");
    description.left = edges.at(0);
    description.bottom = edges.at(1);
    description.right = edges.at(2);
    description.top = edges.at(3);
    description.isOpaque = json.at("opaque");
    // From here on the entries are optional, and a missing one leaves the description's default.
    // Those above are required: at() throws without them.
    if (const auto solid = json.find("solid"); solid != json.end())
        description.solid = {solid->at(0), solid->at(1), solid->at(2), solid->at(3)};
    if (const auto corners = json.find("corners"); corners != json.end()) {
        for (size_t i = 0; i < 4; ++i) description.emptyCorners[i] = {corners->at(i).at(0), corners->at(i).at(1)};
    }
    if (const auto cells = json.find("emptyCells"); cells != json.end()) cells->get_to(description.emptyCells);
    return std::make_unique<Sprite>(Assets::Load<Texture>(json.at("page").get<std::string>()), description);
}

// Nobody reads the variable; its initialization is what registers the loaders. Both texture kinds
// share one function, which tells them apart by the entry's kind.
[[maybe_unused]] const bool isRegistered = [] {
    Assets::AddLoader("texture", LoadTexture);
    Assets::AddLoader("repeating-texture", LoadTexture);
    Assets::AddLoader("sprite", LoadSprite);
    return true;
}();

}  // namespace

}  // namespace Engine
