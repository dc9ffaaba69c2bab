#include "levels/modes/EnemyBonusDropComponent.h"

#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "levels/modes/LevelBonusController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void EnemyBonusDropComponent::Enable() {
    isDropped = false;
    listening.To(levelTarget->OnHitted, this, &EnemyBonusDropComponent::LevelTarget_OnHitted);
}

// Every hit draws, also one that cannot win any more.
void EnemyBonusDropComponent::LevelTarget_OnHitted(LevelTarget* hitTarget) {
    const EnemyBonusType type = Controllers().Bonus().RandomBonus();
    if (type == EnemyBonusType::Dummy || isDropped) return;
    SoundManager::Instance()->PlaySound(AudioKeys::Ingame::LOOT_PICKUP);
    OnBonusDrop.Raise({type, hitTarget->Ragdoll2D()->Position()});
    isDropped = true;
}

}  // namespace Trazzle
