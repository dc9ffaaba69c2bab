#include "liveops/season/UiSeasonEventScreen.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/PetSkinsSettings.h"
#include "liveops/UiLiveOpsEvent.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventOpening.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "liveops/season/UiSeasonEventBar.h"
#include "meta/rewards/SkinPictures.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/ui/ScreenChangesMonitor.h"

namespace Trazzle {

using Engine::Vector2;
using Engine::Vector3;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;
using Ui::UiScreenManager;

static const Engine::ComponentClass<UiSeasonEventScreen> component("UiSeasonEventScreen");

namespace {

IngameData::SeasonEvent Settings() { return IngameData::Settings().seasonEvent; }

constexpr float secondsBetweenClaims = 0.35f;

bool IsCurrency(const UiSeasonEventRewardElement& cell) {
    return cell.RewardData() && cell.RewardData()->Type() == RewardType::Currency;
}

bool OpensScreen(RewardType type) {
    return type == RewardType::SpinRouletteCash || type == RewardType::SpinRouletteSkin ||
           type == RewardType::SpinRouletteWaipon || type == RewardType::Forcemeter;
}

// The season may have ended meanwhile.
void ReturnFromPack() {
    FromLevelToLevel::PlayTransition([] {
        UiScreenManager::Instance()->HideAll(true);
        if (!Proposals().SeasonEventProposeController().IsActive()) return LevelsManager::Instance()->OpenMenu();
        LevelsManager::Instance()->UnloadLevel();
        // The game that was the reward has a music of its own.
        SoundManager::Instance()->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
        UiScreenManager::Instance()->ShowScreen(ScreenType::SeasonEventScreen);
    });
}

}  // namespace

void UiSeasonEventScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    ladder.Fields(visit);
    FIELDS(closeButton, infoButton, collectButton, headerText, headerRibbon, timeLeftText, timerSkeletonGraphic,
           uiSeasonEventBar, finishCurrencyTransform, headerSafeAreaRoot, fadeImage, stage, mainLevelText, idleEffects,
           petSkinsData, petRewardRoot, commonRewardRoot, petSkeletonGraphic, commonSkeletonGraphic, uiLiveOpsEvents);
}

UiSeasonEventScreen::UiSeasonEventScreen() = default;
UiSeasonEventScreen::~UiSeasonEventScreen() = default;

// Building

void UiSeasonEventScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    controller = &Proposals().SeasonEventProposeController();
    eventController = &Proposals().HappyHoursSeasonEventProposeController();
    controller->TakeBackUnplayedReward();
    uiHudTop->ShowBalances({});
    ladder.Build(*controller);
    for (UiSeasonEventRewardElement* element : ladder.AllCells())
        listening.To(element->OnShouldReceiveReward, this, &UiSeasonEventScreen::Element_OnShouldReceiveReward);
    listening.To(controller->OnFinished, this, [this] {
        Leave([] {
            UiScreenManager::Instance()->HideAll(true);
            LevelsManager::Instance()->OpenMenu();
        });
    });
    ShowStory();
    ShowMainReward();
    uiSeasonEventBar->Initialize();
    for (const auto& badge : uiLiveOpsEvents) {
        badge->Initialize(*eventController);
        badge->SetForceProposePlaceAllowed(false);
    }
}

void UiSeasonEventScreen::ShowStory() {
    const auto& story = controller->VisualSettings().FindStory(controller->MainReward().get());
    headerText->SetTerm(story.headerText);
    headerRibbon->SetTint(story.ribbonColor);
    stage.Show(*controller);
}

