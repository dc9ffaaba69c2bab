#pragma once

#include "engine/physics/Rigidbody.h"
#include "engine/render/SpriteRenderer.h"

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

// A bonus that an enemy has dropped: it falls, bounces, and fades. The player has it already.
class BonusView final : public Engine::Component {
public:
    Engine::Event<BonusView*> OnHide;  // it has faded

    void Initialize(EnemyBonusType type);
    void Deinitialize();
    EnemyBonusType BonusType() const { return bonusType; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SpriteRenderer> iconSpriteRenderer;
    Engine::Ref<Engine::Rigidbody> body;
    EnemyBonusType bonusType = EnemyBonusType::None;
};

}  // namespace Trazzle
