#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "meta/rewards/UiHudTop.h"
#include "meta/skins/DressingRoom.h"
#include "meta/skins/SkinScroll.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/tweens/CameraOffsetSettings.h"
#include "presentation/ui/AnimationEventsListener.h"

namespace Trazzle {

// The wardrobe: what the player owns, what he wears, and a new look for a video.
class UiSkinScreen : public AnimatorScreen {
public:
    using Behaviours = Engine::OrderedMap<SkinScreenState, std::shared_ptr<UISkinScrollBehaviour>>;

    void OnInitialize() override;
    void Deinitialize() override;
    using AnimatorScreen::Hide;
    using AnimatorScreen::Show;
    void Show() override;
    void Hide() override;
    void InitializeButtons() override;

    // Nothing for a tab that this screen lacks.
    UISkinScrollBehaviour* CurrentScrollBehaviour() const;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual SkinScreenState InitialScrollState() const = 0;
    virtual Behaviours InitialBehaviours() const = 0;

    // Switches the current tab on and the others off.
    void RefreshBehaviour();
    std::string GetShowTabTriggerKey(SkinScreenState from, SkinScreenState to) const;

    Behaviours behaviours;
    SkinScreenState scrollState = SkinScreenState::Shooter;

private:
    void MenuButton_OnClicked();
    void SettingsButton_OnClick();
    void OnReceiveReward(const RewardRef& reward);

    Ui::UiHudTopSelector uiHudTopSelector;
    std::vector<Engine::Ref<Engine::Button>> settingsButtons;
    Engine::Ref<Engine::UiText> currentLevelText;
    std::vector<Engine::Ref<Engine::Button>> menuButtons;
    Ui::CameraOffsetSettings cameraOffsetSettings;
    Engine::Ref<DressingRoom> dressingRoom;
    Engine::Listening rewards;
};

// One kind of looks only.
template <Trazzle::ScreenType screenType, SkinScreenState state, class Scroll>
class UiSingleSkinScreen final : public UiSkinScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return screenType; }
    void Fields(Engine::FieldVisitor& visit) override {
        UiSkinScreen::Fields(visit);
        FIELDS(skinScrollData);
    }

private:
    SkinScreenState InitialScrollState() const override { return state; }
    Behaviours InitialBehaviours() const override {
        Behaviours created;
        created.Set(state, std::make_shared<Scroll>(skinScrollData));
        return created;
    }

    UiSkinScrollData skinScrollData;
};
using UiShooterSkinScreen =
    UiSingleSkinScreen<ScreenType::ShooterSkinScreen, SkinScreenState::Shooter, ShooterSkinScroll>;
using UiWeaponSkinScreen = UiSingleSkinScreen<ScreenType::WeaponSkinScreen, SkinScreenState::Weapon, WeaponSkinScroll>;
using UiPetSkinScreen = UiSingleSkinScreen<ScreenType::PetSkinScreen, SkinScreenState::Pet, PetSkinScroll>;

// All three kinds, each behind its tab.
class UiOutfitsSkinScreen final : public UiSkinScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::OutfitsSkinScreen; }

    using UiSkinScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    SkinScreenState InitialScrollState() const override { return SkinScreenState::Shooter; }
    Behaviours InitialBehaviours() const override;

    // The new tab fills when its animation says so.
    void ShowTab(SkinScreenState state);
    void ShooterTabButton_OnClick() { ShowTab(SkinScreenState::Shooter); }
    void WeaponTabButton_OnClick() { ShowTab(SkinScreenState::Weapon); }
    void PetTabButton_OnClick() { ShowTab(SkinScreenState::Pet); }

    UiSkinScrollData shooterSkinScrollData;
    UiSkinScrollData weaponSkinScrollData;
    UiSkinScrollData petSkinScrollData;
    Engine::Ref<Engine::Button> shooterTabButton;
    Engine::Ref<Engine::Button> weapontTabButton;
    Engine::Ref<Engine::Button> petTabButton;
    Engine::Ref<Engine::Animator> tabButtonsAnimator;
    Engine::Ref<AnimationEventsListener> animationEventsListener;
};

}  // namespace Trazzle
