#include "liveops/season/UiSeasonEventScreen.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/PetSkinsSettings.h"
#include "liveops/UiLiveOpsEvent.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventSettings.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "liveops/season/UiSeasonEventBar.h"
#include "liveops/season/UiSeasonEventLockLine.h"
#include "meta/rewards/SkinPictures.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/ui/ScreenChangesMonitor.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector2;
using Engine::Vector3;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;
using Ui::UiScreenManager;
using Keys = AnimationKeys::SeasonEvent;
using State = SeasonEventRewardState;

static const Engine::ComponentClass<UiSeasonEventScreen> component("UiSeasonEventScreen");

namespace {

constexpr float lockLineOffset = 27;        // above the lower end of a level
constexpr float lockLineOffsetToMain = 56;  // more, since there is more room
constexpr float lockLineWayOut = 1000;      // beyond the end of the ladder
constexpr float trailHideDelay = 0.4f;      // after its arrival
constexpr float roadDuration = 0.6f;        // of its way to another level
constexpr const char* trailSoundKey = AudioKeys::Ui::WHEEL_WIN_FLYING_COLLECT;

IngameData::SeasonEvent Settings() { return IngameData::Settings().seasonEvent; }

void PlayFxAt(const char* key, Engine::Node& root) {
    EffectManager::Instance()->PlaySystemOnce(key, root.Position(), {}, &root);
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
    FIELDS(closeButton, infoButton, collectButton, headerText, headerRibbon, timeLeftText, timerSkeletonGraphic,
           uiSeasonEventBar, uiSeasonEventLockLine, scrollRect, scrollEventTriggers, rectMask2D, centralLineLayout,
           levelElementsRoot, simpleElementsRoot, passElementsRoot, bonusRewardElementRoot, finishCurrencyTransform,
           headerSafeAreaRoot, fadeImage, roadFill, stage, mainLevelText, idleEffects, petSkinsData, petRewardRoot,
           commonRewardRoot, petSkeletonGraphic, commonSkeletonGraphic, uiLiveOpsEvents);
}

// Building

void UiSeasonEventScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    controller = &Proposals().SeasonEventProposeController();
    eventController = &Proposals().HappyHoursSeasonEventProposeController();
    controller->TakeBackUnplayedReward();
    uiHudTop->ShowBalances({});
    CreateTracks();
    CreateLevels();
    RefreshElementsState(true);
    FindElementsToAnimate();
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

void UiSeasonEventScreen::CreateTracks() {
    const std::pair<SeasonEventRewardType, Engine::Node*> tracks[] = {
        {SeasonEventRewardType::Simple, simpleElementsRoot.Get()},
        {SeasonEventRewardType::Pass, passElementsRoot.Get()},
        {SeasonEventRewardType::Bonus, &bonusRewardElementRoot->Owner()},
        {SeasonEventRewardType::Main, &bonusRewardElementRoot->Owner()}};
    for (const auto& [type, root] : tracks) {
        Elements& elements = allRewardElements[type];
        for (const RewardRef& reward : controller->GetGeneratedReward(type)) {
            auto* element = Content::Management().CreateUiSeasonEventRewardElement(type, root);
            element->SetupReward(reward);
            element->SetupIndex(static_cast<int>(elements.size()));
            element->Initialize(*controller);
            listening.To(element->OnShouldReceiveReward, this, &UiSeasonEventScreen::Element_OnShouldReceiveReward);
            elements.emplace_back(element);
        }
    }
}

void UiSeasonEventScreen::CreateLevels() {
    const int last = controller->MaxLevelIndexWithoutMainAndBonus();
    for (int i = 0; i <= last; ++i) {
        auto* level = Content::Management().CreateUiSeasonEventLevelElement(levelElementsRoot.Get());
        level->SetupNumber(i, i < last);
        level->Initialize();
        level->SetState(controller->IsRewardReached(i, SeasonEventRewardType::Simple), true);
        levelElements.emplace_back(level);
    }
    rewardElementHeight = levelElements.empty() ? 0
                                                : Engine::RectTransform::Of(levelElements.front()->Owner()).Height() +
                                                      centralLineLayout->Spacing();
    uiSeasonEventLockLine->Initialize(rewardElementHeight, lockLineOffset);
}

void UiSeasonEventScreen::FindElementsToAnimate() {
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) {
        if (!controller->ShouldAnimateReward(element->LocalIndex(), element->SeasonEventRewardType())) continue;
        elementsToAnimate.emplace_back(element);
        const auto level = static_cast<size_t>(element->LocalIndex());
        if (IsSequence(*element) && level < levelElements.size()) levelElements[level]->SetState(false, true);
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

// Elements

std::vector<UiSeasonEventRewardElement*> UiSeasonEventScreen::GetAllUiElements() const {
    std::vector<UiSeasonEventRewardElement*> all;
    for (const auto& [type, elements] : allRewardElements) {
        for (const auto& element : elements) all.push_back(element.Get());
    }
    return all;
}

bool UiSeasonEventScreen::IsSequence(const UiSeasonEventRewardElement& element) const {
    return !SeasonEventProposeController::IsNotSequenceSeasonEventRewardType(element.SeasonEventRewardType());
}

int UiSeasonEventScreen::DefineLocalIndex(const UiSeasonEventRewardElement* element) const {
    const Elements* elements = element ? allRewardElements.Find(element->SeasonEventRewardType()) : nullptr;
    if (!elements) return -1;
    const auto found = std::ranges::find(*elements, element, [](const auto& each) { return each.Get(); });
    return found == elements->end() ? -1 : static_cast<int>(found - elements->begin());
}

int UiSeasonEventScreen::FirstNotReachedElement() const {
    int first = -1;
    for (const UiSeasonEventRewardElement* element : GetAllUiElements()) {
        const int index = element->LocalIndex();
        if (IsSequence(*element) && (first < 0 || index < first) &&
            !controller->IsRewardReached(index, element->SeasonEventRewardType()))
            first = index;
    }
    return first;
}

void UiSeasonEventScreen::RefreshElementsState(bool isImmediately) {
    for (UiSeasonEventRewardElement* element : GetAllUiElements())
        element->SetState(
            controller->DefineElementInitialState(element->SeasonEventRewardType(), element->LocalIndex()),
            isImmediately);
}

void UiSeasonEventScreen::RefreshBar() {
    const float current = Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints);
    const Engine::Action<> reveal(this, &UiSeasonEventScreen::OnLastLapFilled);
    uiSeasonEventBar->PlayAnimation(controller->PointsCountOnPreviousShow(), current, reveal, reveal);
    controller->SetPointsCountOnPreviousShow(current);
}

// Coming and going

void UiSeasonEventScreen::Show() {
    RewardReceiveScreen::Show();
    const Vector2 top = headerSafeAreaRoot->AnchorMax();
    headerSafeAreaRoot->SetAnchorMax({top.x, top.y - SafeOffset::GetSafeTopRatio()});
    headerSafeAreaRoot->SetAnchoredPosition({});
    rubberScrollHelper = std::make_unique<RubberScrollHelper>(*scrollRect, *MainCanvas(), scrollEventTriggers.Get());
    std::vector<Engine::Ref<IScrollButton>> scrollButtons;
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) scrollButtons.emplace_back(element);
    scrollRectButtonsHolder = std::make_unique<ScrollRectButtonsHolder>(*rubberScrollHelper, std::move(scrollButtons));
    scrollRectButtonsHolder->Initialize();
    uiTutorial =
        std::make_unique<UiOverlayTutorialHelper>(fadeImage.Get(), controller->Settings().tutorialFadeAnimation, true);
    uiTutorial->Initialize();

