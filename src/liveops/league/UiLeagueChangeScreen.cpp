#include "liveops/league/UiLeagueChangeScreen.h"

#include <algorithm>

#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerData.h"
#include "liveops/league/LeagueExtensions.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/LeagueVisualSettings.h"
#include "meta/rewards/SkinPictures.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<UiLeagueChangeScreen> component("UiLeagueChangeScreen");

void UiLeagueChangeScreen::VisualData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, transform, iconImage, strokeImage, idleFxRoot, brokenRoot, country);
}

void UiLeagueChangeScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(openButton, scrollContentRect, leagueElements, idleEffectHandler, leagueLocalizeText, figure, uiHudTop);
}

void UiLeagueChangeScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    uiHudTop->ShowBalances({CurrencyType::RollBones});
    SkinPictures::Show(*figure, Player().CurrentSkin());
}

void UiLeagueChangeScreen::Deinitialize() {
    Engine::Tweens::Kill(this);
    idleEffectHandler.StopEffect();
    uiHudTop->DeinitializeCurrencyRefresh();
    AnimatorScreen::Deinitialize();
}

void UiLeagueChangeScreen::InitializeButtons() {
    if (isFinished) buttons.To(openButton->OnClick, this, &UiLeagueChangeScreen::OpenButton_OnClick);
}

const UiLeagueChangeScreen::VisualData* UiLeagueChangeScreen::Find(LeagueType league) const {
    const auto found = std::ranges::find(leagueElements, league, &VisualData::type);
    return found != leagueElements.end() ? &*found : nullptr;
}

void UiLeagueChangeScreen::SetupController(LeagueProposeController& league, LeagueType newLeague) {
    DeinitializeButtons();
    isFinished = false;
    controller = &league;
    reachedLeague = newLeague;
    previousLeague = LeagueExtensions::GetPreviousLeague(newLeague);
    for (const VisualData& element : leagueElements) Prepare(element);
    RefreshHeader(previousLeague);
    Centre(previousLeague);
    Swipe();
}

void UiLeagueChangeScreen::Prepare(const VisualData& element) const {
    const LeagueVisualSettings& looks = *controller->VisualSettings();
    element.iconImage->SetPicture(looks.FindEnabledLeagueIconSprite(element.type));
    element.iconImage->SetNativeSize();
    element.strokeImage->SetPicture(looks.FindStrokeLeagueIconSprite(element.type));
    element.strokeImage->SetNativeSize();
    element.strokeImage->SetAlpha(0);
    element.transform->Owner().SetActive(element.type >= previousLeague);
    const bool isOld = element.type == previousLeague;
    element.country->Owner().SetActive(isOld || element.type == reachedLeague);
    element.country->SetAlpha(isOld ? 1 : 0);
}

void UiLeagueChangeScreen::RefreshHeader(LeagueType league) {
    leagueLocalizeText->SetTerm(controller->VisualSettings()->FindHeaderKey(league));
}

// The strip

void UiLeagueChangeScreen::Centre(LeagueType league) {
    const VisualData* middle = Find(league);
    if (middle)
        scrollContentRect->SetAnchoredPosition(controller->VisualSettings()->scrollLeagueChangeAnimation.endValue.XY() -
                                               middle->transform->AnchoredPosition());
    const float small = controller->VisualSettings()->leagueIconMinScale;
    for (const VisualData& element : leagueElements) {
        const float scale = &element == middle ? 1 : small;
        element.transform->Owner().SetLocalScale({scale, scale, 1});
    }
}

void UiLeagueChangeScreen::Swipe() {
    const LeagueVisualSettings& looks = *controller->VisualSettings();
    const VisualData* next = Find(reachedLeague);
    swipeStart = scrollContentRect->AnchoredPosition();
    swipeEnd =
        next ? looks.scrollLeagueChangeAnimation.endValue.XY() - next->transform->AnchoredPosition() : swipeStart;
    looks.scrollLeagueChangeSwipeAnimation.Play({this, &UiLeagueChangeScreen::MoveStrip}, this,
                                                {this, &UiLeagueChangeScreen::Finish});
}

void UiLeagueChangeScreen::MoveStrip(float factor) {
    scrollContentRect->SetAnchoredPosition(swipeStart + (swipeEnd - swipeStart) * factor);
    const float small = controller->VisualSettings()->leagueIconMinScale;
    if (const VisualData* next = Find(reachedLeague)) {
        const float scale = small * (1 + factor);
        next->transform->Owner().SetLocalScale({scale, scale, 1});
        next->country->SetAlpha(factor);
    }
    const VisualData* previous = Find(previousLeague);
    if (!previous) return;
    const float scale = 1 - small * factor;
    previous->transform->Owner().SetLocalScale({scale, scale, 1});
    if (factor > 0) Break(*previous);
}

void UiLeagueChangeScreen::Break(const VisualData& element) {
    if (!element.brokenRoot || element.brokenRoot->IsActiveSelf()) return;
    element.transform->Owner().SetActive(false);
    element.brokenRoot->SetActive(true);
    SoundManager::Instance()->PlaySound(AudioKeys::Ingame::WOOD_BREAK_02);
}

void UiLeagueChangeScreen::Finish() {
    Centre(reachedLeague);
    RefreshHeader(reachedLeague);
    if (const VisualData* reached = Find(reachedLeague)) {
        EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUILeagueChange, reached->idleFxRoot->Position(),
                                                  reached->idleFxRoot->Rotation(), reached->idleFxRoot.Get(),
                                                  TransformMode::World);
        idleEffectHandler.SetTransformRoot(reached->idleFxRoot.Get());
        idleEffectHandler.CreateAndPlayEffect();
        controller->VisualSettings()->leagueChangeStrokeAlphaAnimation.Play(
            {reached->strokeImage.Get(), &Engine::UiImage::SetAlpha}, this);
    }
    SoundManager::Instance()->PlaySound(AudioKeys::Ui::LIVEOPS_MAP_UNLOCK);
    isFinished = true;
    InitializeButtons();
}

void UiLeagueChangeScreen::OpenButton_OnClick() {
    DeinitializeButtons();
    if (!controller->IsActive()) return Hide();
    controller->Propose();
    controller->MarkForceProposed();
}

}  // namespace Trazzle
