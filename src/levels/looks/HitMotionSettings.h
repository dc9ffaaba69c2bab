#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/render/Material.h"
#include "game/HitEvents.h"
#include "game/types/ShooterColorType.h"
#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

// How blows look and feel. Times are seconds, also while time stands.
class HitMotionSettings final : public Engine::SettingsAsset {
public:
    struct Squash {
        float length = 1;  // along the blow, and across it
        float width = 1;
        float hold = 0;
        float swing = 0;  // back to the own shape, and a little beyond

        void Fields(Engine::FieldVisitor& visit) { FIELDS(length, width, hold, swing); }
    };
    struct Force {
        float stop = 0;  // for which time stands
        CameraShakeSettings::Shake shake;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(stop, shake); }
    };
    struct Blow {
        std::string effect;
        float depth = 0;  // of the effect, from the point that was struck
        Squash squash;
        Force usual;
        Force last;  // on the last enemy, and on friends

        void Fields(Engine::FieldVisitor& visit) { FIELDS(effect, depth, squash, usual, last); }
    };

    Engine::Ref<Engine::Material> flash;
    float flashDuration = 0;
    Engine::OrderedMap<BlowKind, Blow> blows;

    // Clouds in the victim's colour.
    std::string puff;
    Engine::OrderedMap<ShooterColorType, Engine::Color> puffColors;
    Engine::Color friendlyPuffColor;

    // Dust below whatever comes down. Above this weight the ground shakes.
    std::string landing;
    std::string heavyLanding;
    float heavyThump = 1;
    CameraShakeSettings::Shake thump;  // for a weight of 1
    float strongestThump = 1;
    float thumpPause = 0;

    CameraShakeSettings::Shake stuckArrow;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
