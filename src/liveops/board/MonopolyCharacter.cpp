/*
 * Moves the player's figure over the board and plays its skeleton animations. A hop is one linear
 * tween from 0 to 1, whose value is turned into a place by the curves of the visual settings, and
 * into a height for the shadow and the wind. On arrival the figure is squashed, the emotion timer
 * starts again and the caller's callback runs. Initialize has to come before any hop, as it
 * supplies the settings and the timer.
 */
#include "liveops/board/MonopolyCharacter.h"

#include <cmath>

#include "engine/base/Random.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/looks/SkelanimUtility.h"
#include "liveops/board/MonopolyVisualSettings.h"

namespace Trazzle {

using Engine::RectTransform;
using Engine::Tweens;
using Engine::Vector3;

static const Engine::ComponentClass<MonopolyCharacter> component("MonopolyCharacter");

namespace {

// How it gives way when it lands.
const Vector3 squash{0.16f, -0.2f, 0};
constexpr float squashDuration = 0.22f;
constexpr float squashVibrato = 6;
constexpr float squashElasticity = 0.4f;
// At the top of a hop the shadow is left with 1 - 0.55 = 0.45 of its size.
constexpr float shrinkingInTheAir = 0.55f;  // of the shadow

}  // namespace

void MonopolyCharacter::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonGraphic, idleAnimation, jumpStartAnimation, jumpFinishAnimation, idleEmotionAnimations, shadow,
           wind);
}

void MonopolyCharacter::Initialize() {
    settings = IngameData::Settings().monopoly.visualSettings.Get();
    emotionAnimationTimer = std::make_unique<Timer>();
    emotionAnimationTimer->Start();
    SkelanimUtility::InitializeSkeletonAnimation(skeletonGraphic.Get(), true);
    listening.To(SceneActorLifecycle::OnUpdate, this, &MonopolyCharacter::SceneActorLifecycle_OnUpdate);
}

void MonopolyCharacter::Deinitialize() {
    // Updates end first, since their handler reads the timer.
    listening.End();
    if (emotionAnimationTimer) emotionAnimationTimer->Stop();
    Tweens::Kill(this);
}

// Hops

void MonopolyCharacter::MoveToPosition(Vector3 position, JumpDirection jumpDirection, const Engine::Action<>& callback,
                                       bool isImmediately) {
    // Completing the old hop also puts the figure at its goal, so the start read below is a
    // resting place and not a point in the air.
    Tweens::Complete(this);
    RectTransform& rect = RectTransform::Of(Owner());
    if (isImmediately) {
        rect.SetAnchoredPosition3D(position);
        ShowHeight(position, 0);
        return callback();
    }
    // Emotions play on the same track as the jumps, so one that came due in flight would replace
    // the jump. The arrival starts the timer again.
    emotionAnimationTimer->Stop();
    if (!moveAnimation) moveAnimation = settings->characterMoveAnimation;
    const Vector3 start = rect.AnchoredPosition3D();
    // Turns to the left or right only for a real sideways move; a difference of up to 1 keeps the
    // old facing.
    if (std::abs(position.x - start.x) > 1 && jumpDirection == JumpDirection::Horizontal)
        skeletonGraphic->Owner().SetLocalEuler({0, position.x < start.x ? 180.0f : 0.0f, 0});
    const auto hop = [this, start, position, jumpDirection](float part) {
        const float along = settings->FindCharacterCurveX(jumpDirection).Evaluate(part);
        const float rise = settings->FindCharacterCurveY(jumpDirection).Evaluate(part);
        // Along a row the curve is scaled by the distance of the start from zero: from y = -200 a
        // rise of 0.3 gives -200 + 200 * 0.3 = -140. The target's y plays no part there, so the
        // curve has to end at 0 to land level. Up or down, a rise of 1 is exactly the target's y.
        const float height = jumpDirection == JumpDirection::Horizontal ? std::abs(start.y) : position.y - start.y;
        const float x = Engine::LerpUnclamped(start.x, position.x, along);
        RectTransform::Of(Owner()).SetAnchoredPosition3D({x, start.y + height * rise, start.z});
        // The ground runs straight from start to goal while the height is a parabola: 0 at both
        // ends, 0.75 at a quarter, 1 in the middle.
        ShowHeight({x, Engine::Lerp(start.y, position.y, part), 0}, 4 * part * (1 - part));
    };
    const auto arrive = [this, callback] {
        Land();
        emotionAnimationTimer->Start();
        callback();
    };
    // Linear, because the curves already shape the motion.
    Tweens::Value(0.0f, 1.0f, moveAnimation->duration, {this, hop})
        .Ease(Engine::Ease::Linear)
        .Id(this)
        .OnComplete(Engine::Action<>(this, arrive));
}

void MonopolyCharacter::Land() {
    Engine::Node& figure = skeletonGraphic->Owner();
    // A punch still swinging is finished first, so that the new one starts from the scale at rest.
    // It has the figure as its id, apart from the hop's.
    Tweens::Complete(&figure);
    Tweens::PunchScale(figure, squash, squashDuration, squashVibrato, squashElasticity).Id(&figure);
}

void MonopolyCharacter::ShowHeight(Vector3 ground, float height) {
    if (wind) wind->SetAlpha(height);
    if (!shadow) return;
    const float size = 1 - shrinkingInTheAir * height;
    shadow->SetAnchoredPosition(ground.XY());
    shadow->Owner().SetLocalScale({size, size, 1});
}

// What it plays

void MonopolyCharacter::Play(const std::string& animation, bool isLooped, const Engine::Action<>& callback) {
    SkelanimUtility::SafeSetAnimation(*skeletonGraphic, animation, MainAnimationIndex, isLooped, callback);
}

void MonopolyCharacter::PlayFinishJumpAnimation() {
    Play(jumpFinishAnimation, false, {this, &MonopolyCharacter::PlayIdleAnimation});
}

void MonopolyCharacter::PlayIdleEmotionAnimation() {
    if (idleEmotionAnimations.empty()) return;
    const auto count = static_cast<int>(idleEmotionAnimations.size());
    const auto picked = static_cast<size_t>(Engine::Random::Shared().Range(0, count));
    SkelanimUtility::SafeSetAnimation(*skeletonGraphic, idleEmotionAnimations[picked], EmotionAnimationIndex, false);
}

void MonopolyCharacter::SceneActorLifecycle_OnUpdate(float) {
    // A rounded value of exactly 4 still waits.
    if (emotionAnimationTimer->RoundedValue() <= EmotionAnimationDelay) return;
    PlayIdleEmotionAnimation();
    emotionAnimationTimer->Reset();
}

}  // namespace Trazzle
