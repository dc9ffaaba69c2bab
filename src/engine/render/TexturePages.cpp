#include "engine/render/TexturePages.h"

#include <algorithm>
#include <map>

#include "engine/render/Texture.h"

namespace Engine {

namespace {

constexpr size_t enough = 48 << 20;  // a level with its panels
constexpr int pause = 60;            // pictures from one look to the next
constexpr int patience = 5;          // looks without seeing a page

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
