#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

enum class EnemyBonusType {
    None = 0,
    Dummy = 1,  // no bonus
    Time = 2,
    SoftCurrency = 3,
    HardCurrency = 4,
    MansionHammer = 5,
    MansionKey_Legacy = 6
};
ENUM_NAMES(EnemyBonusType, None, Dummy, Time, SoftCurrency, HardCurrency, MansionHammer, MansionKey_Legacy)

// A bonus that an enemy has dropped.
// PROVISIONAL: it knows its kind only.
class BonusView final : public Engine::Component {
public:
    void Initialize(EnemyBonusType type) { bonusType = type; }
    EnemyBonusType BonusType() const { return bonusType; }

private:
    EnemyBonusType bonusType = EnemyBonusType::None;
};

}  // namespace Trazzle
