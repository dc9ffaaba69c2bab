#include "levels/objects/pickups/CoinComponents.h"

#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/pickups/CoinLevelObjectSettings.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void CoinCollectComponent::Enable() {
    listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                 &CoinCollectComponent::CollisionNotifier_OnCustomTriggerEnter2D);
}

void CoinCollectComponent::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    if (!collidable) return;
    ICoinCollector* collector = collidable->Projectile();
    if (LevelObject* object = collidable->AnyLevelObject()) collector = dynamic_cast<ICoinCollector*>(object);
    if (!collector) return;
    listening.End();
    OnShouldCollectCoin.Raise(levelObject, collector);
}

void CoinVisualComponent::Enable() {
    SwitchModel();
    listening.To(CoinCollectComponent::OnShouldCollectCoin, this,
                 &CoinVisualComponent::CoinCollectComponent_OnShouldCollectCoin);
    const float duration = IngameData::Settings().coinLevelObjectSettings->idleRotateDuration;
    const Engine::Vector3 angles = levelObject->Owner().LocalEuler();
    Engine::Tweens::Turn(levelObject->Owner(), {angles.x, angles.y + 360, angles.z}, duration)
        .Ease(Engine::Ease::Linear)
        .Loops(Engine::Endless, Engine::LoopType::Incremental)
        .Id(this);
}

void CoinVisualComponent::Disable() {
    Engine::Tweens::Kill(this);
    SaveRotation();
}

void CoinVisualComponent::SwitchModel() {
    const CoinLevelObjectSettings& settings = *IngameData::Settings().coinLevelObjectSettings;
    if (!mainRenderer) return;
    mainRenderer->SetBody(settings.FindMesh(levelObject->CurrencyType()));
    mainRenderer->SetSharedMaterial(settings.FindMaterial(levelObject->CurrencyType()));
}

void CoinVisualComponent::SaveRotation() {
    if (levelObject->CurrentData()) levelObject->CurrentData()->rotation = levelObject->Owner().Euler();
}

void CoinVisualComponent::CoinCollectComponent_OnShouldCollectCoin(CurrencyLevelObject* coin, ICoinCollector*) {
    if (coin != levelObject) return;
    const CoinLevelObjectSettings& settings = *IngameData::Settings().coinLevelObjectSettings;
    Engine::Node& node = coin->Owner();
    settings.scaleCollectAnimation.Play({&node, &Engine::Node::SetLocalScale}, this,
                                        {coin, &CurrencyLevelObject::FinishGame});
    EffectManager::Instance()->PlaySystemOnce(settings.fxKeyOnCollect, node.Position(), node.Rotation());
    SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomCoinClaimKey());
}

}  // namespace Trazzle
