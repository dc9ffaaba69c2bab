#include "levels/targets/shooters/ShootersInputLevelController.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/IngameCamera.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/BonusLevelShooterInputHelper.h"
#include "levels/targets/shooters/LevelPathController.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

namespace {

// In pixels. A path is drawn with as many points in a window of any size.
float ShortestMove() {
    constexpr float usualHeight = 1920;
    const auto& settings = IngameData::Settings().shooter;
    return settings
               ? settings->input.minDistanceBetweenPoints * static_cast<float>(Engine::Screen::Height()) / usualHeight
               : 0;
}

}  // namespace

ShootersInputLevelController::ShootersInputLevelController(LevelPathController& pathController)
    : pathController(pathController), bonusLevelInput(std::make_shared<BonusLevelShooterInputHelper>()) {}

bool ShootersInputLevelController::IsControllerEnabled() const {
    const LevelContext* context = Context();
    return context && GameModeExtension::IsDrawingMode(context->Mode());
}

void ShootersInputLevelController::Add(Shooter& shooter) {
    if (!IsControllerEnabled()) return;
    const auto input = std::make_shared<ShooterInput>(shooter.Owner().Position());
    input->Initialize();
    shooter.SetInputModule(input);
    shooters.Set(&shooter, input);
}

// Its modules hear of each touch before it does.
void ShootersInputLevelController::CustomInitialize() {
    const uint32_t layerMask = Engine::Layers::Mask({"Enemy"});
    Engine::Camera* camera = IngameCamera::Instance()->Camera();
    shooterCaptureModule = std::make_shared<CaptureModule<ShooterTapZone>>(camera, layerMask);
    shooterCaptureModule->Initialize();
    listening.To(shooterCaptureModule->OnCapture, this, &ShootersInputLevelController::ShooterCaptureModule_OnCapture);
    targetsCaptureModule = std::make_shared<CaptureModule<LevelTargetLink>>(camera, layerMask);
    targetsCaptureModule->Initialize();
    listening.To(targetsCaptureModule->OnCapture, this, &ShootersInputLevelController::TargetsCaptureModule_OnCapture);
    listening.To(TouchManager::OnBegan, this, &ShootersInputLevelController::TouchManager_OnBegan);
    bonusLevelInput->Initialize();
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShootersInputLevelController::Level_OnLevelStateChanged);
}

void ShootersInputLevelController::CustomDeinitialize() {
    markedLevelTargets.clear();
    for (const auto& [shooter, input] : shooters) input->Deinitialize();
    shooters.Clear();
    if (shooterCaptureModule) shooterCaptureModule->Deinitialize();
    if (targetsCaptureModule) targetsCaptureModule->Deinitialize();
    bonusLevelInput->Deinitialize();
}

// A new drawing would begin the level anew behind the screen of its result.
void ShootersInputLevelController::Level_OnLevelStateChanged(LevelState state) {
    const bool isOver = state == LevelState::AllTargetsHitted || state == LevelState::EndPlaying;
    if (!isOver || !IsControllerEnabled()) return;
    StopListening();
    CustomDeinitialize();
}

void ShootersInputLevelController::ShooterCaptureModule_OnCapture(ShooterTapZone& zone, Engine::Vector2 position) {
    Shooter* shooter = zone.Shooter();
    if (!shooterCaptureModule->IsCaptured()) return;
    const bool isInkSpent = pathController.IsControllerEnabled() && !pathController.CanShooterDraw(shooter);
    if (isInkSpent || !bonusLevelInput->IsAimingAvailable()) return shooterCaptureModule->ResetCapture();
    markedLevelTargets.clear();
    previousPoint = position;
    TryPerfomActionForInput(shooter, [position](ShooterInput& input) { input.InvokeOnStartDraw(position); });
    listening.To(TouchManager::OnMove, this, &ShootersInputLevelController::TouchManager_OnMove);
    listening.To(TouchManager::OnEnded, this, &ShootersInputLevelController::TouchManager_OnEnded);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::BOW_DRAW);
    OnStartDraw.Raise(shooter, position);
}

void ShootersInputLevelController::TouchManager_OnBegan(Engine::Vector2 position) {
    if (shooterCaptureModule->IsCaptured()) return;
    const Engine::Vector2 place = IngameCamera::Instance()->Camera()->ScreenToWorld(Engine::Vector3(position)).XY();
    const auto& settings = IngameData::Settings().shooter;
    if (ShooterTapZone* missed = ShooterTapZone::FindMissed(place, settings ? settings->input.tapMargin : 0))
        shooterCaptureModule->Capture(*missed, position);
}

void ShootersInputLevelController::TouchManager_OnMove(Engine::Vector2 position) {
    if (!shooterCaptureModule->IsCaptured()) return;
    if ((position - previousPoint).Length() <= ShortestMove()) return;
    Shooter* shooter = shooterCaptureModule->Current()->Shooter();
    TryPerfomActionForInput(shooter, [position](ShooterInput& input) { input.InvokeOnDraw(position); });
    previousPoint = position;
    OnDraw.Raise(shooter, position);
    if (pathController.IsControllerEnabled() && pathController.IsPathDistanceLimit())
        TouchManager_OnEnded(true, position);
}

void ShootersInputLevelController::TouchManager_OnEnded(bool success, Engine::Vector2 position) {
    if (shooterCaptureModule->IsCaptured()) {
        Shooter* shooter = shooterCaptureModule->Current()->Shooter();
        TryPerfomActionForInput(
            shooter, [success, position](ShooterInput& input) { input.InvokeOnFinishDraw(success, position); });
        OnDrawFinish.Raise(shooter, success && IsAnyLineDrawn(), position);
        shooterCaptureModule->ResetCapture();
    }
    listening.NoMoreTo(TouchManager::OnMove);
    listening.NoMoreTo(TouchManager::OnEnded);
}

// Who has only touched a shooter has drawn nothing. The others shoot along their lines again.
bool ShootersInputLevelController::IsAnyLineDrawn() const {
    return std::ranges::any_of(shooters, [](const auto& each) { return each.second->IsLineDrawn(); });
}

void ShootersInputLevelController::TargetsCaptureModule_OnCapture(LevelTargetLink& link, Engine::Vector2 position) {
    LevelTarget* target = link.LevelTarget();
    const ShooterTapZone* zone = shooterCaptureModule->Current();
    if (zone && zone->Shooter() && target && LevelTargetTypeExtension::IsEnemy(target->Type()) &&
        ColorTypesSolutions::CanCaptureEnemy(target->ColorType(), zone->Shooter()->ColorType(), target->Type())) {
        if (std::ranges::find(markedLevelTargets, target) == markedLevelTargets.end()) {
            markedLevelTargets.push_back(target);
            if (!target->IsBoss()) SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomScaryEnemiesKey(), 0.6f);
        }
        const int enemies = Controllers().Target().GetEnemiesCount(target->ColorType());
        if (static_cast<int>(markedLevelTargets.size()) >= enemies) TouchManager_OnEnded(true, position);
    }
    targetsCaptureModule->ResetCapture();
}

}  // namespace Trazzle
