#include "levels/controllers/HitMotion.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "game/GameManager.h"
#include "game/ILevelControllerService.h"
#include "game/Settings.h"
#include "game/Shortcuts.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/targets/LevelTargetController.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Engine::Vector2;

namespace {

// With time at a full stop the animators would lose their triggers.
constexpr float stoppedTime = 0.02f;

bool IsTimeFree() { return GameManager::TimeScale() == 1; }

// Also of what has hardly moved.
Vector2 Direction(Vector2 way) { return way.SquaredLength() > 0 ? way.Normalized() : Vector2(0, -1); }

// What is in the way of a heavy thing gets flat, never slanted.
Vector2 Upright(Vector2 way) {
    return std::abs(way.x) > std::abs(way.y) ? Vector2(way.x > 0 ? 1 : -1, 0) : Vector2(0, way.y > 0 ? 1 : -1);
}

// From the full squash at 0 to the own shape at 1, with one swing beyond.
float Swing(float progress) { return (1 - progress) * std::cos(1.5f * Engine::Pi * progress); }

// Scales along one direction and across it, and leaves a point where it is.
Engine::Matrix Press(Vector2 way, float length, float width, Vector2 fixed) {
    const Vector2 side(-way.y, way.x);
    Engine::Matrix press;
    press.right = Engine::Vector3(way * (length * way.x) + side * (width * side.x));
    press.up = Engine::Vector3(way * (length * way.y) + side * (width * side.y));
    press.origin = Engine::Vector3(fixed - press.Point(fixed));
    return press;
}

}  // namespace

void HitMotion::Initialize() {
    listening.To(HitEvents::OnBlow, this, &HitMotion::HitEvents_OnBlow);
    listening.To(HitEvents::OnThump, this, &HitMotion::HitEvents_OnThump);
    using Gun = ProjectilePullThrowComponent;
    listening.To(Gun::OnObjectPull, this, [this](LevelObject* object, Engine::Rigidbody*) { pulled = object; });
    listening.To(Gun::OnObjectReleased, this, [this](LevelObject*) { pulled = nullptr; });
}

void HitMotion::Deinitialize() {
    End();
    StopListening();
}

void HitMotion::End() {
    LetTimeGoOn();
    for (Victim& victim : victims) ShowOwnColor(victim);
    victims.clear();
    listening.NoMoreTo(Engine::FrameLoop::At(Engine::Phase::Layout));
}

void HitMotion::HitEvents_OnBlow(LevelTarget& target, Vector2 place, Vector2 way, BlowKind kind) {
    const HitMotionSettings& settings = Settings<HitMotionSettings>();
    const HitMotionSettings::Blow* blow = settings.blows.Find(kind);
    if (!blow) return;
    const bool isFriend = LevelTargetTypeExtension::IsFriendly(target.Type());
    const bool isWon = Controllers().Target().IsAllEnemiesHitted();
    if (isFriend && isWon) return;  // whom something falls upon after the win is not lost
    way = Direction(way);
    const bool isLast = isFriend || isWon;
    const HitMotionSettings::Force& force = isLast ? blow->last : blow->usual;
    EffectManager& effects = *EffectManager::Instance();
    effects.PlaySystemOnce(blow->effect, place + way * blow->depth,
                           Engine::Quaternion::Euler({0, 0, Engine::AngleOf(way)}));
    const Engine::Color* color = isFriend ? &settings.friendlyPuffColor : settings.puffColors.Find(target.ColorType());
    if (const EffectLoan puff = effects.PlaySystemOnce(settings.puff, place); puff && color) puff->SetColor(*color);
    IngameCamera::Instance()->Shake(force.shake, false);
    if (target.IsBoss()) return;  // he has his own slow motion, and wears his colour
    Strike(target, blow->squash, way, kind);
    StopTime(force.stop);
}

