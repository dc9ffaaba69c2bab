#include <lz4.h>

#include <array>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/render/Sprite.h"

namespace Engine {

namespace {

using Json = nlohmann::json;

// A built page: width and height, then the compressed pixels.
using PageSize = std::array<int32_t, 2>;

// Nothing is seen of a damaged one.
Image ReadPage(const std::string& file, PageSize size) {
    const std::string packed = Assets::ReadFile(file);
    Image image = Image::Blank(size[0], size[1]);
    const auto most = static_cast<int>(image.pixels.size());
    const bool isWhole = packed.size() > sizeof size &&
                         LZ4_decompress_safe(packed.data() + sizeof size, reinterpret_cast<char*>(image.pixels.data()),
                                             static_cast<int>(packed.size() - sizeof size), most) == most;
    if (isWhole) return image;
    Log::Error(file + " is damaged");
    return Image::Blank(size[0], size[1]);
}

std::unique_ptr<Asset> LoadTexture(const Assets::Entry& entry) {
    const TextureWrap wrap = entry.kind == "repeating-texture" ? TextureWrap::Repeat : TextureWrap::Clamp;
    PageSize size{};
    std::ifstream stream(Assets::Folder() + "/" + entry.file, std::ios::binary);
    if (!stream.read(reinterpret_cast<char*>(size.data()), sizeof size))
        throw std::runtime_error(entry.file + " is missing or cut short");
    return std::make_unique<Texture>(
        size[0], size[1], [file = entry.file, size] { return ReadPage(file, size); }, wrap);
}

// All pictures of a folder are described in one file.
const Json& Descriptions(const std::string& file) {
    static std::map<std::string, Json> known;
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
    return std::make_unique<Sprite>(Assets::Load<Texture>(json.at("page").get<std::string>()), description);
}

[[maybe_unused]] const bool isRegistered = [] {
    Assets::AddLoader("texture", LoadTexture);
    Assets::AddLoader("repeating-texture", LoadTexture);
    Assets::AddLoader("sprite", LoadSprite);
    return true;
}();

}  // namespace

}  // namespace Engine