    const int firstNotReached = FirstNotReachedElement();
    SetLockLinePosition(LockLineIndex(firstNotReached), true, false, false);
    RefreshRoad(true);
    MarkCurrentLevel();
    uiRefreshRoutine = StartRoutine(Refresh(ScrollIndex(firstNotReached)));
    for (IdleEffect& effect : idleEffects) effect.CreateAndPlayEffect();
    controller->SetShouldShowLevelFinishAlert(false);
}

void UiSeasonEventScreen::Deinitialize() {
    listening.End();
    tutorialStop.End();
    Engine::Routines::StopAllOf(this);
    SoundManager::Instance()->StopSound(trailSound);
    Tweens::Kill(scrollEventTriggers.Get());
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    if (uiTutorial) {
        Scheduler::Instance().UnscheduleAllMethodForTarget(uiTutorial.get());
        uiTutorial->Deinitialize();
    }
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) {
        element->DeinitializeButtons();
        element->Deinitialize();
        Content::Management().DestroyUiSeasonEventRewardElement(element);
    }
    allRewardElements.Clear();
    elementsToAnimate.clear();
    for (const auto& level : levelElements) {
        level->Deinitialize();
        Content::Management().DestroyUiSeasonEventLevelElement(level.Get());
    }
    levelElements.clear();
    uiSeasonEventBar->Deinitialize();
    uiSeasonEventLockLine->Deinitialize();
    if (scrollRectButtonsHolder) scrollRectButtonsHolder->Deinitialize();
    for (const auto& badge : uiLiveOpsEvents) badge->Deinitialize();
    if (trailAnimationHelper) trailAnimationHelper->Deinitialize();
    for (IdleEffect& effect : idleEffects) effect.StopEffect();
    uiHudTop->DeinitializeCurrencyRefresh();
    RewardReceiveScreen::Deinitialize();
}

