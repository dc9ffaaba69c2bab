#pragma once

#include <memory>

#include "liveops/season/SeasonEventLadder.h"
#include "liveops/season/SeasonEventStage.h"
#include "meta/rewards/RewardReceiveScreen.h"

namespace Trazzle {

class LiveOpsEventController;
class SeasonEventOpening;
class UiSeasonEventBar;
namespace Proposal::Ui {
class UiLiveOpsEvent;
}

// The running season: a ladder with a free and a golden reward for each level, the main reward above them, and a bonus
// in its place once that is taken. Levels that were reached since the last visit open before the player's eyes.
class UiSeasonEventScreen final : public RewardReceiveScreen {
public:
    // In place of the menu, to which it leads when it is closed.
    Engine::Action<> onCloseScreen;

    UiSeasonEventScreen();
    ~UiSeasonEventScreen() override;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SeasonEventScreen; }

    void OnInitialize() override;
    void Deinitialize() override;
    using RewardReceiveScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void OnUpdate() override;

    void RefreshBar();
    void RefreshElementsState(bool isImmediately) { ladder.RefreshCells(isImmediately); }
    void SetLockLinePosition(int animateIndex, bool isImmediately, bool isMainRewardAnimation, bool isTutorial) {
        ladder.MoveLine(animateIndex, isImmediately, isMainRewardAnimation, isTutorial);
    }
    int FirstNotReachedElement() const { return ladder.FirstNotReached(); }
    int DefineLocalIndex(const UiSeasonEventRewardElement* element) const { return ladder.IndexOf(element); }
    std::vector<UiSeasonEventRewardElement*> GetAllUiElements() const { return ladder.AllCells(); }
    // Levels that the player has yet to see open. Until then he cannot leave.
    bool IsRevealing() const { return !ladder.Closed().empty(); }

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
    // Belongs to one pet and is shown with it only.
    struct PetSkinsData {
        PetSkinType skinType{};
        std::vector<Engine::Ref<Engine::Node>> roots;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(skinType, roots); }
    };

    void ShowStory();
    void ShowMainReward();
    Engine::Routine Refresh(int scrollIndex);

    void Element_OnShouldReceiveReward(UiSeasonEventRewardElement& element);
    void CollectNext();
    void Collect(UiSeasonEventRewardElement& cell);
    void CloseButton_OnClick();
    void Leave(const Engine::Action<>& next);

    SeasonEventLadder ladder;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Engine::Button> collectButton;  // takes what is ready, the golden ones first
    Engine::Ref<Engine::UiText> headerText;
    Engine::Ref<Engine::UiImage> headerRibbon;
    Engine::Ref<Engine::UiText> timeLeftText;
    Engine::Ref<Engine::SkeletonGraphic> timerSkeletonGraphic;
    Engine::Ref<UiSeasonEventBar> uiSeasonEventBar;
    Engine::Ref<Engine::Node> finishCurrencyTransform;
    Engine::Ref<Engine::RectTransform> headerSafeAreaRoot;
    Engine::Ref<Engine::UiImage> fadeImage;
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
    std::unique_ptr<SeasonEventOpening> opening;
};

}  // namespace Trazzle
