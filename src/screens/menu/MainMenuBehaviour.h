#pragma once

#include "engine/ui/Button.h"
#include "levels/order/GameMode.h"
#include "presentation/tweens/CommonAnimation.h"
#include "screens/core/ScreenInterfaces.h"
#include "services/abtest/AbTestData.h"
#include "services/abtest/CommonMechanicAvailability.h"

namespace Trazzle::Ui {

class UiMainMenuScreen;

// How far the camera stands above the scene behind a layout of the menu.
struct CameraOffsetSettings {
    float offsetY = 0;
    VectorAnimation animation;  // its duration and curve count

    void Fields(Engine::FieldVisitor& visit) {
        visit("offsetY", offsetY);
        visit("animation", animation);
    }
};

// One of the menu's layouts.
class IMainMenuBehaviour : public IUiBehaviour, public IButtonsHolder {
public:
    // An offer has been opened for the player; no other one is meanwhile.
    virtual bool IsAnyForceProposeActive() const = 0;
    virtual void SetAnyForceProposeActive(bool value) = 0;
    // Whether this is the layout to use.
    virtual bool IsMechanicAvailable() const = 0;
    virtual MainMenuScreenState ScreenState() const = 0;
    virtual const Ui::CameraOffsetSettings& CameraOffsetSettings() const = 0;
};

// What all layouts share: the way into the game, the shop and the settings.
// PROVISIONAL: without the offers.
class MainMenuBehaviour : public Engine::Tracked, public IMainMenuBehaviour {
public:
    struct BaseData {
        Engine::Ref<Engine::Node> rootObject;
        Ui::CameraOffsetSettings cameraOffsetSettings;
        Engine::Ref<Engine::Button> playButton;
        std::vector<Engine::Ref<Engine::Button>> shopMenuButtons;
        std::vector<Engine::Ref<Engine::Button>> settingsButtons;

        void Fields(Engine::FieldVisitor& visit);
    };

    MainMenuBehaviour(const BaseData& data, UiMainMenuScreen& screen);

    bool IsAnyForceProposeActive() const override { return isAnyForceProposeActive; }
    void SetAnyForceProposeActive(bool value) override { isAnyForceProposeActive = value; }
    // A developer's switch counts more than the remote value.
    bool IsMechanicAvailable() const override;
    const Ui::CameraOffsetSettings& CameraOffsetSettings() const override { return baseData.cameraOffsetSettings; }

    void Enable() override;
    void Disable() override;
    void Deinitialize() override { Disable(); }
    void InitializeButtons() override;
    void DeinitializeButtons() override;

protected:
    virtual const CommonMechanicAvailability& UaAbTestMechanic() const = 0;
    UiMainMenuScreen& MainMenuScreen() const { return mainMenuScreen; }

private:
    void SettingsButton_OnClick();
    void ShopMenuButton_OnClick();
    void PlayButton_OnClick();
    // The level behind the menu begins; or else that of the mode comes behind the menu first.
    void LoadLevel(GameMode mode);

    const BaseData& baseData;
    UiMainMenuScreen& mainMenuScreen;
    std::vector<Engine::Ref<Engine::Node>> objects;  // shown while it is enabled
    bool isAnyForceProposeActive = false;
};

// All looks behind one button.
class MainMenuCombinedCollectionBehaviour final : public MainMenuBehaviour {
public:
    using Data = BaseData;
    using MainMenuBehaviour::MainMenuBehaviour;

    MainMenuScreenState ScreenState() const override { return MainMenuScreenState::CombinedCollection; }

protected:
    const CommonMechanicAvailability& UaAbTestMechanic() const override;
};

}  // namespace Trazzle::Ui
