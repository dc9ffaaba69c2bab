#pragma once

#include "levels/order/GameMode.h"
#include "levels/order/InfoHolder.h"
#include "levels/shooting/weapons/WeaponType.h"
#include "meta/skins/SkinTypes.h"

namespace Trazzle::Prefs {

struct OpenModeInfo : HoldInfo<GameMode> {
    bool isOpen = false;
    void Fields(Engine::FieldVisitor& visit);
};
struct ChaptersInfo : HoldInfo<GameMode> {
    int completedChapters = 0;
    void Fields(Engine::FieldVisitor& visit);
};
struct ModeInfo : HoldInfo<GameMode> {
    int index = 0;
    void Fields(Engine::FieldVisitor& visit);
};
struct WeaponSkinInfo : HoldInfo<WeaponType> {
    WeaponSkinType skinType = WeaponSkinType::None;
    void Fields(Engine::FieldVisitor& visit);
};

using ChaptersHolder = InfoHolder<ChaptersInfo>;
// What the player's record has taken over.
using ModeHolder = InfoHolder<ModeInfo>;
using WeaponSkinHolder = InfoHolder<WeaponSkinInfo>;

}  // namespace Trazzle::Prefs
