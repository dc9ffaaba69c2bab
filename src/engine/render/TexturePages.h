#pragma once

#include "engine/base/Event.h"
#include "engine/render/Changes.h"

namespace Engine {

// The textures on the graphics card that can be read again. When all textures together take too much room, those that
// have not been seen for the longest time are given back; their next drawing brings them again.
class TexturePages {
public:
    static void Add(const Texture& texture, Action<> giveBack);
    static void Remove(const Texture& texture);
    // Before all this is drawn: finds out how large its textures are shown, and reads those that are new or shown larger
    // than before, several at once.
    static void Prepare(std::span<const PictureLayer> layers);
    // Brings nothing to the card yet.
    static void Read(std::span<const Texture* const> textures);
    // After each picture.
    static void Tidy(const Changes& picture);

private:
    static void FindSizes(const DrawList& list, std::vector<const Texture*>& unread);
};

}  // namespace Engine
