#pragma once

#include "engine/render/SpriteRenderer.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

class EnemyBossBase;
class LevelTarget;

// Floats above a boss and loses an equal share with every stage.
class BossHealthBar final : public Engine::Component {
public:
    // Hidden until the boss has arrived for the first time.
    void Initialize(EnemyBossBase* boss);
    void Deinitialize();

    // Beside the bar, whose shots hurt him now: nothing without a picture.
    void SetMark(Engine::Sprite* picture);
    void SetRenderersAlpha(float alpha);
    void PlayOnHitAnimation(float endFillValue, const Engine::Action<>& callback = nullptr);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnLateUpdate() override;

private:
    void EnemyBoss_OnAppeared();
    void EnemyBoss_OnDefeated(LevelTarget*);
    void StageLevelTargetComponent_OnShouldChangeStage(int stage, LevelTarget*);
    void SetFill(float value);

    Engine::Ref<Engine::Node> barFillMask;  // as wide as the bar is full
    FactorAnimation healthBarAnimation;
    std::vector<Engine::Ref<Engine::SpriteRenderer>> renderers;
    Engine::Ref<Engine::SpriteRenderer> mark;  // one of them
    FactorAnimation healthBarFadeAnimation;
    FactorAnimation healthBarAppearAnimation;

    Engine::Ref<EnemyBossBase> enemyBoss;
};

}  // namespace Trazzle
