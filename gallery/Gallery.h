#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/render/Camera.h"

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

// For a page with a scene in space: a camera that looks down at its middle.
Engine::Camera& LookDown(Engine::Node& root);
