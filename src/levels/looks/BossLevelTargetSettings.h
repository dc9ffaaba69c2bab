#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/render/Sprite.h"
#include "game/content/SettingsAssetData.h"
#include "game/types/ShooterColorType.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

struct BossRocketLook : Levels::SettingsAssetBaseData<ShooterColorType> {
    Engine::Ref<Engine::Sprite> visualSprite;
    std::string trailFxKey;

    void Fields(Engine::FieldVisitor& visit);
};

// How bosses look, come and go, and how their rockets look. Times are in seconds.
class BossLevelTargetSettings final : public Levels::SettingsAssetData<BossRocketLook> {
public:
    using Data = BossRocketLook;

    Engine::Ref<Engine::SkeletonData> asset;  // of the drawing mode; for whoever writes the names below
    std::vector<std::string> skins;
    std::string skinWithBoundingBoxes;

    float firstComeDuration = 0;
    float firstComeDelay = 0;
    Engine::Curve comeCurve;
    float comeDuration = 0;
    float comeDelay = 0;
    Engine::Curve leaveCurve;
    float leaveDuration = 0;
    float leaveDelay = 0;

    float drawTrajectoriesFirstDelay = 0;
    float drawTrajectoriesDelay = 0;
    float drawTrajectoriesTimescaleMultiply = 1;

    // All from the moment of the defeat.
    float defeatSoundDelay = 0;
    std::vector<float> defeatExplodeSoundsDelay;
    float startDefeatDelay = 0;
    float explosionDelay = 0;
    float defeatDelay = 0;

    ColorAnimation defeatColorAnimation;
    VectorAnimation defeatMoveToCenterAnimation;  // its ends follow from where the boss is
    float defeatMoveToCenterDistance = 0;

    ColorAnimation bossFadeAnimation;
    ColorAnimation bossAppearAnimation;
    Engine::Ref<Engine::SkeletonData> boltwingBossAsset;  // of the aiming modes
    std::vector<std::string> boltwingBossSkins;
    std::string boltwingBossSkinWithoutBoundingBoxes;

    // Nothing, after a warning, for a colour without a record.
    Engine::Sprite* FindVisualSprite(ShooterColorType colorType) const;
    std::string FindTrailFxKey(ShooterColorType colorType) const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
