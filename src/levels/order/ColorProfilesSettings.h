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

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(profiles); }

private:
    std::vector<ProfileData> profiles;
};

}  // namespace Trazzle
