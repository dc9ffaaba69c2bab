#include "levels/shooting/aiming/ShooterAimingDrawer.h"

#include "engine/physics/Physics.h"
#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "game/modes/WeaponSettings.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/shooting/projectiles/ProjectileSettings.h"
#include "levels/shooting/weapons/GravitygunAimVfx.h"
#include "levels/shooting/weapons/GravitygunWeapon.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/GraphicsUtility.h"

namespace Trazzle {

void ShooterAimingDrawer::Initialize(Engine::Node* levelTransform, WeaponType type) {
    effectHandler = EffectManager::Instance()->CreateSystem(UnderFingerFxKey(), true, {}, {}, levelTransform,
                                                            TransformMode::World, false);
    ApplySettings(type);
    clearDuration = 0;
}

void ShooterAimingDrawer::Deinitialize() {
    StopListening();
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {}));
    StopSound();
    clearDuration = 0;
    drawSoundGuid = {};
}

void ShooterAimingDrawer::StartDrawing(Engine::Vector2 touchPosition) {
    if (effectHandler) {
        effectHandler->Owner().SetPosition(touchPosition);
        effectHandler->Play(true, true);
    }
    PlaySound();
}

void ShooterAimingDrawer::DrawShotDirection(Engine::Vector2, Engine::Vector2 touchPosition) {
    if (effectHandler) effectHandler->Owner().SetPosition(touchPosition);
}

void ShooterAimingDrawer::EndDrawShotDirection(Engine::Vector2, Engine::Vector2) { StopSound(); }

void ShooterAimingDrawer::ClearDraw(bool) {
    if (effectHandler) effectHandler->Clear();
    StopSound();
}

void ShooterAimingDrawer::SetReloadVisualEnabled(bool value) {
    if (!effectHandler) return;
    if (value) return effectHandler->Play(true, true);
    effectHandler->Clear();
    effectHandler->Pause();
}

void ShooterAimingDrawer::PlaySound() {
    SoundManager& sounds = *SoundManager::Instance();
    if (!sounds.IsActive(drawSoundGuid)) drawSoundGuid = sounds.PlaySound(DrawSfxKey(), 1, true);
}

void ShooterAimingDrawer::StopSound() {
    if (SoundManager* sounds = SoundManager::InstanceIfExist()) sounds->StopSound(drawSoundGuid);
}

ShooterRayAimingDrawer::ShooterRayAimingDrawer()
    : rendererMagnitude(IngameData::Settings().shooter ? IngameData::Settings().shooter->input.shotRendererMagnitude
                                                       : 0) {}

Engine::Vector2 ShooterRayAimingDrawer::StartDirection() const {
    return trajectory.size() == 2 ? (trajectory[1] - trajectory[0]).Normalized() : Engine::Vector2(0, 1);
}

void ShooterLineAimingDrawer::Initialize(Engine::Node* levelTransform, WeaponType type) {
    ContentManagement& content = Content::Management();
    shotRenderer = content.CreateShotDirectLineRenderer(levelTransform);
    scopeObject = content.CreateShooterScope(levelTransform, type);
    if (scopeObject) scopeObjectColor = scopeObject->Tint();
    ShooterAimingDrawer::Initialize(levelTransform, type);
}

void ShooterLineAimingDrawer::ApplySettings(WeaponType type) {
    renderOffset =
        IngameData::Settings().projectileSkinsSettings->GetAimRayOffset(WeaponTypeExtension::ToWeaponSkinType(type));
    const WeaponSettings* settings = IngameData::Settings().modesInfo->GetSettings(type);
    const auto* line = dynamic_cast<const IProjectileLineRendererSettings*>(settings);
    if (!line) {
        if (settings)
            Modules::General::CustomDebug::Log(settings->Name() +
                                               " doesn't implement IProjectileLineRendererSettings.");
        return;
    }
    shotRendererGradient = line->LineGradient();
    if (!shotRenderer) return;
    shotRenderer->SetStartWidth(line->BeginWidth());
    shotRenderer->SetEndWidth(line->EndWidth());
    shotRenderer->SetColors(shotRendererGradient);
}

