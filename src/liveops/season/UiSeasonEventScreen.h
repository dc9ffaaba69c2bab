#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"
#include "liveops/season/SeasonEventStage.h"
#include "liveops/season/UiSeasonEventElements.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "presentation/effects/TrailAnimationHelper.h"

namespace Trazzle {

class LiveOpsEventController;
class SeasonEventProposeController;
class UiSeasonEventBar;
class UiSeasonEventLockLine;
namespace Proposal::Ui {
class UiLiveOpsEvent;
}

// The ladder of the running season: a free and a golden reward for each level, the main reward above them, and a bonus
// in its place once that is taken. Levels that were reached since the last visit open before the player's eyes.
class UiSeasonEventScreen final : public RewardReceiveScreen {
public:
    // In place of the menu, to which it leads when it is closed.
    Engine::Action<> onCloseScreen;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SeasonEventScreen; }

    void OnInitialize() override;
    void Deinitialize() override;
    using RewardReceiveScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void OnUpdate() override;

    void RefreshElementsState(bool isImmediately);
    void RefreshBar();
    // The index of the first level above the line; -1 when all are reached.
    void SetLockLinePosition(int animateIndex, bool isImmediately, bool isMainRewardAnimation, bool isTutorial);
    int FirstNotReachedElement() const;
    int DefineLocalIndex(const UiSeasonEventRewardElement* element) const;
    // By track, and by place on it.
    std::vector<UiSeasonEventRewardElement*> GetAllUiElements() const;
    // Levels that the player has yet to see open. Until then he cannot leave.
    bool IsRevealing() const { return !elementsToAnimate.empty(); }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    SequenceRewardPackSettings* ForcemeterRewardDataPackSettings() override;
    SpinRouletteSettings* SpinRouletteCashRewardPackSettings() override;
    SpinRouletteSettings* SpinRouletteSkinRewardPackSettings() override;
    SpinRouletteSettings* SpinRouletteWaiponRewardPackSettings() override;
    Engine::Action<> OnForceMeterRewardDataHide() override;
    Engine::Action<> OnSpinRouletteRewardDataHide() override;
    Engine::Vector3 GetCurrencyFinishPosition(CurrencyType) override { return finishCurrencyTransform->Position(); }
    Engine::Node* GetCurrencyBounceRoot(CurrencyType) override { return finishCurrencyTransform.Get(); }
    std::string RewardScreenIdleFxKey() override { return "FxGUIMonopolyRewardOpenShine"; }
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& rewardData) const override;
    void OnCurrencyRootScaledIn() override;

private:
    using Elements = std::vector<Engine::Ref<UiSeasonEventRewardElement>>;

    // Belongs to one pet and is shown with it only.
    struct PetSkinsData {
        PetSkinType skinType{};
        std::vector<Engine::Ref<Engine::Node>> roots;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(skinType, roots); }
    };

    void CreateTracks();
    void CreateLevels();
    void FindElementsToAnimate();
    void ShowStory();
    void ShowMainReward();

    bool IsSequence(const UiSeasonEventRewardElement& element) const;
    int LockLineIndex(int firstNotReachedIndex) const;
    int ScrollIndex(int firstNotReachedIndex) const;
    Engine::Routine Refresh(int scrollIndex);
    float ScrollPosition(int scrollIndex) const;
    void FollowLine(int firstNotReachedIndex);
    void ScrollTo(int scrollIndex, const Engine::Action<>& callback = nullptr);
    void MarkCurrentLevel();
    void RefreshRoad(bool isImmediately);
    bool IsInView(const UiSeasonEventRewardElement& element) const;
    void HideShinesOutOfView();
    UiSeasonEventRewardElement* FindNextToClaim() const;

    void Element_OnShouldReceiveReward(UiSeasonEventRewardElement& element);
    void CollectButton_OnClick();
    void CloseButton_OnClick();
    void Leave(const Engine::Action<>& next);

    // Opening what was reached
    void OnLastLapFilled();
    void HandleTrailReached(bool isTutorial, bool isMainReward, bool isShort);
    void StartTutorial(const Elements& lifted);
    void OpenElements(bool isTutorial);
    void Element_OnShouldStopTutorial(UiSeasonEventRewardElement&);
    static Engine::Routine RenewMask(Engine::Ref<Engine::RectMask> mask);

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Engine::Button> collectButton;  // takes what is ready, the golden ones first
    Engine::Ref<Engine::UiText> headerText;
    Engine::Ref<Engine::UiImage> headerRibbon;
    Engine::Ref<Engine::UiText> timeLeftText;
    Engine::Ref<Engine::SkeletonGraphic> timerSkeletonGraphic;
    Engine::Ref<UiSeasonEventBar> uiSeasonEventBar;
    Engine::Ref<UiSeasonEventLockLine> uiSeasonEventLockLine;
    Engine::Ref<Engine::ScrollRect> scrollRect;
    Engine::Ref<Engine::EventTrigger> scrollEventTriggers;
    Engine::Ref<Engine::RectMask> rectMask2D;
    Engine::Ref<Engine::VerticalLayoutGroup> centralLineLayout;
    Engine::Ref<Engine::Node> levelElementsRoot;
    Engine::Ref<Engine::Node> simpleElementsRoot;
    Engine::Ref<Engine::Node> passElementsRoot;
    Engine::Ref<Engine::RectTransform> bonusRewardElementRoot;
    Engine::Ref<Engine::Node> finishCurrencyTransform;
    Engine::Ref<Engine::RectTransform> headerSafeAreaRoot;
    Engine::Ref<Engine::UiImage> fadeImage;
    Engine::Ref<Engine::RectTransform> roadFill;  // climbs towards the line with the points
    SeasonEventStage stage;
    Engine::Ref<Engine::UiText> mainLevelText;  // at the end of the road
    std::vector<IdleEffect> idleEffects;
    std::vector<PetSkinsData> petSkinsData;
    std::vector<Engine::Ref<Engine::Node>> petRewardRoot;
    std::vector<Engine::Ref<Engine::Node>> commonRewardRoot;
    Engine::Ref<Engine::SkeletonGraphic> petSkeletonGraphic;
    Engine::Ref<Engine::SkeletonGraphic> commonSkeletonGraphic;  // wears the costume of a season without a pet
    std::vector<Engine::Ref<Proposal::Ui::UiLiveOpsEvent>> uiLiveOpsEvents;

    SeasonEventProposeController* controller = nullptr;
    LiveOpsEventController* eventController = nullptr;
    Engine::OrderedMap<SeasonEventRewardType, Elements> allRewardElements;  // by local index
    std::vector<Engine::Ref<UiSeasonEventLevelElement>> levelElements;      // by level
    Elements elementsToAnimate;
    float rewardElementHeight = 0;
    std::unique_ptr<RubberScrollHelper> rubberScrollHelper;
    std::unique_ptr<ScrollRectButtonsHolder> scrollRectButtonsHolder;
    std::unique_ptr<UiOverlayTutorialHelper> uiTutorial;
    std::unique_ptr<TrailAnimationHelper> trailAnimationHelper;
    Engine::RoutineHandle uiRefreshRoutine;
    Engine::Listening tutorialStop;  // of the lesson's elements
    Engine::Guid trailSound;
    bool isOpening = false;  // from the full bar until all is open
};

}  // namespace Trazzle
