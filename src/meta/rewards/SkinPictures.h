#pragma once

#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/types/SkinTypes.h"

namespace Trazzle {

// How a look is shown in a canvas when the player gets it.
struct SkinPictures {
    // Of what has no large picture.
    static constexpr float SmallIconScale = 3;

    // He dances.
    static void Show(Engine::SkeletonGraphic& figure, ShooterSkinType type);
    // Its large picture, or the small one enlarged.
    static void Show(Engine::UiImage& icon, WeaponSkinType type);
    static void Show(Engine::SkeletonGraphic& figure, PetSkinType type);
    static void Show(Engine::UiImage& icon, Engine::Sprite* sprite, float scale);
    // The plate is gone for what has no name.
    static void ShowName(Engine::Node& plate, Engine::UiText& text, std::string_view look);
};

}  // namespace Trazzle