void UiSeasonEventScreen::InitializeButtons() {
    buttons.To(closeButton->OnClick, this, &UiSeasonEventScreen::CloseButton_OnClick);
    buttons.To(infoButton->OnClick, [] { UiScreenManager::Instance()->ShowScreen(ScreenType::SeasonEventInfo); });
    buttons.To(collectButton->OnClick, this, &UiSeasonEventScreen::CollectButton_OnClick);
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) element->InitializeButtons();
}

void UiSeasonEventScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) element->DeinitializeButtons();
}

void UiSeasonEventScreen::OnUpdate() {
    if (!controller) return;
    timeLeftText->SetText(controller->TimeLeftLiveOpsUi());
    if (timerSkeletonGraphic->IsValid())
        timerSkeletonGraphic->Pose()->SetSkin(eventController->UiTimerSkeletonGraphicSkin());
    collectButton->SetInteractable(FindNextToClaim() != nullptr);
    HideShinesOutOfView();
}

bool UiSeasonEventScreen::IsInView(const UiSeasonEventRewardElement& element) const {
    return scrollRect->Viewport().WorldRect().Contains(element.Owner().Position().XY());
}

void UiSeasonEventScreen::HideShinesOutOfView() {
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) element->SetInView(IsInView(*element));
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
    Tweens::Kill(scrollEventTriggers.Get());
    DeinitializeButtons();
    FromLevelToLevel::PlayTransition(next);
}

// The ladder

int UiSeasonEventScreen::LockLineIndex(int firstNotReachedIndex) const {
    if (!IsRevealing()) return firstNotReachedIndex;
    int index = controller->MaxLevelIndexWithoutMainAndBonus() + 1;
    for (const auto& element : elementsToAnimate) {
        if (IsSequence(*element)) index = std::min(index, element->LocalIndex());
    }
    return index;
}

int UiSeasonEventScreen::ScrollIndex(int firstNotReachedIndex) const {
    if (IsRevealing()) {
        const auto first =
            std::ranges::find_if(elementsToAnimate, [this](const auto& each) { return IsSequence(*each); });
        return first == elementsToAnimate.end() ? controller->MaxLevelIndexWithoutMainAndBonus() + 1
                                                : (*first)->LocalIndex() - 1;
    }
    if (firstNotReachedIndex >= 0) return std::max(0, firstNotReachedIndex - 2);
    int last = 0;
    for (const UiSeasonEventRewardElement* element : GetAllUiElements()) last = std::max(last, element->LocalIndex());
    return last;
}

