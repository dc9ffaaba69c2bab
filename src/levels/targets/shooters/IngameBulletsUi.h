#pragma once

#include <vector>

#include "engine/base/Listening.h"
#include "engine/ui/UiImage.h"
#include "game/ManagerInterfaces.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

enum class WeaponType;

// The row of icons that shows how many shots are left.
struct IngameBulletsUi {
    // The look of the icons for one weapon.
    struct Data {
        WeaponType weaponType{};
        Engine::Ref<Engine::Sprite> enabledSprite;
        Engine::Ref<Engine::Sprite> disabledSprite;
        Engine::Color disabledColor;

        void Fields(Engine::FieldVisitor& visit);
    };
    class Counter;
};

// One of them.
class BulletUi final : public Engine::Tracked {
public:
    void Initialize();
    void Deinitialize() { Engine::Tweens::Kill(this); }
    // Loaded or spent.
    void ChangeState(bool isEnabled);
    void CompleteAnimation() { Engine::Tweens::Complete(this); }
    // It is not there at all.
    void Disable() { parentSceneNode->SetActive(false); }
    void InitializeVisual(const IngameBulletsUi::Data& data);
    void InitializeAnimation(const VectorAnimation& scaleIn, const VectorAnimation& scaleOut);
    Engine::Vector3 Position() const { return parentSceneNode->Position(); }

    void Fields(Engine::FieldVisitor& visit);

private:
    Engine::Ref<Engine::UiImage> enabled;
    Engine::Ref<Engine::UiImage> disabled;
    Engine::Ref<Engine::Node> parentSceneNode;
    VectorAnimation scaleInAnimation;
    VectorAnimation scaleOutAnimation;
};

// Follows the weapon.
class IngameBulletsUi::Counter final : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    // From the last shot to the first.
    explicit Counter(std::vector<BulletUi> bullets);

    void InitializeAnimation(const VectorAnimation& scaleIn, const VectorAnimation& scaleOut);
    void InitializeVisual(const Data& data);
    void Initialize() override;
    void Deinitialize() override;

private:
    void Weapon_OnProjectilesCountChange(int changedCount, int delta);
    void StageController_OnFinishChangeStage();
    void Refill();

    std::vector<BulletUi> bullets;
};

}  // namespace Trazzle
