#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"

namespace Trazzle {

// The kinds of looks, each with a tab of its own.
enum class SkinScreenState { Shooter = 0, Weapon = 1, Pet = 2 };
ENUM_NAMES(SkinScreenState, Shooter, Weapon, Pet)

// The player before his mirror. He changes behind the curtain, and shows off what he has put on.
class DressingRoom final : public Engine::Component {
public:
    void OnEnabled() override;
    // The animation calls it while nobody sees him.
    void Dress();
    // The plate tells what he wears of that kind.
    void SetNamedKind(SkinScreenState value);

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(figure, reflection, pet, animator, namePlate, nameText);
    }

private:
    void Change();
    void DressFigure(Engine::SkeletonGraphic& dressed, bool isShowingOff);
    void DressPet();
    std::string NamedLook() const;
    void ShowName();

    Engine::Ref<Engine::SkeletonGraphic> figure;
    Engine::Ref<Engine::SkeletonGraphic> reflection;
    Engine::Ref<Engine::SkeletonGraphic> pet;
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::Node> namePlate;
    Engine::Ref<Engine::UiText> nameText;
    SkinScreenState namedKind = SkinScreenState::Shooter;
    bool isShowingOff = false;
};

}  // namespace Trazzle
