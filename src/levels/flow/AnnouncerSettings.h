#pragma once

#include <vector>

#include "engine/render/Sprite.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/progress/Announcer.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// The pictures that praise the player, in the level and on its screen.
class AnnouncerSettings final : public Engine::SettingsAsset {
public:
    Engine::Ref<Levels::Announcer> announcerBlueprint;
    float announcersMinDelay = 0;  // between two pictures of one target, in seconds
    float offsetY = 0;             // how far a picture rises
    float lifeTime = 0;
    Engine::Curve moveCurve;
    Engine::Curve alphaCurve;

    // How the panels of the level's screen grow.
    VectorAnimation commonAnnouncer;
    VectorAnimation bonusLevelAnnouncer;
    VectorAnimation bossLevelAnnouncer;
    VectorAnimation bossDefeatAnnouncer;
    VectorAnimation bonusLevelStartDrawAnnouncer;
    VectorAnimation bonusLevelFinishedAnnouncer;
    float outOfAmmoDelay = 0;
    VectorAnimation fastHideAnimation;

    // Nothing, after a line in the log, for a kind without a picture.
    Engine::Sprite* GetSprite(PerfectType type) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct PerfectsData {
        PerfectType type = PerfectType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(type, sprite); }
    };
    std::vector<PerfectsData> visualData;
};

}  // namespace Trazzle