Engine::Routine UiSeasonEventScreen::Refresh(int scrollIndex) {
    RefreshBar();
    co_await Engine::EndOfFrame();
    const Engine::Padding edges = centralLineLayout->Edges();
    const Engine::RectTransform& ladder = Engine::RectTransform::Of(centralLineLayout->Owner());
    rubberScrollHelper->ExpandContent(ladder, {0, bonusRewardElementRoot->Height() + edges.top});
    Engine::RectTransform& content = *scrollRect->Content();
    uiSeasonEventLockLine->SetupLockBackgroundHeight(content.SizeDelta().y);
    content.SetAnchoredPosition({content.AnchoredPosition().x, ScrollPosition(scrollIndex)});
    scrollRect->StopMovement();  // it was on its way to the place of a shorter ladder
}

// Of the content, that shows the level and those above it. From the last one on, the whole prize is in sight.
float UiSeasonEventScreen::ScrollPosition(int scrollIndex) const {
    const Engine::RectTransform& content = *scrollRect->Content();
    const Engine::Padding edges = centralLineLayout->Edges();
    const float height = content.Height();
    const float top = scrollRect->Viewport().Height();
    const float place =
        height * content.Pivot().y + edges.top + edges.bottom - rewardElementHeight * static_cast<float>(scrollIndex);
    return std::min(height, place < top + rewardElementHeight ? top : place);
}

// So that the player sees where it goes, unless the ladder is on its way to a reward that he collects.
void UiSeasonEventScreen::FollowLine(int firstNotReachedIndex) {
    if (Tweens::IsRunning(scrollEventTriggers.Get())) return;
    const int index = ScrollIndex(firstNotReachedIndex);
    if (ScrollPosition(index) < scrollRect->Content()->AnchoredPosition().y) ScrollTo(index);
}

void UiSeasonEventScreen::ScrollTo(int scrollIndex, const Engine::Action<>& callback) {
    const Vector3 begin = scrollRect->Content()->AnchoredPosition3D();
    const Vector3 end(begin.x, ScrollPosition(scrollIndex), begin.z);
    VectorAnimation move = controller->VisualSettings().lockLineMoveAnimation;
    Tweens::Kill(scrollEventTriggers.Get());
    rubberScrollHelper->Scroll(begin, end, move, scrollEventTriggers.Get(), callback);
}

void UiSeasonEventScreen::SetLockLinePosition(int animateIndex, bool isImmediately, bool isMainRewardAnimation,
                                              bool isTutorial) {
    const int last = controller->MaxLevelIndexWithoutMainAndBonus();
    const int index = animateIndex < 0 ? last + 1 : animateIndex;
    float y = uiSeasonEventLockLine->CalculateTargetPositionY(index);
    if (index > last) {
        const bool isOut =
            (isMainRewardAnimation && !isImmediately) || controller->WasRewardAnimatedOnce(SeasonEventRewardType::Main);
        y = isOut ? std::max(y, static_cast<float>(Engine::Screen::Height())) + bonusRewardElementRoot->Height() +
                        lockLineWayOut
                  : y + lockLineOffsetToMain;
    }
    uiSeasonEventLockLine->SetPosition(y, isImmediately, Keys::ShowLockLine,
                                       isTutorial ? Keys::ShortHideLockLine : Keys::HideLockLine);
}

// The last one below the line.
void UiSeasonEventScreen::MarkCurrentLevel() {
    const int line = LockLineIndex(FirstNotReachedElement());
    for (size_t i = 0; i < levelElements.size(); ++i) levelElements[i]->SetCurrent(static_cast<int>(i) == line - 1);
}

// The gold ends between the last level that was seen open and the line, as far as the points have come.
void UiSeasonEventScreen::RefreshRoad(bool isImmediately) {
    const int last = controller->MaxLevelIndexWithoutMainAndBonus();
    const int line = LockLineIndex(FirstNotReachedElement());
    const int reached = line < 0 ? last + 1 : line - 1;
    float share = 1;
    if (!IsRevealing()) {
        const auto [lower, upper] = controller->LevelMinMaxPoints(reached);
        const float points =
            Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints) - static_cast<float>(lower);
        share = upper > lower ? std::clamp(points / static_cast<float>(upper - lower), 0.0f, 1.0f) : 1;
    }
    const float height =
        centralLineLayout->Edges().bottom + rewardElementHeight * (static_cast<float>(reached) + 0.44f + 0.46f * share);
    Tweens::Kill(roadFill.Get());
    if (isImmediately) return roadFill->SetHeight(height);
    Tweens::Value(roadFill->Height(), height, roadDuration, {roadFill.Get(), &Engine::RectTransform::SetHeight})
        .Target(roadFill.Get());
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
    for (const UiSeasonEventRewardElement* element : GetAllUiElements()) {
        if (element->RewardData().get() == &rewardData) return element->IconCurrencyTransform()->Position();
    }
    CustomDebug::LogFormat("Can't find currency icon transform in {0}", Name());
    return {};
}

