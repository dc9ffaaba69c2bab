#pragma once

#include "devmenu/menu/V1Bridge.h"
#include "engine/scene/Routine.h"
#include "game/MazewickDevContentBase.h"
#include "game/modes/GameMode.h"

namespace Trazzle {
class IProposalService;
}  // namespace Trazzle

namespace Trazzle::Ua {

// The colours of the running level that the colour schemes change.
struct MazewickColorSchemeLinks {
    static constexpr const char* BackgroundColorId = "dec03952-82c6-4a0b-81ac-89fe29ceaf46";
    static constexpr const char* MonolithFillColorId = "a740fa8f-c703-4924-a97f-6e72521ca9c7";
    static constexpr const char* MonolithEdgeColorId = "7f7d6a91-c938-4eae-9283-8285ff55df2d";
};

// The game's pages in the developer menu: the looks of levels, currencies and progress, levels, the mechanics that
// are tested remotely, and what is proposed between levels.
class MazewickDevContent final : public UaMenu::V2::V1Bridge, public MazewickDevContentBase {
public:
    // Backgrounds by their indexes, as texts.
    MazewickDevContent(const Options& backgrounds, int currentIndex);

    // Makes the pages as soon as the game has started.
    static void AddToGame();

private:
    using ColorScheme = UaMenu::ColorSchemeEditor::ColorScheme;
    using SliderModel = UaMenu::V2::SliderModel;
    using DropdownModel = UaMenu::V2::DropdownModel;

    void AddLooks(const Options& backgrounds, int currentIndex);
    void AddCamera();
    void AddProgress();
    void AddTargetLevel();
    void AddCurrencies();
    void AddLevels();
    void AddMechanics();
    // Under the key lies what a developer said of the mechanic.
    void AddMechanic(const std::string& label, const std::string& resetLabel, const std::string& key);
    // Rows that many proposals have.
    template <class Controller>
    using Getter = Controller& (IProposalService::*)() const;
    template <class Controller>
    void AddAllowance(const std::string& resetLabel, Getter<Controller> get);
    template <class Controller>
    void AddLevelsDelta(Getter<Controller> get);
    template <class Controller>
    void AddProposal(const std::string& title, const char* minLevelKey, Getter<Controller> get);

    void OnChangeBackground(const std::string& name);
    void OnChangeBackgroundColor(Engine::Color color);
    void OnChangeMonolith(const std::string& weaponName);
    void ColorSchemeManager_OnColorChanged(ColorScheme& scheme, const std::string& id);
    void OnBloodChanged(bool isEnabled);
    void SetPortraitOrLandscapeCameraEnabled(bool isPortrait);
    void RefreshCameraSliderModel();
    int CurrentMainMenu() const;
    void OnChangeMainMenu(int index, const std::string& stateName);
    void OnUnlockAll();
    void OnRemoveAllCurrency();
    void OnDeleteAll();
    void SetGameModeToLoad(int index);
    void ListLevels();
    void LoadLevel(int index);
    Engine::Routine PlayLevel(int index);
    void OnShouldMoveToLevel(bool completeLevels);
    int CalculateLevels() const;
    void SetLanguage(int index);

    IProposalService& proposals;
    std::shared_ptr<DropdownModel> dropdownOptions;  // the levels of the mode
    std::shared_ptr<UaMenu::V2::TumblerModel> portraitCamera;
    std::shared_ptr<SliderModel> cameraSizeModel;
    Engine::RoutineHandle loadLevelRoutine;
    GameMode modeToLoad = GameMode::None;
    int targetLevelNumber = 0;
};

}  // namespace Trazzle::Ua