// The pet, or else the costume, waits on its seat for whoever reaches it, and stays there when it was won.
void UiSeasonEventScreen::ShowMainReward() {
    mainLevelText->SetText(std::to_string(controller->MaxLevelIndexWithoutBonus()));
    const RewardRef reward = controller->MainReward();
    const auto* pet = dynamic_cast<const PetSkinReward*>(reward.get());
    for (const PetSkinsData& data : petSkinsData) {
        for (const auto& root : data.roots) root->SetActive(pet && pet->skinType == data.skinType);
    }
    for (const auto& root : petRewardRoot) root->SetActive(pet != nullptr);
    for (const auto& root : commonRewardRoot) root->SetActive(pet == nullptr);
    if (pet) {
        petSkeletonGraphic->SetData(IngameData::Settings().pets.uiSettings->FindMainMenuSkeletonData(pet->skinType));
        petSkeletonGraphic->Initialize(true);
    } else if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(reward.get())) {
        SkinPictures::Show(*commonSkeletonGraphic, shooter->skinType);
    }
}

void UiSeasonEventScreen::RefreshBar() {
    const float current = Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints);
    const Engine::Action<> reveal(opening.get(), &SeasonEventOpening::Begin);
    uiSeasonEventBar->PlayAnimation(controller->PointsCountOnPreviousShow(), current, reveal, reveal);
    controller->SetPointsCountOnPreviousShow(current);
}

// Coming and going

void UiSeasonEventScreen::Show() {
    RewardReceiveScreen::Show();
    const Vector2 top = headerSafeAreaRoot->AnchorMax();
    headerSafeAreaRoot->SetAnchorMax({top.x, top.y - SafeOffset::GetSafeTopRatio()});
    headerSafeAreaRoot->SetAnchoredPosition({});
    opening = std::make_unique<SeasonEventOpening>(*controller, ladder, *uiSeasonEventBar, fadeImage.Get(), Owner());
    ladder.Show(*MainCanvas());
    StartRoutine(Refresh(ladder.ScrollIndex()));
    for (IdleEffect& effect : idleEffects) effect.CreateAndPlayEffect();
    controller->SetShouldShowLevelFinishAlert(false);
}

void UiSeasonEventScreen::Deinitialize() {
    listening.End();
    Engine::Routines::StopAllOf(this);
    if (opening) opening->Deinitialize();
    ladder.Clear();
    uiSeasonEventBar->Deinitialize();
    for (const auto& badge : uiLiveOpsEvents) badge->Deinitialize();
    for (IdleEffect& effect : idleEffects) effect.StopEffect();
    uiHudTop->DeinitializeCurrencyRefresh();
    RewardReceiveScreen::Deinitialize();
}

void UiSeasonEventScreen::InitializeButtons() {
    buttons.To(closeButton->OnClick, this, &UiSeasonEventScreen::CloseButton_OnClick);
    buttons.To(infoButton->OnClick, [] { UiScreenManager::Instance()->ShowScreen(ScreenType::SeasonEventInfo); });
    buttons.To(collectButton->OnClick, this, &UiSeasonEventScreen::CollectNext);
    for (UiSeasonEventRewardElement* element : ladder.AllCells()) element->InitializeButtons();
}

void UiSeasonEventScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    for (UiSeasonEventRewardElement* element : ladder.AllCells()) element->DeinitializeButtons();
}

void UiSeasonEventScreen::OnUpdate() {
    if (!controller) return;
    timeLeftText->SetText(controller->TimeLeftLiveOpsUi());
    if (timerSkeletonGraphic->IsValid())
        timerSkeletonGraphic->Pose()->SetSkin(eventController->UiTimerSkeletonGraphicSkin());
    collectButton->SetInteractable(ladder.FindNextToClaim() != nullptr);
    for (UiSeasonEventRewardElement* element : ladder.AllCells()) element->SetInView(ladder.IsInView(*element));
}

// Whoever leaves in the middle of a reveal sees it again the next time, so he waits for its end.
void UiSeasonEventScreen::CloseButton_OnClick() {
    if (IsRevealing()) return;
    Leave({this, [this] {
               const Engine::Action<> next = onCloseScreen;
               HideImmediately();
               next && !next.IsExpired() ? next() : LevelsManager::Instance()->OpenMenu();
           }});
}

