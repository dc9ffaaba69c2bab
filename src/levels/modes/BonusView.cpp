#include "levels/modes/BonusView.h"

#include "engine/animation/Tweens.h"
#include "game/IngameData.h"
#include "levels/modes/LevelBirdHuntSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<BonusView> bonusView("BonusView");

void BonusView::Initialize(EnemyBonusType type) {
    const LevelBirdHuntSettings& settings = *IngameData::Settings().levelBirdHuntSettings;
    bonusType = type;

    const LevelBirdHuntSettings::BonusPhysicProperties& physics = settings.bonusPhysicProperties;
    body->SetMaterial({.friction = physics.friction, .bounciness = physics.bounce});
    body->SetMass(physics.mass);
    body->SetGravityScale(physics.gravityScale);
    body->SetConstraints(Engine::BodyConstraints::FreezeRotation);
    body->SetVelocity({});  // of its last fall

    iconSpriteRenderer->SetPicture(settings.GetBonusSprite(type));
    iconSpriteRenderer->SetAlpha(1);
    Engine::Tweens::Fade(*iconSpriteRenderer, 0, settings.bonusDisappearance.duration)
        .Delay(settings.bonusDisappearance.delay)
        .Id(this)
        .OnComplete(this, [this] { OnHide.Raise(this); });
}

void BonusView::Deinitialize() { Engine::Tweens::Kill(this); }

void BonusView::Fields(Engine::FieldVisitor& visit) { FIELDS(iconSpriteRenderer, body); }

}  // namespace Trazzle
