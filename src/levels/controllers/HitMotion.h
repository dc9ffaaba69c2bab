#pragma once

#include <vector>

#include "engine/base/Listening.h"
#include "engine/render/Material.h"
#include "levels/looks/HitMotionSettings.h"

namespace Trazzle {

// Makes blows felt: for a moment time stands, whoever is struck down is white and squashed, and the camera shakes. Only
// the clock is slowed and only pictures are squashed, so every body goes where it would go without.
class HitMotion final : public Engine::Listener {
public:
    void Initialize();
    void Deinitialize();
    // Time goes on, and everybody has his own shape and colour.
    void End();

private:
    struct Victim {
        Engine::Ref<LevelTarget> target;
        Engine::Ref<Engine::Material> worn;  // below the flash
        HitMotionSettings::Squash squash;
        Engine::Vector2 way;
        Engine::Vector2 support;  // stays in its place, but moves along sideways
        float middle = 0;         // of the body when it was struck
        float age = 0;
        bool isWhite = true;
    };

    void HitEvents_OnBlow(LevelTarget& target, Engine::Vector2 place, Engine::Vector2 way, BlowKind kind);
    void HitEvents_OnThump(const LevelObject& object, Engine::Vector2 place, float weight);
    void Strike(LevelTarget& target, const HitMotionSettings::Squash& squash, Engine::Vector2 way, BlowKind kind);
    void StopTime(float seconds);
    void LetTimeGoOn();
    // Runs only while there is something to be shown.
    void Advance(float);
    static void Show(const Victim& victim);
    static void ShowOwnColor(Victim& victim);

    std::vector<Victim> victims;
    Engine::Ref<LevelObject> pulled;  // by the gravity gun
    float stopLeft = 0;
    double nextThump = 0;
};

}  // namespace Trazzle