void HitMotion::Strike(LevelTarget& target, const HitMotionSettings::Squash& squash, Vector2 way, BlowKind kind) {
    const HitMotionSettings& settings = Settings<HitMotionSettings>();
    Engine::Renderer* renderer = target.Renderer();
    if (!renderer) return;
    const Engine::Rect body = renderer->Bounds();
    Vector2 support{body.Center().x, body.y};
    if (kind != BlowKind::Shot) {
        way = Upright(way);
        if (way.x != 0) support.x = way.x > 0 ? body.Max().x : body.x;
        if (way.y > 0) support.y = body.Max().y;
        if (way.y < 0) EffectManager::Instance()->PlaySystemOnce(settings.landing, support);
    }
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    victims.push_back({&target, renderer->SharedMaterial(), squash, way, support, ragdoll ? ragdoll->Position().x : 0});
    renderer->SetSharedMaterial(settings.flash.Get());
    listening.To(Engine::FrameLoop::At(Engine::Phase::Layout), this, &HitMotion::Advance);
}

void HitMotion::HitEvents_OnThump(const LevelObject& object, Vector2 place, float weight) {
    const HitMotionSettings& settings = Settings<HitMotionSettings>();
    IngameCamera& camera = *IngameCamera::Instance();
    if (&object == pulled.Get()) return;  // it is only pressed against the ground
    if (Engine::Clock::Time() < nextThump || !camera.Camera()->View().Contains(place)) return;
    nextThump = Engine::Clock::Time() + settings.thumpPause;
    const bool isHeavy = weight > settings.heavyThump;
    EffectManager::Instance()->PlaySystemOnce(isHeavy ? settings.heavyLanding : settings.landing, place);
    if (!isHeavy) return;
    CameraShakeSettings::Shake shake = settings.thump;
    shake.strength = std::min(shake.strength * weight, settings.strongestThump);
    camera.Shake(shake, false);
}

void HitMotion::StopTime(float seconds) {
    if (stopLeft <= 0 && !IsTimeFree()) return;
    stopLeft = std::max(stopLeft, seconds);
    GameManager::SetTimeScale(stoppedTime);
    listening.To(Engine::FrameLoop::At(Engine::Phase::Layout), this, &HitMotion::Advance);
}

void HitMotion::LetTimeGoOn() {
    if (std::exchange(stopLeft, 0.0f) > 0) GameManager::SetTimeScale(1);
}

// The first frame shows the blow itself, however long it is.
void HitMotion::Advance(float) {
    const HitMotionSettings& settings = Settings<HitMotionSettings>();
    const float seconds = Engine::Clock::UnscaledDeltaTime();
    for (Victim& victim : victims) {
        if (victim.age >= settings.flashDuration) ShowOwnColor(victim);
        Show(victim);
        victim.age += seconds;
    }
    std::erase_if(victims, [](const Victim& victim) { return victim.age > victim.squash.hold + victim.squash.swing; });
    if (stopLeft > 0 && (stopLeft -= seconds) <= 0) GameManager::SetTimeScale(1);
    if (victims.empty() && stopLeft <= 0) listening.NoMoreTo(Engine::FrameLoop::At(Engine::Phase::Layout));
}

void HitMotion::Show(const Victim& victim) {
    Engine::Ragdoll* ragdoll = victim.target ? victim.target->Ragdoll2D() : nullptr;
    if (!ragdoll) return;
    const HitMotionSettings::Squash& squash = victim.squash;
    const float progress = squash.swing > 0 ? Engine::Clamp01((victim.age - squash.hold) / squash.swing) : 1;
    const float share = Swing(progress);
    const Vector2 fixed = victim.support + Vector2(ragdoll->Position().x - victim.middle, 0);
    ragdoll->Press(Press(victim.way, Engine::LerpUnclamped(1.0f, squash.length, share),
                         Engine::LerpUnclamped(1.0f, squash.width, share), fixed));
}

void HitMotion::ShowOwnColor(Victim& victim) {
    if (!std::exchange(victim.isWhite, false) || !victim.target) return;
    if (Engine::Renderer* renderer = victim.target->Renderer()) renderer->SetSharedMaterial(victim.worn.Get());
}

}  // namespace Trazzle
