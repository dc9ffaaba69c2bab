#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiText.h"
#include "levels/looks/IdleEffect.h"
#include "liveops/season/SeasonEventTypes.h"
#include "meta/rewards/RewardData.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "presentation/ui/BlendImage.h"
#include "presentation/ui/ScrollRectButtonsHolder.h"
#include "presentation/ui/UiOverlayTutorialHelper.h"

namespace Trazzle {

class MonopolyCurrencyAnnouncer;
class SeasonEventProposeController;
class SeasonEventSettings;
class SeasonEventVisualSettings;
class UiSeasonEventRewardElementReachedPlank;

// A reward of the season event on its screen. Shows how far it is from being the player's, and lets him take it.
class UiSeasonEventRewardElement : public Engine::Component,
                                   public IDeinitializable,
                                   public IButtonsHolder,
                                   public IScrollButton,
                                   public IUiOverlayTutorialObject {
public:
    using State = SeasonEventRewardState;

    // It counts as received by then.
    Engine::Event<UiSeasonEventRewardElement&> OnShouldReceiveReward;

    virtual Trazzle::SeasonEventRewardType SeasonEventRewardType() const = 0;

    void SetupReward(const RewardRef& value);
    // Its place on its track.
    void SetupIndex(int value) { localIndex = value; }
    void Initialize(SeasonEventProposeController& value);
    void Deinitialize() override;
    virtual void SetState(State state, bool isImmediately);
    void InitializeButtons() override;
    // Takes the reward, if it can be taken, as a touch would.
    void Claim() { ReceiveRewardButton_OnClick(); }

    State CurrentState() const { return currentState; }
    bool IsClaimed() const { return currentState == State::Claimed; }
    bool IsReachedCanNotClaim() const { return currentState == State::ReachedCanNotClaim; }
    const RewardRef& RewardData() const { return rewardData; }
    int LocalIndex() const { return localIndex; }
    Engine::Node* IconCurrencyTransform() const { return iconFxTransform.Get(); }

    void PlayClaimFx();
    void PlayLockDestroyFx();
    // Whether it may ask for a touch by its movement.
    void SetButtonAnimationEnabled(bool isEnabled);
    void SetTutorialEnabled(bool isEnabled);
    void RefreshText();
    // Its shines are not cut off at the edge of the view, so they go out beyond it.
    void SetInView(bool isInView) { shines->SetActive(isInView); }

    Engine::RectTransform& ButtonRectTransform() const override;
    Engine::Rect GetButtonWorldRect(Engine::Vector3 scale) const override;
    void OnPointerUp(Engine::PointerEventData& data) override;
    void OnShouldClick(Engine::PointerEventData& data) override;
    Engine::Node* OverlayTutorialObject() const override { return overlayTutorialObject.Get(); }

    void OnCreated() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual bool ShouldSetBackNativeSize() const { return true; }
    virtual Engine::Vector3 UnlockFxScale() const { return {1, 1, 1}; }
    virtual void MarkRewardReceived() = 0;

    SeasonEventProposeController& Controller() const { return *controller; }

    Engine::Ref<Engine::Node> body;
    int localIndex = 0;

private:
    // Where the reward stands in its cell.
    struct Place {
        Engine::Vector2 position;
        float scale = 1;
        // When there is an amount. An icon alone stands in the middle.
        Engine::Vector2 icon;
        Engine::Vector2 amount;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(position, scale, icon, amount); }
    };

    static constexpr float ScaleIconMultiplier = 0.76f;  // of costumes and pets

    void RefreshVisual();
    void RefreshIconGroups(bool isImmediately);
    void RefreshBackground(bool wasStateChanged);
    void RefreshTextOutline();
    Engine::CanvasGroup* GetIconsGraphic(State state) const;
    Engine::Sprite* FindIcon() const;
    bool IsPrecious() const;
    static void Change(IdleEffect& shine, const char* key);

    void ReceiveRewardButton_OnClick();
    void ReceiveReward();
    void AnnounceCanNotClaim();

