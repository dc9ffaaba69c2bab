#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/SkeletonGraphic.h"
#include "game/ManagerInterfaces.h"
#include "game/types/SkinTypes.h"
#include "levels/looks/AnimationActionHandler.h"
#include "presentation/ui/UiSwipePager.h"

namespace Trazzle {

// Moves the inhabitant of a room, and the picture that stands for him until he is there.
class ShooterAnimationHandler final : public Engine::Component {
public:
    void ShowCharacterImmediately() const;
    void ShowCharacter() const;
    void ShowPreviewImmediately() const;
    void ShowPreview() const;
    void HidePreview() const;
    void HidePreviewImmediately() const;
    void HideAllImmediately() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Change(bool hasCharacter, bool hasPreview, const char* trigger) const;
    void SetPreview(bool isUsable, const char* trigger) const;
    void PlayAdditional() const;

    Engine::Ref<Engine::Animator> previewAnimator;
    Engine::Ref<Engine::Button> previewButton;
    Engine::Ref<Engine::SkeletonGraphic> characterAnimation;
    std::string showAnimation;
    std::string idleAnimation;
    bool isCharacterSeparateAnimation = false;  // he comes and goes apart from the picture
    Engine::Ref<Engine::SkeletonGraphic> additionalAnimation;
    std::string additionalAnimationName;
};

// Who lives in a finished room: the player has won his look with it.
class UiMansionRoomShooter final : public Engine::Component, public IDeinitializable {
public:
    void Initialize(bool isCompleted, Ui::UiMansionSwipe& swipe);
    void Deinitialize() override;
    // With whether the room is finished. The first time he makes an entrance.
    void Refresh(bool isCompleted);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    bool IsBought() const;
    void Swipe_OnSwipeBegin();
    void Swipe_OnSwipeEnd();

    Engine::Ref<Engine::UiImage> previewIconImage;
    ShooterSkinType shooterSkinType = ShooterSkinType::None;
    Engine::Ref<ShooterAnimationHandler> animationHandler;
    std::vector<AnimationEffectPlayer> animationEffectsPlayer;
    Engine::Ref<Engine::Node> appearFxRoot;
    bool wasCompleted = false;
};

}  // namespace Trazzle
