#pragma once

#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiImage.h"
#include "presentation/time/Timer.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

class MonopolyVisualSettings;

// The player's figure on the board. While it stands, it shows its feelings now and then.
class MonopolyCharacter final : public Engine::Component {
public:
    // How a hop looks: along a row, up, or down.
    enum class JumpDirection { None = 0, Horizontal = 1, Vectical = 2 };

    static constexpr float EmotionAnimationDelay = 4;  // seconds of standing between two of them

    void Initialize();
    void Deinitialize();

    // A hop, or a jump in no time. One that is under way ends first, with its callback.
    void MoveToPosition(Engine::Vector3 position, JumpDirection jumpDirection, const Engine::Action<>& callback,
                        bool isImmediately);
    void PlayStartJumpAnimation() { Play(jumpStartAnimation, false); }
    // And stands again after it.
    void PlayFinishJumpAnimation();
    void PlayIdleAnimation() { Play(idleAnimation, true); }
    void PlayIdleEmotionAnimation();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    static constexpr int MainAnimationIndex = 0;
    static constexpr int EmotionAnimationIndex = 0;

    void Play(const std::string& animation, bool isLooped, const Engine::Action<>& callback = nullptr);
    void Land();
    // How high it is above the ground, from 0 to 1.
    void ShowHeight(Engine::Vector3 ground, float height);
    void SceneActorLifecycle_OnUpdate(float deltaTime);

    Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;
    std::string idleAnimation;
    std::string jumpStartAnimation;
    std::string jumpFinishAnimation;
    std::vector<std::string> idleEmotionAnimations;
    Engine::Ref<Engine::RectTransform> shadow;  // stays on the ground
    Engine::Ref<Engine::UiImage> wind;          // behind the figure while it flies

    Engine::Ref<const MonopolyVisualSettings> settings;
    std::optional<VectorAnimation> moveAnimation;
    std::unique_ptr<Timer> emotionAnimationTimer;
};

}  // namespace Trazzle
