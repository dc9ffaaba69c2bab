#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/skeleton/SkeletonGraphic.h"
#include "engine/ui/UiText.h"

namespace Trazzle {

enum class WeaponType;

// The player before his mirror. He changes behind the curtain, and shows off what he has put on.
class DressingRoom final : public Engine::Component {
public:
    void OnEnabled() override;
    // The animation calls it while nobody sees him.
    void Dress();

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(figure, reflection, pet, animator, namePlate, nameText);
    }

private:
    void Player_OnShooterSkinSetted();
    void Player_OnWeaponSkinSetted();
    void Player_OnPetSkinSetted();
    void Change(std::string look);

    void DressFigure(Engine::SkeletonGraphic& dressed, bool isShowingOff);
    void DressPet();
    void ShowName();

    Engine::Ref<Engine::SkeletonGraphic> figure;
    Engine::Ref<Engine::SkeletonGraphic> reflection;
    Engine::Ref<Engine::SkeletonGraphic> pet;
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::Node> namePlate;
    Engine::Ref<Engine::UiText> nameText;
    std::string shownLook;  // whose name stands on the plate
    bool isShowingOff = false;
};

}  // namespace Trazzle
