#pragma once

#include <string_view>

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/ui/SkeletonGraphic.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

class SeasonEventVisualSettings;

// A rope across the ladder, guarded by a padlock, at the first level that the player has not reached.
class UiSeasonEventLockLine final : public Engine::Component, public IDeinitializable {
public:
    // The height of one level, and where the line lies between two.
    void Initialize(float elementsHeightValue, float topOffsetValue);
    void Deinitialize() override { Engine::Tweens::Kill(this); }

    // At least as high as the screen.
    void SetupLockBackgroundHeight(float value);
    float CalculateTargetPositionY(int index) const;
    void SetPositionByIndex(int index, bool isImmediately);
    // The triggers are those of its animator, before and after the way there.
    void SetPosition(float targetPositionY, bool isImmediately, std::string_view showAnimationKey,
                     std::string_view hideAnimationKey);

    void SetFxEnabled(bool isEnabled) { isFxEnabled = isEnabled; }
    Engine::RectTransform& IconLockRoot() const { return lockSkeletonAnimation->Box(); }

    // For its animations.
    void Rest();
    void PlayAnimation(const std::string& anim);
    void PlayUnlockFx();
    void PlayFx(const std::string& fxKey);
    void PlaySfx(const std::string& key);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<Engine::Ref<Engine::RectTransform>> lockLineRoots;
    Engine::Ref<Engine::RectTransform> lockBackground;
    float lockBackgroundAdditionalHeight = 0;
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::SkeletonGraphic> lockSkeletonAnimation;
    Engine::Ref<Engine::Node> fxRoot;

    Engine::Ref<SeasonEventVisualSettings> settings;
    float elementsHeight = 0;
    float topOffset = 0;
    bool isFxEnabled = true;
};

}  // namespace Trazzle
