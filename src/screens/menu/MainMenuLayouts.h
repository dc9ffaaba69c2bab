/*
 * Declares three menu layouts, which take their common behaviour from MainMenuBehaviour and differ
 * in their data, their screen state and their skin buttons. Each takes its data by reference and
 * gives the same object to the base, which sees only the shared part. Two of them use the same
 * separate buttons through SeparateSkinsData; the third has a single button instead.
 */
#pragma once

#include "screens/menu/MainMenuBehaviour.h"

namespace Trazzle::Ui {

// A button for each kind of looks.
struct SeparateSkinsData : MainMenuBehaviour::BaseData {
    Engine::Ref<Engine::Button> shooterSkinsButton;
    Engine::Ref<Engine::Button> weaponSkinsButton;
    Engine::Ref<Engine::Button> petsButton;

    std::vector<MainMenuBehaviour::SkinButton> SkinButtons() const;
    // Hides the base version and does not override it, so it must be called on the full type to
    // reach all fields.
    void Fields(Engine::FieldVisitor& visit);
};

// The events stand in a row of cards that is swiped.
class MainMenuWithScrollLiveOpsBehaviour final : public MainMenuBehaviour {
public:
    struct Data : SeparateSkinsData {
        UiSwipesRectSwitchController modeButtonsSwitchController;

        void Fields(Engine::FieldVisitor& visit);
    };

    MainMenuWithScrollLiveOpsBehaviour(Data& data, UiMainMenuScreen& screen)
        : MainMenuBehaviour(data, screen), data(data) {}

    MainMenuScreenState ScreenState() const override { return MainMenuScreenState::WithScrollLiveOps; }
    // Enable and Disable both do the row's part first and then call the base version.
    void Enable() override;
    void Disable() override;

protected:
    const CommonMechanicAvailability& UaAbTestMechanic() const override;
    std::vector<SkinButton> SkinButtons() const override { return data.SkinButtons(); }

private:
    // Goes with the screen's scale factor into the spacing of the cards.
    static constexpr float elementsWidth = 740;  // of a card

    void AddPage(IUiProposal& proposal);
    void SwipeTo(IUiProposal& proposal);
    void SwipeToLast();
    void HandleSwipe();
    void SetupSpacing();

    // The base keeps its reference private and typed as BaseData, hence a second one to the same
    // object for the fields added here.
    Data& data;
};

// The events stand beside each other.
class MainMenuWithoutScrollLiveOpsBehaviour final : public MainMenuBehaviour {
public:
    using Data = SeparateSkinsData;

    MainMenuWithoutScrollLiveOpsBehaviour(Data& data, UiMainMenuScreen& screen)
        : MainMenuBehaviour(data, screen), data(data) {}

    MainMenuScreenState ScreenState() const override { return MainMenuScreenState::WithoutScrollLiveOps; }

protected:
    const CommonMechanicAvailability& UaAbTestMechanic() const override;
    std::vector<SkinButton> SkinButtons() const override { return data.SkinButtons(); }

private:
    Data& data;
};

// All looks behind one button.
class MainMenuCombinedCollectionBehaviour final : public MainMenuBehaviour {
public:
    // Extends BaseData directly, so the three separate buttons do not exist in this layout.
    struct Data : BaseData {
        Engine::Ref<Engine::Button> outfitsButton;

        void Fields(Engine::FieldVisitor& visit);
    };

    MainMenuCombinedCollectionBehaviour(Data& data, UiMainMenuScreen& screen)
        : MainMenuBehaviour(data, screen), data(data) {}

    MainMenuScreenState ScreenState() const override { return MainMenuScreenState::CombinedCollection; }

protected:
    const CommonMechanicAvailability& UaAbTestMechanic() const override;
    std::vector<SkinButton> SkinButtons() const override;

private:
    Data& data;
};

}  // namespace Trazzle::Ui
