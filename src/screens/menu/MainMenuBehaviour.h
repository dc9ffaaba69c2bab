#pragma once

#include <functional>

#include "game/content/AbTestData.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/modes/GameMode.h"
#include "game/types/ScreenType.h"
#include "liveops/UiLiveOpsPropose.h"
#include "liveops/mansion/UiMansionPropose.h"
#include "meta/roulette/SpinRouletteUiPropose.h"
#include "meta/skins/UiSkinPropose.h"
#include "presentation/tweens/CameraOffsetSettings.h"
#include "screens/menu/UiLiveOpsProposeMonitor.h"

namespace Trazzle::Ui {

class UiMainMenuScreen;

// One of the menu's layouts.
class IMainMenuBehaviour : public IUiBehaviour, public IButtonsHolder {
public:
    // The player has been led to an offer, or is about to leave; nothing else opens by itself.
    virtual bool IsAnyForceProposeActive() const = 0;
    virtual void SetAnyForceProposeActive(bool value) = 0;
    // Whether this is the layout to use.
    virtual bool IsMechanicAvailable() const = 0;
    virtual MainMenuScreenState ScreenState() const = 0;
    virtual const Ui::CameraOffsetSettings& CameraOffsetSettings() const = 0;
};

// What all layouts share: the ways into the game, the shop, the settings and the looks, and the offers, of which at
// most one is opened in place of the player.
class MainMenuBehaviour : public Engine::Listener, public IMainMenuBehaviour {
public:
    struct BaseData {
        Engine::Ref<Engine::Node> rootObject;
        std::vector<Engine::Ref<UiProposal>> uiProposals;
        SpinRouletteUiPropose spinRouletteUiPropose;
        UiMansionPropose uiMansionPropose;
        UiSkinPropose uiShooterSkinPropose;
        UiSkinPropose uiWeaponSkinPropose;
        Ui::CameraOffsetSettings cameraOffsetSettings;
        Engine::Ref<Engine::Button> playButton;
        std::vector<Engine::Ref<Engine::Button>> shopMenuButtons;
        std::vector<Engine::Ref<Engine::Button>> settingsButtons;

        void Fields(Engine::FieldVisitor& visit);
    };

    // A button, and the screen of looks that it opens in place of the menu.
    struct SkinButton {
        Engine::Ref<Engine::Button> button;
        Trazzle::ScreenType screen;
    };

    MainMenuBehaviour(BaseData& data, UiMainMenuScreen& screen);

    bool IsAnyForceProposeActive() const override { return uiLiveOpsProposeMonitor.IsAnyForceProposeActive(); }
    void SetAnyForceProposeActive(bool value) override { uiLiveOpsProposeMonitor.SetAnyForceProposeActive(value); }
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
    virtual std::vector<SkinButton> SkinButtons() const = 0;

    UiMainMenuScreen& MainMenuScreen() const { return mainMenuScreen; }
    UiLiveOpsProposeMonitor& ProposeMonitor() { return uiLiveOpsProposeMonitor; }

private:
    void SettingsButton_OnClick();
    void ShopMenuButton_OnClick();
    void PlayButton_OnClick();
    Engine::Action<> Opening(const SkinButton& skins);
    // The level behind the menu begins; or else that of the mode comes behind the menu first.
    void LoadLevel(GameMode mode);

    void ProposeAtStart();
    void ForcePropose(IUiProposal& proposal);
    void ForceProposeEvent(UiLiveOpsPropose& proposal);
    void Force(std::function<void()> propose);
    void ForceWhenSeen(std::function<void()> propose);

    BaseData& baseData;
    UiMainMenuScreen& mainMenuScreen;
    std::vector<Engine::Ref<Engine::Node>> objects;  // shown while it is enabled
    UiLiveOpsProposeMonitor uiLiveOpsProposeMonitor;
    bool isEnabled = false;
};

}  // namespace Trazzle::Ui
