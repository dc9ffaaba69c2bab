#pragma once

#include <memory>

#include "screens/core/AnimatorScreen.h"
#include "screens/level/UiHudTop.h"
#include "screens/menu/MainMenuBehaviour.h"
#include "screens/menu/UiModeProgress.h"

namespace Trazzle {
class IPlayerStatisticService;
}

namespace Trazzle::Ui {

// The menu from which everything starts, over the level that comes next. Its body has several layouts, of which one is
// in use.
// PROVISIONAL: with one layout, and without the rewards of the league.
class UiMainMenuScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::MainMenu; }

    void Initialize(Callback onShowEndCallback = {}, Callback onHideEndCallback = {}, Callback onShowBeginCallback = {},
                    Callback onHideBeginCallback = {}) override;
    void Deinitialize() override;
    using AnimatorScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

    void ShowUiHudTop() { uiHudTopSelector.ActualUiHudTop().Show(); }
    void HideUiHudTop() { uiHudTopSelector.ActualUiHudTop().Hide(); }
    // Instead of the menu.
    void ShowSkinScreen(Trazzle::ScreenType skinScreenType);
    // Applies the layout anew.
    void RefreshModeVisual();
    // What the league owes the player comes first, one after the other.
    void ProposeLeagueReward(Engine::Action<> callback = {});
    void RefreshLevelText();
    void RefreshActualUiHudTop(float duration = 0) {
        uiHudTopSelector.ActualUiHudTop().RefreshCurrencyVisual(duration);
    }

    Engine::UiImage& FadeImage() const { return *fadeImage; }
    float ScaleFactor() const { return MainCanvas()->ScaleFactor(); }
    const Ui::UiHudTopSelector& UiHudTopSelector() const { return uiHudTopSelector; }
    // Chosen anew whenever it is asked for.
    MainMenuScreenState CurrentMainMenuScreenState() const;
    IMainMenuBehaviour* CurrentBehaviour() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void HandleCurrencyChange() { RefreshActualUiHudTop(0); }
    void DisableBehaviours();
    void MoveCamera();

    Ui::UiHudTopSelector uiHudTopSelector;
    Engine::Ref<Engine::UiText> currentLevelText;
    Engine::Ref<UiModeProgress> uiModeProgress;
    Engine::Ref<Engine::UiImage> fadeImage;
    MainMenuCombinedCollectionBehaviour::Data combinedCollectionData;
    IPlayerStatisticService* playerStatistics = nullptr;
    Engine::OrderedMap<MainMenuScreenState, std::shared_ptr<IMainMenuBehaviour>> behaviours;
};

}  // namespace Trazzle::Ui