void UiSeasonEventScreen::OnCurrencyRootScaledIn() {
    RewardReceiveScreen::OnCurrencyRootScaledIn();
    PlayFxAt(EffectKeys::FxGUISeasonPassCounterUp, *finishCurrencyTransform);
}

UiSeasonEventRewardElement* UiSeasonEventScreen::FindNextToClaim() const {
    for (const auto type : {SeasonEventRewardType::Pass, SeasonEventRewardType::Simple, SeasonEventRewardType::Main,
                            SeasonEventRewardType::Bonus}) {
        const Elements* elements = allRewardElements.Find(type);
        if (!elements) continue;
        for (const auto& element : *elements) {
            if (element->CurrentState() == State::ReadyToClaim) return element.Get();
        }
    }
    return nullptr;
}

// The player sees what he takes, even if the ladder has to move there first.
void UiSeasonEventScreen::CollectButton_OnClick() {
    UiSeasonEventRewardElement* next = FindNextToClaim();
    if (!next) return;
    if (IsInView(*next)) return next->Claim();
    const auto take = [this, next] {
        EventSystemController::SetSystemEnabled(true, this);
        next->Claim();
    };
    EventSystemController::SetSystemEnabled(false, this);
    const int above = controller->MaxLevelIndexWithoutMainAndBonus() + 1;
    ScrollTo(IsSequence(*next) ? next->LocalIndex() - 1 : above, {this, take});
}

// Opening what was reached: the bar stops, its badge sends a light to the padlock, the cells open, the rope moves on,
// and the bar goes on. The first cells of a season are opened as a lesson in taking them.

// The bar may call twice in a row.
void UiSeasonEventScreen::OnLastLapFilled() {
    if (!IsRevealing() || isOpening) return;
    isOpening = true;
    const bool isTutorial = controller->ShouldPlayTutorialAnimation();
    const auto isOf = [](SeasonEventRewardType type) {
        return [type](const auto& element) { return element->SeasonEventRewardType() == type; };
    };
    const bool isMainReward = std::ranges::any_of(elementsToAnimate, isOf(SeasonEventRewardType::Main));
    const bool isAllBonus = std::ranges::all_of(elementsToAnimate, isOf(SeasonEventRewardType::Bonus));
    const bool isShort = isAllBonus || isTutorial;
    const Engine::Action<> arrive(this, [=, this] { HandleTrailReached(isTutorial, isMainReward, isShort); });
    uiSeasonEventBar->Pause();
    if (isShort) {
        uiSeasonEventLockLine->SetFxEnabled(false);
        Scheduler::Instance().CallMethodWithDelay(this, arrive, 0);
        return;
    }
    Engine::Node& badge = uiSeasonEventBar->LevelBackImage().Owner();
    trailSound = SoundManager::Instance()->PlaySound(trailSoundKey, 1, true);
    PlayFxAt(EffectKeys::FxGUISeasonPassRhombBarBeforeTrail, badge);
    trailAnimationHelper = std::make_unique<TrailAnimationHelper>(controller->VisualSettings().barTrailAnimation,
                                                                  EffectKeys::FxGUISeasonPassRewardTrail, &Owner());
    trailAnimationHelper->Initialize();
    const auto quieten = [this] { SoundManager::Instance()->StopSound(trailSound); };
    const auto reach = [this, arrive, quieten] {
        arrive();
        Scheduler::Instance().CallMethodWithDelay(this, {this, quieten}, trailHideDelay);
    };
    trailAnimationHelper->PlayTrail(badge.Position(), uiSeasonEventLockLine->IconLockRoot().Owner().Position(),
                                    {this, reach}, trailHideDelay);
}