void UiSeasonEventScreen::Leave(const Engine::Action<>& next) {
    ladder.StopScrolling();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    DeinitializeButtons();
    FromLevelToLevel::PlayTransition(next);
}

Engine::Routine UiSeasonEventScreen::Refresh(int scrollIndex) {
    RefreshBar();
    co_await Engine::EndOfFrame();
    ladder.ShowPlace(scrollIndex);
}

// Rewards

SequenceRewardPackSettings* UiSeasonEventScreen::ForcemeterRewardDataPackSettings() {
    return Settings().forceMeterSeasonEventRewardPackSettings.Get();
}
SpinRouletteSettings* UiSeasonEventScreen::SpinRouletteCashRewardPackSettings() {
    return Settings().spinRouletteCashSeasonEventRewardPackSettings.Get();
}
SpinRouletteSettings* UiSeasonEventScreen::SpinRouletteSkinRewardPackSettings() {
    return Settings().spinRouletteSkinSeasonEventRewardPackSettings.Get();
}
SpinRouletteSettings* UiSeasonEventScreen::SpinRouletteWaiponRewardPackSettings() {
    return Settings().spinRouletteWaiponSeasonEventRewardPackSettings.Get();
}

// This screen is gone by then; another one opens.
Engine::Action<> UiSeasonEventScreen::OnForceMeterRewardDataHide() { return &ReturnFromPack; }
Engine::Action<> UiSeasonEventScreen::OnSpinRouletteRewardDataHide() { return &ReturnFromPack; }

void UiSeasonEventScreen::Element_OnShouldReceiveReward(UiSeasonEventRewardElement& element) {
    const RewardRef reward = element.RewardData();
    element.PlayClaimFx();
    if (OpensScreen(reward->Type())) {
        controller->MarkRewardUnplayed(element.SeasonEventRewardType(), element.LocalIndex());
        DeinitializeButtons();
    }
    OnShouldApplyReward(reward);
    RefreshElementsState(false);
    RefreshBar();
}

Vector3 UiSeasonEventScreen::GetCurrencyStartPosition(const RewardData& rewardData) const {
    for (const UiSeasonEventRewardElement* element : ladder.AllCells()) {
        if (element->RewardData().get() == &rewardData) return element->IconCurrencyTransform()->Position();
    }
    CustomDebug::LogFormat("Can't find currency icon transform in {0}", Name());
    return {};
}

void UiSeasonEventScreen::OnCurrencyRootScaledIn() {
    RewardReceiveScreen::OnCurrencyRootScaledIn();
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUISeasonPassCounterUp, finishCurrencyTransform->Position(),
                                              {}, finishCurrencyTransform.Get());
}

// The player sees what he takes, even if the ladder has to move there first.
void UiSeasonEventScreen::CollectNext() {
    Scheduler::Instance().UnscheduleMethod(this, {this, &UiSeasonEventScreen::CollectNext});
    UiSeasonEventRewardElement* next = ladder.FindNextToClaim();
    if (!next) return;
    if (ladder.IsInView(*next)) return Collect(*next);
    const auto take = [this, next] {
        EventSystemController::SetSystemEnabled(true, this);
        Collect(*next);
    };
    EventSystemController::SetSystemEnabled(false, this);
    ladder.ScrollToCell(*next, {this, take});
}

// One press takes all that only flies to a balance. What opens a screen of its own wants a press of its own.
void UiSeasonEventScreen::Collect(UiSeasonEventRewardElement& cell) {
    const bool wasCurrency = IsCurrency(cell);
    cell.Claim();
    const UiSeasonEventRewardElement* next = ladder.FindNextToClaim();
    if (wasCurrency && next && IsCurrency(*next))
        Scheduler::Instance().CallMethodWithDelay(this, {this, &UiSeasonEventScreen::CollectNext},
                                                  secondsBetweenClaims);
}

}  // namespace Trazzle