    Engine::Ref<Engine::Button> receiveRewardButton;
    Engine::Ref<Engine::Button> notReachedRewardButton;
    Engine::Ref<Engine::RectTransform> prize;
    Place placeBefore;  // it was reached
    Place placeAfter;
    Engine::Ref<Engine::UiImage> icon;
    Engine::Ref<Engine::UiImage> backImage;
    Engine::Ref<Engine::UiText> textInfo;
    Engine::Ref<Engine::CanvasGroup> claimedIconCanvasGroup;
    Engine::Ref<Engine::CanvasGroup> lockIconCanvasGroup;
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::Node> iconFxTransform;
    Engine::Ref<Engine::Node> unlockFxRoot;
    Engine::Ref<Engine::Node> shines;
    IdleEffect backIdleEffect;
    IdleEffect rewardIdleEffect;
    Engine::Ref<Engine::Node> overlayTutorialObject;
    Engine::Ref<Engine::Node> tutorialRoot;
    Engine::Ref<UiSeasonEventRewardElementReachedPlank> reachedPlank;

    Engine::Ref<SeasonEventVisualSettings> visualSettings;
    Engine::Ref<SeasonEventSettings> settings;
    Engine::Ref<MonopolyCurrencyAnnouncer> announcer;  // made when it is first needed
    SeasonEventProposeController* controller = nullptr;
    State currentState = State::None;
    RewardRef rewardData;
};

// The plate on a reward that was reached.
class UiSeasonEventRewardElementReachedPlank final : public Engine::Component, public IDeinitializable {
public:
    using State = UiSeasonEventRewardElement::State;

    Engine::CanvasGroup* CanvasGroup() const { return canvasGroup.Get(); }
    void Initialize();
    void Deinitialize() override { icon->BlendTextureComponent()->Deinitialize(); }
    void SetState(State state, bool isImmediately, bool wasStateChanged);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(canvasGroup, icon, second, text, visualData); }

private:
    struct VisualData {
        std::vector<State> states;
        std::vector<Engine::Ref<Engine::Node>> showRoots;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(states, showRoots); }
    };

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<BlendImage> icon;
    Engine::Ref<Engine::Sprite> second;  // of the icon, while the reward cannot be taken
    Engine::Ref<Engine::UiText> text;
    std::vector<VisualData> visualData;
};

class UiSeasonEventRewardSimpleElement final : public UiSeasonEventRewardElement {
public:
    Trazzle::SeasonEventRewardType SeasonEventRewardType() const override { return SeasonEventRewardType::Simple; }

protected:
    void MarkRewardReceived() override;
};

// Sparkles until it is taken.
class UiSeasonEventRewardPassElement : public UiSeasonEventRewardElement {
public:
    Trazzle::SeasonEventRewardType SeasonEventRewardType() const override { return SeasonEventRewardType::Pass; }
    void Deinitialize() override;
    void SetState(State state, bool isImmediately) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void MarkRewardReceived() override;

private:
    std::vector<IdleEffect> idleEffects;
};

class UiSeasonEventRewardMainElement final : public UiSeasonEventRewardPassElement {
public:
    Trazzle::SeasonEventRewardType SeasonEventRewardType() const override { return SeasonEventRewardType::Main; }
    void SetState(State state, bool isImmediately) override;

protected:
    bool ShouldSetBackNativeSize() const override { return false; }
    Engine::Vector3 UnlockFxScale() const override { return {1.44f, 1.2f, 1}; }
    void MarkRewardReceived() override;
};

// Takes the place of the main reward when that one was taken.
class UiSeasonEventRewardBonusElement final : public UiSeasonEventRewardElement {
public:
    Trazzle::SeasonEventRewardType SeasonEventRewardType() const override { return SeasonEventRewardType::Bonus; }
    void SetState(State state, bool isImmediately) override;

protected:
    bool ShouldSetBackNativeSize() const override { return false; }
    Engine::Vector3 UnlockFxScale() const override { return {1.44f, 1.2f, 1}; }
    void MarkRewardReceived() override;
};

// The number of a level on the road between the tracks: in its colour once the level is reached, grey before.
class UiSeasonEventLevelElement final : public Engine::Component, public IDeinitializable {
public:
    void SetupNumber(int value, bool shouldShowSeparator);
    void Initialize();
    void Deinitialize() override;
    void SetState(bool isReached, bool isImmediately);
    // The one that the player has reached stands out.
    void SetCurrent(bool isCurrent) { animator->SetBool("IsCurrent", isCurrent); }
    void PlayShineAnimation();

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(animator, levelBackImage, iconImage, levelNumberText, separator, unreachedSprite);
    }

private:
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<BlendImage> levelBackImage;
    Engine::Ref<BlendImage> iconImage;  // in place of the first number
    Engine::Ref<Engine::UiText> levelNumberText;
    Engine::Ref<Engine::Node> separator;
    Engine::Ref<Engine::Sprite> unreachedSprite;
    int levelIndex = 0;
};

}  // namespace Trazzle