void ShooterLineAimingDrawer::StartDrawing(Engine::Vector2 touchPosition) {
    ShooterAimingDrawer::StartDrawing(touchPosition);
    if (!scopeObject) return;
    scopeObject->Owner().SetActive(true);
    scopeObject->Owner().SetPosition(touchPosition);
}

void ShooterLineAimingDrawer::DrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition) {
    ShooterAimingDrawer::DrawShotDirection(startPosition, touchPosition);
    if (shotRenderer) {
        const Engine::Vector2 direction = (touchPosition - startPosition).Normalized();
        SetCurrentDirection(direction);
        trajectory = {startPosition, startPosition + direction * rendererMagnitude};
        GraphicsUtility::SetVertices(*shotRenderer, {startPosition + direction * renderOffset, trajectory[1]});
    }
    if (scopeObject) scopeObject->Owner().SetPosition(touchPosition);
}

void ShooterLineAimingDrawer::ClearDraw(bool isImmediately) {
    ShooterAimingDrawer::ClearDraw(isImmediately);
    if (shotRenderer) shotRenderer->Clear();
    if (scopeObject) scopeObject->Owner().SetActive(false);
}

void ShooterLineAimingDrawer::SetReloadVisualEnabled(bool value) {
    ShooterAimingDrawer::SetReloadVisualEnabled(value);
    if (shotRenderer) shotRenderer->SetColors(value ? GraphicsUtility::GetAlphaGradient() : shotRendererGradient);
    if (scopeObject) scopeObject->SetTint(value ? Engine::Color(0, 0, 0, 0) : scopeObjectColor);
}

void ShooterLineAimingDrawer::Deinitialize() {
    ShooterAimingDrawer::Deinitialize();
    if (shotRenderer) shotRenderer->Owner().Destroy();
    if (scopeObject) scopeObject->Owner().Destroy();
}

void ShooterFxAimingDrawer::Initialize(Engine::Node* levelTransform, WeaponType type) {
    shotRenderer = Content::Management().CreateGravyShotLineRenderer(levelTransform);
    if (shotRenderer) shotRenderer->Initialize(WeaponSkinType::None);
    ShooterAimingDrawer::Initialize(levelTransform, type);
    listening.To(GravitygunWeapon::OnShouldThrowObject, this,
                 &ShooterFxAimingDrawer::GravitygunWeapon_OnShouldThrowObject);
    listening.To(GravitygunWeapon::OnShouldPullObject, this,
                 &ShooterFxAimingDrawer::GravitygunWeapon_OnShouldPullObject);
}

void ShooterFxAimingDrawer::StartDrawing(Engine::Vector2 touchPosition) {
    ShooterAimingDrawer::StartDrawing(touchPosition);
    isBeamPlaying = false;  // it is not known yet where it leads
}

void ShooterFxAimingDrawer::DrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition) {
    static const uint32_t raycastMask = ~Engine::Layers::Mask({"Shooter"});
    ShooterAimingDrawer::DrawShotDirection(startPosition, touchPosition);
    const Engine::Vector2 direction = (touchPosition - startPosition).Normalized();
    SetCurrentDirection(direction);
    const Engine::CastHit hit =
        Engine::Physics::RayCast(startPosition, direction, Engine::Physics::Unlimited, raycastMask);
    const float distance = hit.collider ? hit.distance : rendererMagnitude;
    trajectory = {startPosition, startPosition + direction * distance};
    if (!shotRenderer) return;
    shotRenderer->RecalculateDistance(distance);
    Engine::Node& beam = shotRenderer->Owner();
    beam.SetPosition(startPosition);
    const Engine::Vector3 euler = beam.Euler();
    beam.SetEuler({euler.x, euler.y, Engine::AngleOf(direction)});
    if (!std::exchange(isBeamPlaying, true)) shotRenderer->Play();
}

void ShooterFxAimingDrawer::ClearDraw(bool isImmediately) {
    ShooterAimingDrawer::ClearDraw(isImmediately);
    if (shotRenderer) shotRenderer->StopDrawing();
}

void ShooterFxAimingDrawer::Deinitialize() {
    ShooterAimingDrawer::Deinitialize();
    if (!shotRenderer) return;
    shotRenderer->Deinitialize();
    shotRenderer->Owner().Destroy();
}

}  // namespace Trazzle
