#pragma once

#include <vector>

#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

enum class MonolithFillType {
    None = 0,
    Bricks = 1,
    Stones = 2,
    Sausages = 3,
    Squares = 4,
    Planks = 5,
    Waves = 6,
    Craters = 7,
    Cracks = 8,
    Puffs = 9
};
ENUM_NAMES(MonolithFillType, None, Bricks, Stones, Sausages, Squares, Planks, Waves, Craters, Cracks, Puffs)

// What a level wears: its walls and its background.
struct ColorProfile {
    Engine::Color monolithFillColor;
    Engine::Color monolithEdgeColor;
    Engine::Ref<Engine::Sprite> monolithTurf;  // hangs over the upper edges; left out: the usual one
    int backgroundIndex = 0;
    MonolithFillType monolithFillType = MonolithFillType::None;
    Engine::Color evening;  // dyes the background more and more towards the end of a chapter
    std::vector<Engine::Ref<Engine::Sprite>> onGround;  // what grows there
    std::vector<Engine::Ref<Engine::Sprite>> inGround;  // what lies in the earth: one for each stage, in turn

    void Fields(Engine::FieldVisitor& visit);
};

class ColorProfilesSettings final : public Engine::SettingsAsset {
public:
    struct ProfileData {
        int colorProfileIndex = 0;
        ColorProfile profile;

        void Fields(Engine::FieldVisitor& visit);
    };

    // An index without an entry gives the first one.
    const ColorProfile& GetProfile(int index) const;
    int RandomProfileIndex() const;
    // Small ones, which may lie in the earth anywhere.
    const std::vector<Engine::Ref<Engine::Sprite>>& LostThings() const { return lostThings; }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(profiles, lostThings); }

private:
    std::vector<ProfileData> profiles;
    std::vector<Engine::Ref<Engine::Sprite>> lostThings;
};

}  // namespace Trazzle
