#include "levels/targets/shooters/IngameBulletsUi.h"

#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/weapons/Weapon.h"

namespace Trazzle {

void IngameBulletsUi::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(weaponType, enabledSprite, disabledSprite, disabledColor);
}

// One icon

void BulletUi::Fields(Engine::FieldVisitor& visit) { FIELDS(enabled, disabled, parentSceneNode); }

void BulletUi::Initialize() {
    parentSceneNode->SetActive(true);
    ChangeState(true);
}

void BulletUi::ChangeState(bool isEnabled) {
    disabled->Owner().SetActive(!isEnabled);
    CompleteAnimation();
    if (isEnabled) enabled->Owner().SetLocalScale({0, 0, 0});
    (isEnabled ? scaleInAnimation : scaleOutAnimation).Play({&enabled->Owner(), &Engine::Node::SetLocalScale}, this);
}

void BulletUi::InitializeVisual(const IngameBulletsUi::Data& data) {
    enabled->SetPicture(data.enabledSprite.Get());
    enabled->SetNativeSize();
    disabled->SetPicture(data.disabledSprite.Get());
    disabled->SetNativeSize();
    disabled->SetTint(data.disabledColor);
}

void BulletUi::InitializeAnimation(const VectorAnimation& scaleIn, const VectorAnimation& scaleOut) {
    scaleInAnimation = scaleIn;
    scaleOutAnimation = scaleOut;
}

// All of them

IngameBulletsUi::Counter::Counter(std::vector<BulletUi> bullets) : bullets(std::move(bullets)) {}

void IngameBulletsUi::Counter::InitializeAnimation(const VectorAnimation& scaleIn, const VectorAnimation& scaleOut) {
    for (BulletUi& bullet : bullets) bullet.InitializeAnimation(scaleIn, scaleOut);
}

void IngameBulletsUi::Counter::InitializeVisual(const Data& data) {
    for (BulletUi& bullet : bullets) bullet.InitializeVisual(data);
}

void IngameBulletsUi::Counter::Initialize() {
    Refill();
    listening.To(Weapon::OnProjectilesCountChange, this, &Counter::Weapon_OnProjectilesCountChange);
    listening.To(LevelStages::OnFinishChangeStage, this, &Counter::StageController_OnFinishChangeStage);
}

void IngameBulletsUi::Counter::Deinitialize() {
    StopListening();
    for (BulletUi& bullet : bullets) bullet.Deinitialize();
}

void IngameBulletsUi::Counter::Refill() {
    for (BulletUi& bullet : bullets) bullet.Initialize();
    const int count = Context()->ProjectilesCount();
    Weapon_OnProjectilesCountChange(count, count);
}

void IngameBulletsUi::Counter::Weapon_OnProjectilesCountChange(int changedCount, int delta) {
    for (BulletUi& bullet : bullets) bullet.CompleteAnimation();
    if (delta > 0) {
        for (size_t i = 0; i < bullets.size(); ++i)
            static_cast<int>(i) < delta ? bullets[i].Initialize() : bullets[i].Disable();
    } else if (delta < 0 && changedCount >= 0 && static_cast<size_t>(changedCount) < bullets.size()) {
        bullets[static_cast<size_t>(changedCount)].ChangeState(false);
    }
}

void IngameBulletsUi::Counter::StageController_OnFinishChangeStage() {
    for (BulletUi& bullet : bullets) bullet.Deinitialize();
    Refill();
}

}  // namespace Trazzle
