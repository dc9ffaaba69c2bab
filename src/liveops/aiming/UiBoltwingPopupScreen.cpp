/*
 * Presents the event in a popup with a figure dressed for the current mode, its effects, tinted
 * scenery and a projectile that bounces around the canvas. RefreshVisual rebuilds the figure and
 * its effects from the settings and the generated reward. An event in the figure's animation calls
 * PerformVeskShot, which plans all flights at once as delayed calls, and Fly and HandleHit carry
 * them out. The calls and tweens of a shot share veskShotGuid, so they can be cancelled without
 * touching others. Accepting the popup leads to the map screen.
 */
#include "liveops/aiming/UiBoltwingPopupScreen.h"

#include <algorithm>
#include <cmath>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/text/Localization.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModesInfo.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/SkelanimUtility.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Engine::Vector3;
using Modules::General::Scheduler;

static const Engine::ComponentClass<UiBoltwingPopupScreen> component("UiBoltwingPopupScreen");

void UiBoltwingPopupScreen::Fields(Engine::FieldVisitor& visit) {
    UiLiveOpsPreviewScreen::Fields(visit);
    FIELDS(idleEffect, shooterSkinAnimation, sceneries, sky, light, trees, promiseText);
}

LiveOpsProposeController& UiBoltwingPopupScreen::GetController() const {
    return Proposals().BoltwingProposeController();
}

void UiBoltwingPopupScreen::OnShouldShowLiveOpsScreen() {
    Ui::UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::BoltwingMap);
}

void UiBoltwingPopupScreen::Show() {
    // A new key for each showing, under which the tweens and delayed calls of the shot are
    // registered.
    veskShotGuid = Engine::Guid::New();
    // Set before the base class shows the popup, because RefreshVisual reads it.
    controller = &Proposals().BoltwingProposeController();
    UiLiveOpsPreviewScreen::Show();
    animationActionHandler = std::make_unique<AnimationActionHandler>(shooterSkinAnimation.Get(),
                                                                      controller->VisualSettings().veskShotEvent);
    animationActionHandler->Initialize();
    animationActionHandler->OnEventHappened.Add(this, &UiBoltwingPopupScreen::PerformVeskShot);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::LIVEOPS_POPUP_APPEAR);
}

void UiBoltwingPopupScreen::Deinitialize() {
    // Goes first, so that no animation event can fire a new shot while the rest is taken down. It
    // is null if the popup was never shown.
    if (animationActionHandler) animationActionHandler->Deinitialize();
    DestroyVeskProjectile();
    idleEffect.StopEffect();
    ClearFxHandlers();
    Engine::Tweens::Kill(veskShotGuid);
    // Killing tweens does not remove flights that are still waiting for their delay, so these are
    // cancelled separately.
    Scheduler::Instance().UnscheduleAllMethodForTarget(veskShotGuid);
    UiLiveOpsPreviewScreen::Deinitialize();
}

// The figure

void UiBoltwingPopupScreen::RefreshVisual() {
    const GameMode mode = controller->LiveOpsGameMode();
    auto look = controller->VisualSettings().FindGameModeSkinAnimationData(mode);
    const RewardRef reward = controller->GeneratedLiveOpsReward();
    // A costume in the reward takes the place of the mode's own skin, so the figure wears what can
    // be won. Only the local copy is changed.
    if (const auto* costume = dynamic_cast<const ShooterSkinReward*>(reward.get())) look.skinType = costume->skinType;
    idleEffect.StopEffect();
    idleEffect.SetFxKey(controller->VisualSettings().FindPopupIdleFxKey(mode));
    idleEffect.CreateAndPlayEffect();
    SetupShooterSkin(look);
    // Old handlers are removed before new ones are added, or each refresh would make the effects
    // play once more.
    ClearFxHandlers();
    AddFxHandlers();
    ShowScenery(mode);
    ShowPromise(reward.get());
}

void UiBoltwingPopupScreen::ShowPromise(const RewardData* reward) {
    // The cast gives null both for a missing reward and for one that is not a currency, and then
    // the text without an amount is used.
    const auto* gems = dynamic_cast<const CurrencyReward*>(reward);
    promiseText->SetText(gems ? Engine::Localization::Text("map/preview_gems", gems->UiRewardText())
                              : Engine::Localization::Text("map/preview"));
}

void UiBoltwingPopupScreen::ShowScenery(GameMode mode) {
    const auto found = std::ranges::find(sceneries, mode, &Scenery::mode);
    // A mode with no scenery of its own keeps the tints that are already set.
    if (found == sceneries.end()) return;
    sky->SetTint(found->sky);
    light->SetTint(found->light);
    trees->SetTint(found->trees);
}

void UiBoltwingPopupScreen::SetupShooterSkin(const BoltwingVisualSettings::SkinAnimationData& look) {
    Engine::SkeletonGraphic& figure = *shooterSkinAnimation;
    figure.SetData(look.asset);
    figure.SetInitialSkin({});
    // The skin and the animations come after this call, since they belong to the skeleton built
    // from the new data.
    figure.Initialize(true);
    WeaponType weapon = WeaponType::None;
    // Some modes have no matching weapon; the figure then gets its skin alone.
    if (GameModesInfo::TryConvertModeToWeapon(controller->LiveOpsGameMode(), weapon)) {
        SkelanimUtility::SetShooterSkins(look.skinType, weapon, figure, ShooterColorType::Default);
    } else {
        SkelanimUtility::SetShooterSkin(look.skinType, figure, ShooterColorType::Default);
    }
    // The start animation plays once, and the loop is queued on the same track, so it begins when
    // the first one ends.
    SkelanimUtility::SafeSetAnimation(figure, look.startAnimation, 0, false);
    SkelanimUtility::SafeAddAnimation(figure, look.loopAnimation, 0, true);
}

