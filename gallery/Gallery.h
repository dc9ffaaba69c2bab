#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Node.h"

// One page shows one capability of the engine. Pages register themselves with one line:
//     static const GalleryPage page("sprites", "Sprites in every mode", [](Node& root) { ... });
// The root is destroyed when the page is left. A camera that sees 221 units of height is there already.
struct GalleryPage {
    using Build = std::function<void(Engine::Node& root)>;

    // The picture of a page is taken after so many seconds.
    GalleryPage(std::string name, std::string title, Build build, double pictureAfter = 1);

    std::string name;
    std::string title;
    Build build;
    double pictureAfter;

    static std::vector<GalleryPage>& All();
};
