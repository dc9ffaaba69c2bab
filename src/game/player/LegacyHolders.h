/*
 * Record types for the lists that InfoHolder saves, each adding one value to a mode or weapon key.
 * PlayerDataRecord reads the level indexes and weapon skins from them when it is built, and
 * PlayerChaptersData holds the chapters.
 */
#pragma once

#include "game/modes/GameMode.h"
#include "game/player/InfoHolder.h"
#include "game/types/SkinTypes.h"
#include "game/types/WeaponType.h"

namespace Trazzle::Prefs {

struct OpenModeInfo : HoldInfo<GameMode> {
    bool isOpen = false;
    void Fields(Engine::FieldVisitor& visit);
};
struct ChaptersInfo : HoldInfo<GameMode> {
    int completedChapters = 0;
    void Fields(Engine::FieldVisitor& visit);
};
// The index becomes the mode's entry in currentModeInfos.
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