void UiBoltwingPopupScreen::AddFxHandlers() {
    for (const auto& fx : controller->VisualSettings().FindPopupEventFxData(controller->LiveOpsGameMode())) {
        auto handler =
            std::make_unique<AnimationEffectPlayerHandler>(shooterSkinAnimation.Get(), fx.animEvent, fx.bone, fx.fxKey);
        handler->SetAttachToRoot(fx.shouldAttachToRoot);
        handler->SetStopFxEvent(fx.animStopEvent);
        animationEffectPlayerHandlers.push_back(std::move(handler));
    }
    // Initialized only after every handler has its root setting and stop event.
    for (const auto& handler : animationEffectPlayerHandlers) handler->Initialize();
}

void UiBoltwingPopupScreen::ClearFxHandlers() {
    for (const auto& handler : animationEffectPlayerHandlers) handler->Deinitialize();
    animationEffectPlayerHandlers.clear();
}

// The shot

Vector3 UiBoltwingPopupScreen::FindEdge(Vector3 from, Vector3 direction) const {
    // The search starts 0.05 units ahead, because a flight after a bounce begins on the edge
    // itself and would otherwise find that same edge at distance zero.
    const auto edge = CommonUtility::LineRectIntersectionByDirection(from + direction.Normalized() * 0.05f, direction,
                                                                     MainCanvas()->Box().LocalRect());
    if (!edge) Modules::General::CustomDebug::Log("No intersection found!");
    // When no edge is hit, the flight goes to the zero point, so the chain of flights still
    // continues.
    return edge.value_or(Vector3());
}

void UiBoltwingPopupScreen::PerformVeskShot() {
    const BoltwingVisualSettings& settings = controller->VisualSettings();
    // The event may come again while a shot is in the air, so the old flights, waiting calls and
    // projectile are removed before a new one is made.
    Engine::Tweens::Kill(veskShotGuid);
    Scheduler::Instance().UnscheduleAllMethodForTarget(veskShotGuid);
    DestroyVeskProjectile();
    veskProjectileRectTransform = &Engine::Instantiate(*settings.veskProjectileBlueprint, &MainCanvas()->Owner());
    Engine::Node& projectile = veskProjectileRectTransform->Owner();
    projectile.SetLocalScale({1, 1, 1});
    projectile.SetSiblingIndex(shooterSkinAnimation->Owner().Parent()->SiblingIndex());  // behind what is to be read
    projectile.SetPosition(SkelanimUtility::BoneToWorldPosition(settings.veskShotBone, *shooterSkinAnimation));

    // From here on place is where the next flight begins and delay is when. Flights of 0.5 and 1
    // second start at 0 and 0.5, and a third would start at 1.5.
    Vector3 place = veskProjectileRectTransform->AnchoredPosition3D();
    float delay = 0;
    for (size_t i = 0; i < settings.veskProjectileShotDirections.size(); ++i) {
        const Vector3 direction(settings.veskProjectileShotDirections[i]);
        const Vector3 end = FindEdge(place, direction);
        // A copy, because the three setters below would otherwise change the shared settings.
        VectorAnimation flight = settings.veskProjectileShotAnimation;
        flight.SetupDuration(Engine::Distance(place, end) / settings.veskProjectileSpeed);
        flight.SetupBeginValue(place);
        flight.SetupEndValue(end);
        const bool isLast = i + 1 == settings.veskProjectileShotDirections.size();
        Scheduler::Instance().CallMethodWithDelay(
            veskShotGuid, {this, [this, direction, flight, isLast] { Fly(direction, flight, isLast); }}, delay);
        place = end;
        delay += flight.Time();
    }
}

void UiBoltwingPopupScreen::Fly(Vector3 direction, const VectorAnimation& flight, bool isLast) {
    // The projectile may be gone by the time a delayed call arrives.
    if (!veskProjectileRectTransform) return;
    const float angle = std::atan2(-direction.x, direction.y) * Engine::RadiansToDegrees;
    // Without rotation the picture points right: a direction of (1, 0) gives an angle of -90 and a
    // rotation of 0, while (0, 1) gives 0 and 90.
    veskProjectileRectTransform->Owner().SetLocalEuler({0, 0, 90 + angle});
    const auto move = [projectile = veskProjectileRectTransform](Vector3 place) {
        if (projectile) projectile->SetAnchoredPosition(place.XY());
    };
    // The end of the flight is copied into the callback, so the hit appears there even when the
    // projectile is already destroyed.
    flight.Play({this, move}, veskShotGuid,
                {this, [this, place = flight.endValue, isLast] { HandleHit(place, isLast); }});
}

void UiBoltwingPopupScreen::HandleHit(Vector3 place, bool isLast) {
    // After the other hits the projectile stays, because the next flight moves the same one.
    if (isLast) DestroyVeskProjectile();
    Engine::Node& canvas = MainCanvas()->Owner();
    // The place is in the canvas's own coordinates, while the effect is given a world position.
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxWeaponStickCollisionGui, canvas.ToWorld(place), {},
                                              &canvas);
}

void UiBoltwingPopupScreen::DestroyVeskProjectile() {
    if (veskProjectileRectTransform) veskProjectileRectTransform->Owner().Destroy();
    // Cleared so that a second call does nothing and Fly can tell that there is no projectile.
    veskProjectileRectTransform = nullptr;
}

}  // namespace Trazzle
