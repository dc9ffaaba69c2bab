#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "game/types/SkinTypes.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

// Worn, or only owned.
enum class ChoosableCardState { None = 0, Active = 1, Inactive = 2 };
ENUM_NAMES(ChoosableCardState, None, Active, Inactive)

struct ChoosableCardVisualStateData {
    ChoosableCardState state = ChoosableCardState::None;
    Engine::Ref<Engine::Node> mainRoot;    // shown only in this state
    Engine::Ref<Engine::Node> commonRoot;  // inside it, shown when the state comes

    void Fields(Engine::FieldVisitor& visit) { FIELDS(state, mainRoot, commonRoot); }
};

// The ground of a card tells how rare the look on it is.
template <class T>
struct CardGround {
    Engine::Ref<Engine::Sprite> sprite;
    std::vector<T> looks;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(sprite, looks); }
};

// A look that the player owns. A tap puts it on.
template <class T>
class ChoosableCard : public Engine::Component {
public:
    using SkinType = T;

    void Initialize() { listening.To(chooseButton->OnClick, this, &ChoosableCard::ChooseButton_OnClick); }
    void Deinitialize() { listening.End(); }

    virtual bool IsActive() const = 0;
    virtual void SetupType(T type);
    T CurrentType() const { return currentType; }
    ChoosableCardState CurrentState() const { return currentState; }

    void RefreshView() { OnChangeCardState(IsActive() ? ChoosableCardState::Active : ChoosableCardState::Inactive); }
    // Each picture fills the frame it lies in, whatever its own size.
    void RefreshIcons();
    void PlayShowAnimation();
    // At once, so that it is never seen before it is shown.
    void PlayDisabledAnimation();

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(icons, chooseButton, visualStatesData, cardAnimator, grounds);
    }

protected:
    virtual void OnChangeCardState(ChoosableCardState state);
    virtual void OnChooseCard() = 0;
    virtual Engine::Sprite* GetIconSprite(T type) const = 0;

private:
    void ChooseButton_OnClick() { OnChooseCard(); }
    void RefreshGround();

    std::vector<Engine::Ref<Engine::UiImage>> icons;
    Engine::Ref<Engine::Button> chooseButton;
    std::vector<ChoosableCardVisualStateData> visualStatesData;
    Engine::Ref<Engine::Animator> cardAnimator;
    std::vector<CardGround<T>> grounds;  // the first one is that of all other looks
    T currentType{};
    ChoosableCardState currentState = ChoosableCardState::None;
};

class ShooterSkinCard final : public ChoosableCard<ShooterSkinType> {
public:
    bool IsActive() const override;

private:
    void OnChooseCard() override;
    Engine::Sprite* GetIconSprite(ShooterSkinType type) const override;
};

class WeaponSkinCard final : public ChoosableCard<WeaponSkinType> {
public:
    void SetupWeaponType(WeaponType value) { weaponType = value; }
    bool IsActive() const override;

private:
    void OnChooseCard() override;
    Engine::Sprite* GetIconSprite(WeaponSkinType type) const override;

    WeaponType weaponType = WeaponType::None;
};

class PetSkinCard final : public ChoosableCard<PetSkinType> {
public:
    bool IsActive() const override;

private:
    void OnChooseCard() override;
    Engine::Sprite* GetIconSprite(PetSkinType type) const override;
};

}  // namespace Trazzle
