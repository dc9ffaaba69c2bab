/*
 * Each record visits the key through its base and then its own field; the qualified call matters,
 * since a plain Fields would call itself.
 */
#include "game/player/LegacyHolders.h"

namespace Trazzle::Prefs {

void OpenModeInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    FIELDS(isOpen);
}
void ChaptersInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    FIELDS(completedChapters);
}
void ModeInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    FIELDS(index);
}
void WeaponSkinInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    FIELDS(skinType);
}

}  // namespace Trazzle::Prefs
