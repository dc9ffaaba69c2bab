#include "engine/render/TexturePages.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <map>
#include <thread>

#include "engine/base/Log.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

constexpr size_t enough = 48 << 20;  // a level with its panels
constexpr int pause = 60;            // pictures from one look to the next
constexpr int patience = 5;          // looks without seeing a page
constexpr float nothingSeen = 1e6f;

struct Page {
    Action<> giveBack;
    int lastSeen;
};

int pictures = 0;

std::map<const Texture*, Page>& Pages() {
    static auto& pages = *new std::map<const Texture*, Page>;  // textures may outlive every static object
    return pages;
}

}  // namespace

void TexturePages::Add(const Texture& texture, Action<> giveBack) {
    Pages().insert_or_assign(&texture, Page{std::move(giveBack), pictures / pause});
}

void TexturePages::Remove(const Texture& texture) { Pages().erase(&texture); }

void TexturePages::Prepare(std::span<const PictureLayer> layers) {
    std::vector<const Texture*> unread;
    for (const PictureLayer& layer : layers) FindSizes(layer.list, unread);
    std::ranges::sort(unread);
    unread.erase(std::unique(unread.begin(), unread.end()), unread.end());
    if (!unread.empty()) Read(unread);
}

void TexturePages::Read(std::span<const Texture* const> textures) {
    struct Strip {
        const Texture* texture;
        int number;
    };
    std::vector<Strip> strips;
    for (const Texture* texture : textures) {
        const int count = texture->StartReading();
        for (int i = 0; i < count; ++i) strips.push_back({texture, i});
    }
    std::atomic<size_t> next = 0;
    const auto read = [&] {
        for (size_t i; (i = next++) < strips.size();)
            Guarded("reading a page", [&] { strips[i].texture->ReadStrip(strips[i].number); });
    };
    constexpr size_t mostHelpers = 3, worthOne = 4;  // strips
    std::vector<std::jthread> helpers;
    try {
        while (helpers.size() < std::min(strips.size() / worthOne, mostHelpers)) helpers.emplace_back(read);
    } catch (const std::system_error&) {  // no more threads: the others read all of it
    }
    read();
}

void TexturePages::FindSizes(const DrawList& list, std::vector<const Texture*>& unread) {
    // How many pixels of the texture lie beside one another on one of the picture, as cards count them.
    const auto density = [&](const DrawList::Item& item, uint32_t index, const Texture& texture) {
        const auto corner = [&](uint32_t i) -> const Vertex& {
            return list.vertices[item.firstVertex + list.indices[item.firstIndex + index + i]];
        };
        const Vector2 origin = list.PixelOf(corner(0).position);
        const Vector2 a = list.PixelOf(corner(1).position) - origin, b = list.PixelOf(corner(2).position) - origin;
        const float area = std::abs(Cross(a, b));
        if (area < 0.01f) return nothingSeen;
        const Vector2 texels(static_cast<float>(texture.Width()), static_cast<float>(texture.Height()));
        const Vector2 texelsA = (corner(1).uv - corner(0).uv) * texels,
                      texelsB = (corner(2).uv - corner(0).uv) * texels;
        const Vector2 right = texelsA * b.y - texelsB * a.y, up = texelsB * a.x - texelsA * b.x;
        return std::max({std::abs(right.x), std::abs(right.y), std::abs(up.x), std::abs(up.y)}) / area;
    };
    const auto answer = [&](const DrawList::Item& item, const Texture& texture) {
        if (!texture.MayBeHalved()) return;
        float least = item.texturePixel > 0 ? list.PixelSize() / item.texturePixel : nothingSeen;
        for (uint32_t i = 0; i < item.indexCount && item.texturePixel <= 0; i += 3)
            least = std::min(least, density(item, i, texture));
        // The card takes the copy whose pixels come nearest in size.
        texture.AllowHalvings(static_cast<int>(std::max(std::log2(least) + 0.5f, 0.0f)));
        if (texture.MustBeRead()) unread.push_back(&texture);
    };
    for (const DrawList::Item& item : list.items) {
        if (item.state.texture) answer(item, *item.state.texture);
        if (!item.state.material) continue;
        for (const Ref<Texture>& texture : item.state.material->Textures()) {
            if (texture) answer(item, *texture);
        }
    }
}

void TexturePages::Tidy(const Changes& picture) {
    if (++pictures % pause != 0) return;
    auto& pages = Pages();
    const int look = pictures / pause;
    picture.ForEachTexture([&](const Texture& texture) {
        if (const auto page = pages.find(&texture); page != pages.end()) page->second.lastSeen = look;
    });
    while (Texture::BytesInUse() > enough && !pages.empty()) {
        const auto oldest = std::min_element(pages.begin(), pages.end(), [](const auto& a, const auto& b) {
            return a.second.lastSeen < b.second.lastSeen;
        });
        if (look - oldest->second.lastSeen < patience) return;
        const Action<> giveBack = std::move(oldest->second.giveBack);
        pages.erase(oldest);
        giveBack();
    }
}

}  // namespace Engine
