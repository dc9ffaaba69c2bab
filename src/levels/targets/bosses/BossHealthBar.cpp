/*
 * Shows a boss's remaining stages as a bar whose fill mask is scaled along x. Initialize makes it
 * full and invisible, the first appearance fades it in, stage changes shrink it, and the defeat
 * empties it and then fades it out. The tweens run with this component as their id, so completing
 * or killing by that id reaches whichever is running.
 */
#include "levels/targets/bosses/BossHealthBar.h"

#include "levels/progress/LevelStages.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<BossHealthBar> bossHealthBar("BossHealthBar");

void BossHealthBar::Initialize(EnemyBossBase* boss) {
    if (barFillMask) barFillMask->SetLocalScale({1, 1, 1});
    SetRenderersAlpha(0);
    enemyBoss = boss;
    // The event belongs to the class and the handler ignores the target it names, so any stage
    // change moves the bar.
    listening.To(StageLevelTargetComponent::OnShouldChangeStage, this,
                 &BossHealthBar::StageLevelTargetComponent_OnShouldChangeStage);
    listening.To(boss->OnAppeared, this, &BossHealthBar::EnemyBoss_OnAppeared);
    listening.To(boss->OnDefeated, this, &BossHealthBar::EnemyBoss_OnDefeated);
}

void BossHealthBar::Deinitialize() {
    Engine::Tweens::Complete(this);
    Engine::Tweens::Kill(this);  // what the completed ones have started
    listening.End();
}

void BossHealthBar::EnemyBoss_OnAppeared() {
    // The boss appears again in later stages; without this the bar would fade in anew each time.
    listening.NoMoreTo(enemyBoss->OnAppeared);
    healthBarAppearAnimation.Play({this, &BossHealthBar::SetRenderersAlpha}, this);
}

void BossHealthBar::StageLevelTargetComponent_OnShouldChangeStage(int stage, LevelTarget*) {
    // With 4 stages, entering stage 1 leaves 1 - 1/4 = 0.75 and stage 3 leaves 0.25. The casts
    // keep the division from being cut to whole numbers.
    PlayOnHitAnimation(1 - static_cast<float>(stage) / static_cast<float>(LevelStages::StagesCount()));
}

void BossHealthBar::EnemyBoss_OnDefeated(LevelTarget*) {
    const auto fade = [this] { healthBarFadeAnimation.Play({this, &BossHealthBar::SetRenderersAlpha}, this); };
    // The fade is handed over as a callback, so the bar is seen to run empty before it vanishes.
    PlayOnHitAnimation(0, {this, fade});
}

void BossHealthBar::PlayOnHitAnimation(float endFillValue, const Engine::Action<>& callback) {
    // A fill still running jumps to its end first, so the start read below is a settled value.
    // Without a mask the method ends here and the callback is not called.
    Engine::Tweens::Complete(this);
    if (!barFillMask) return;
    const float start = barFillMask->LocalScale().x;
    // From 0.75 to 0.5, a factor of 0.5 gives 0.75 - 0.25 * 0.5 = 0.625.
    const auto fill = [=, this](float factor) { SetFill(start + (endFillValue - start) * factor); };
    const auto finish = [=, this] {
        SetFill(endFillValue);
        callback();
    };
    healthBarAnimation.Play({this, fill}, this, {this, finish});
}

// It empties to the same side whichever way the boss looks. The mark stands at the end that is nearer to the middle of
// the picture, where narrow windows show it, too.
void BossHealthBar::OnLateUpdate() {
    constexpr float left = -26, right = 22;
    Owner().SetRotation({});
    // A boss right of the middle gets the mark at -26; at 0 or left of it, the mark goes to 22.
    if (mark) mark->Owner().SetLocalPosition({Owner().Position().x > 0 ? left : right, 0, 0});
}

void BossHealthBar::SetMark(Engine::Sprite* picture) {
    if (mark) mark->SetPicture(picture);
}

void BossHealthBar::SetFill(float value) {
    const Engine::Vector3 scale = barFillMask->LocalScale();
    barFillMask->SetLocalScale({value, scale.y, scale.z});
}

void BossHealthBar::SetRenderersAlpha(float alpha) {
    for (const auto& renderer : renderers) {
        if (renderer) renderer->SetAlpha(alpha);
    }
}

void BossHealthBar::Fields(Engine::FieldVisitor& visit) {
    FIELDS(barFillMask, healthBarAnimation, renderers, mark, healthBarFadeAnimation, healthBarAppearAnimation);
}

}  // namespace Trazzle
