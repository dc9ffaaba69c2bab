#pragma once

#include "levels/modes/BonusView.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Lets a target drop something when it is hit, at most once in a play.
class EnemyBonusDropComponent final : public LevelTargetComponent {
public:
    struct DropInfo {
        EnemyBonusType type = EnemyBonusType::None;
        Engine::Vector3 position;
    };
    static inline Engine::Event<const DropInfo&> OnBonusDrop;

    void Enable() override;

private:
    void LevelTarget_OnHitted(LevelTarget* hitTarget);

    bool isDropped = false;
};

}  // namespace Trazzle
