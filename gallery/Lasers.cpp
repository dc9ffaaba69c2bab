#include "Gallery.h"
#include "LevelObjects.h"
#include "engine/render/Camera.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Asset.h"
#include "engine/scene/Template.h"
#include "presentation/effects/EffectManager.h"

using namespace Engine;
using Trazzle::EffectManager;

namespace {

// A laser without its level neither shines nor burns anything, so its effects are put together by hand.
void ShowLasers(Node& root) {
    PlaceObject(root, "background", {});
    auto& effects =
        Instantiate(Assets::Load<Template>("templates/effect_manager")->Root(), &root).GetOrAdd<EffectManager>();
    effects.Initialize();
    PlaceObject(root, "laser", {-25, 70});
    effects.PlaySystemOnce("FxObjectLaserRayStart", {-25, 70, 0});
    effects.PlaySystemOnce("FxObjectLaserRay", {-25, 70, 0});
    effects.PlaySystemOnce("FxObjectLaserWallCollision", {25, 70, 0});
    PlaceObject(root, "box_stone_medium", {31, 70});

    const std::pair<const char*, const char*> burning[] = {{"box_wood_", "FxObjectLaserDestroedBox"},
                                                           {"ball_wood_", "FxObjectLaserDestroedSphere"},
                                                           {"plank_wood_", "FxObjectLaserDestroedPlank"}};
    const std::pair<const char*, const char*> sizes[] = {{"small", "Small"}, {"medium", "Medium"}, {"big", "Big"}};
    float y = 36;
    for (const auto& [name, effect] : burning) {
        float x = -38;
        for (const auto& [size, capital] : sizes) {
            PlaceObject(root, std::string(name) + size, {x, y}).Get<SpriteRenderer>()->SetTint(Color::Hex(0x4a3a34));
            effects.PlaySystemOnce(std::string(effect) + capital, {x, y, 0});
            x += name == burning[2].first ? 27.0f : 36.0f;
        }
        y -= 36;
    }
    effects.PlaySystemOnce("FxLaserLevelTargetHead", {0, -72, 0});
}

const GalleryPage page("lasers", "A laser, and what burns in it", ShowLasers, 0.5);

}  // namespace
