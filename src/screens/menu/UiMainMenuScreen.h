#pragma once

#include <memory>

#include "meta/rewards/UiHudTop.h"
#include "presentation/screens/AnimatorScreen.h"
#include "screens/menu/MainMenuLayouts.h"
#include "screens/menu/UiModeProgress.h"

namespace Trazzle {
class IPlayerStatisticService;
}  // namespace Trazzle

namespace Trazzle::Ui {

class LeagueClaims;

// The menu from which everything starts, over the level that comes next. Its body has several layouts, of which one is
// in use; it comes once the player has got what the league owes him.
class UiMainMenuScreen final : public AnimatorScreen, public IHudTopHolder {
public:
    UiMainMenuScreen();
    ~UiMainMenuScreen() override;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::MainMenu; }

    void OnInitialize() override;
    void Deinitialize() override;
    using AnimatorScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

    void ShowUiHudTop() override { uiHudTopSelector.ActualUiHudTop().Show(); }
    void HideUiHudTop() override { uiHudTopSelector.ActualUiHudTop().Hide(); }
    // Instead of the menu.
    void ShowSkinScreen(Trazzle::ScreenType skinScreenType);
    // Applies the layout anew.
    void RefreshModeVisual();
    // Shows what the league owes the player, one after the other, and calls back when there is nothing more. Does
    // nothing while an offer has opened by itself.
    void ProposeLeagueReward(Engine::Action<> callback = {});
    void RefreshLevelText();
    void RefreshActualUiHudTop(float duration = 0) {
        uiHudTopSelector.ActualUiHudTop().RefreshCurrencyVisual(duration);
    }

    // Whether its numbers change with what the player has.
    void FollowCurrency(bool isFollowing);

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
    MainMenuWithScrollLiveOpsBehaviour::Data withScrollLiveOpsData;
    MainMenuWithoutScrollLiveOpsBehaviour::Data withoutScrollLiveOpsData;
    MainMenuCombinedCollectionBehaviour::Data combinedCollectionData;
    IPlayerStatisticService* playerStatistics = nullptr;
    std::unique_ptr<LeagueClaims> leagueClaims;
    Engine::OrderedMap<MainMenuScreenState, std::shared_ptr<IMainMenuBehaviour>> behaviours;
};

}  // namespace Trazzle::Ui
