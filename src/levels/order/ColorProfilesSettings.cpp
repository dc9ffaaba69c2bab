#include "levels/order/ColorProfilesSettings.h"

#include "engine/base/Random.h"

namespace Trazzle {

static const Engine::SettingsClass<ColorProfilesSettings> settings("ColorProfilesSettings");

void ColorProfile::Fields(Engine::FieldVisitor& visit) {
    FIELDS(monolithFillColor, monolithEdgeColor, monolithTurf, backgroundIndex, monolithFillType, evening, onGround,
           inGround);
}

void ColorProfilesSettings::ProfileData::Fields(Engine::FieldVisitor& visit) { FIELDS(colorProfileIndex, profile); }

const ColorProfile& ColorProfilesSettings::GetProfile(int index) const {
    for (const ProfileData& data : profiles) {
        if (data.colorProfileIndex == index) return data.profile;
    }
    static const ColorProfile none;
    return profiles.empty() ? none : profiles.front().profile;
}

int ColorProfilesSettings::RandomProfileIndex() const {
    if (profiles.empty()) return 0;
    return profiles[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(profiles.size())))]
        .colorProfileIndex;
}

}  // namespace Trazzle