void UiSeasonEventScreen::HandleTrailReached(bool isTutorial, bool isMainReward, bool isShort) {
    const SeasonEventVisualSettings& settings = controller->VisualSettings();
    const auto after = [this](float delay, auto step) {
        Scheduler::Instance().CallMethodWithDelay(this, {this, step}, delay);
    };
    if (isTutorial) {
        scrollRect->SetEnabled(false);
        Elements lifted;
        std::ranges::copy_if(elementsToAnimate, std::back_inserter(lifted),
                             [this](const auto& element) { return IsSequence(*element); });
        after(settings.tutorialStartDelayAfterBarFilled, [this, lifted] { StartTutorial(lifted); });
    }
    after(settings.GetElementsStateAnimationDelayAfterBarFilled(isShort),
          [this, isTutorial] { OpenElements(isTutorial); });
    const int firstNotReached = FirstNotReachedElement();
    after(settings.GetLockLineAnimationDelayAfterBarFilled(isShort), [=, this] {
        SetLockLinePosition(firstNotReached, false, isMainReward, isTutorial);
        RefreshRoad(false);
        if (!isTutorial) FollowLine(firstNotReached);
    });
    after(settings.GetProgressBarResumeDelayAfterBarFilled(isShort), [this] {
        uiSeasonEventLockLine->SetFxEnabled(true);
        uiSeasonEventBar->Resume();
    });
}

void UiSeasonEventScreen::StartTutorial(const Elements& lifted) {
    UiOverlayTutorialHelper::Overlayed objects;
    for (const auto& element : lifted) objects.push_back(element.Get());
    uiTutorial->SetupOverlayedObjects(std::move(objects));
    uiTutorial->PlayTutorial();
    for (const auto& element : lifted) element->RefreshText();
}

void UiSeasonEventScreen::OpenElements(bool isTutorial) {
    const Elements opened = std::exchange(elementsToAnimate, {});
    isOpening = false;
    if (isTutorial) {
        float delay = 0;
        for (const auto& element : opened) {
            element->SetButtonAnimationEnabled(IsSequence(*element));
            Scheduler::Instance().CallMethodWithDelay(
                uiTutorial.get(), {element.Get(), [&element = *element] { element.SetTutorialEnabled(true); }}, delay);
            delay += controller->VisualSettings().rewardElementTutorialDelay;
            tutorialStop.To(element->OnShouldReceiveReward, this, &UiSeasonEventScreen::Element_OnShouldStopTutorial);
        }
    }
    controller->MarkAllReachedRewardAnimated();
    RefreshElementsState(false);
    for (const auto& element : opened) {
        if (element->CurrentState() == State::ReadyToClaim) element->PlayLockDestroyFx();
        const auto level = static_cast<size_t>(element->LocalIndex());
        if (IsSequence(*element) && level < levelElements.size()) levelElements[level]->SetState(true, false);
    }
    MarkCurrentLevel();
    const auto next = static_cast<size_t>(controller->LevelReachIndex() + 1);
    if (next < levelElements.size()) levelElements[next]->PlayShineAnimation();
}

// After the first of them was taken.
void UiSeasonEventScreen::Element_OnShouldStopTutorial(UiSeasonEventRewardElement&) {
    tutorialStop.End();
    Scheduler::Instance().UnscheduleAllMethodForTarget(uiTutorial.get());
    scrollRect->SetEnabled(true);
    uiTutorial->StopTutorial({this, [this] { StartRoutine(RenewMask(rectMask2D)); }});
    for (UiSeasonEventRewardElement* element : GetAllUiElements()) {
        element->SetButtonAnimationEnabled(true);
        element->SetTutorialEnabled(false);
    }
}

// Elements that were lifted out of it belong to it again.
Engine::Routine UiSeasonEventScreen::RenewMask(Engine::Ref<Engine::RectMask> mask) {
    co_await Engine::EndOfFrame();
    if (!mask) co_return;
    mask->SetEnabled(false);
    mask->SetEnabled(true);
}

}  // namespace Trazzle
