#include "game/player/LegacyHolders.h"

namespace Trazzle::Prefs {

void OpenModeInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    visit("isOpen", isOpen);
}
void ChaptersInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    visit("completedChapters", completedChapters);
}
void ModeInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    visit("index", index);
}
void WeaponSkinInfo::Fields(Engine::FieldVisitor& visit) {
    HoldInfo::Fields(visit);
    visit("skinType", skinType);
}

}  // namespace Trazzle::Prefs
