#pragma once

#include <functional>

#include "engine/render/DrawList.h"

namespace Engine {

// What one camera adds to the picture.
struct PictureLayer {
    DrawList list;
    Color background{0, 0, 0, 0};  // painted first if it is not transparent
};

// Remembers the last picture's layers, and finds where the next one differs: most of a menu or a paused level stands
// still, and need not be painted again.
class Changes {
public:
    // The next picture is painted whole.
    void Forget() { isKnown = false; }
    // Areas that do not overlap. Takes the layers' contents, and gives back older ones to be filled again.
    std::span<const PixelArea> Find(std::vector<PictureLayer>& layers, size_t count, int width, int height);
    // What was found last, and the layers to be painted there.
    std::span<const PixelArea> Areas() const { return areas; }
    std::span<const PictureLayer> Layers() const { return {former.data(), formerCount}; }
    // All that the latest picture shows, some more than once; only until anything in it may be gone.
    void ForEachTexture(const std::function<void(const Texture&)>& call) const;

private:
    using Item = DrawList::Item;

    static void NoteLooks(DrawList& list);
    bool Compare(const DrawList& list, const DrawList& before);
    void Add(const DrawList& list, const Item& item);
    void Join(PixelArea area, int64_t mostAdded);

    std::vector<PictureLayer> former;
    size_t formerCount = 0;
    bool isKnown = false;
    int width = 0;
    int height = 0;
    std::vector<PixelArea> areas;
};

}  // namespace Engine
