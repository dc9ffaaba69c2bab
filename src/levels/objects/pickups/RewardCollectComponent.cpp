#include "levels/objects/pickups/RewardCollectComponent.h"

#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const PhysicalComponentClass<RewardCollectComponent> rewardCollect("RewardCollectComponent");
static const PhysicalComponentClass<RewardCollectVisualComponent> rewardVisual("RewardCollectVisualComponent");

void RewardCollectComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                        PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    bonusData = sourceObject->CurrentData()->bonusData;
    isComponentEnabled = bonusData.currencyType != CurrencyType::None && bonusData.currencyAmount > 0;
}

void RewardCollectComponent::Enable() {
    if (!isComponentEnabled) return;
    listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                 &RewardCollectComponent::CollisionNotifier_OnCustomTriggerEnter2D);
    sourceLevelObject->MainCollider2D()->SetTrigger(true);
    isRewardDropped = false;
}

void RewardCollectComponent::Disable() {
    if (!isComponentEnabled) return;
    sourceLevelObject->MainCollider2D()->SetTrigger(false);
}

void RewardCollectComponent::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    if (!isRewardDropped && collidable && collidable->Projectile()) DropReward();
}

// The currency of an event that is not to be had becomes one that is.
void RewardCollectComponent::DropReward() {
    isRewardDropped = true;
    CurrencyType type = bonusData.currencyType;
    float amount = bonusData.currencyAmount;
    if (CurrencyTypeExtensions::IsMansionCurrency(type) && !CurrencyTypeExtensions::IsMansionAvailableForShow(type)) {
        type = CurrencyType::Simple;
        amount *= 10;
    } else if (CurrencyTypeExtensions::IsMonopolyCurrency(type) &&
               !CurrencyTypeExtensions::IsMonopolyAvailableForShowOnLevel(type)) {
        type = CurrencyType::Premium;
    }
    Currencies().AddCurrency(type, amount);
    OnRewardDropped.Raise(sourceLevelObject, type, amount);
}

void RewardCollectVisualComponent::Enable() {
    listening.To(RewardCollectComponent::OnRewardDropped, this,
                 &RewardCollectVisualComponent::RewardCollectComponent_OnRewardDropped);
}

void RewardCollectVisualComponent::RewardCollectComponent_OnRewardDropped(PhysicalLevelObject* from, CurrencyType type,
                                                                          float) {
    if (from != sourceLevelObject) return;
    const Engine::Node& place = from->Owner();
    EffectManager::Instance()->PlaySystemOnce(IngameData::Settings().bonusLevelSettings->FindDestroyFx(type),
                                              place.Position(), place.Rotation());
    SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomCoinClaimKey());
}

}  // namespace Trazzle
