#pragma once

#include <memory>

#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/RewardData.h"
#include "meta/rewards/UiHudTop.h"
#include "presentation/screens/AnimatorScreen.h"
#include "screens/menu/MainMenuLayouts.h"
#include "screens/menu/UiModeProgress.h"

namespace Trazzle {
class IPlayerStatisticService;
class LeagueProposeController;
enum class LeagueType;
}  // namespace Trazzle

namespace Trazzle::Ui {

// The menu from which everything starts, over the level that comes next. Its body has several layouts, of which one is
// in use; it comes once the player has got what the league owes him.
class UiMainMenuScreen final : public AnimatorScreen, public IHudTopHolder {
public:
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

    Engine::UiImage& FadeImage() const { return *fadeImage; }
    float ScaleFactor() const { return MainCanvas()->ScaleFactor(); }
    const Ui::UiHudTopSelector& UiHudTopSelector() const { return uiHudTopSelector; }
    // Chosen anew whenever it is asked for.
    MainMenuScreenState CurrentMainMenuScreenState() const;
    IMainMenuBehaviour* CurrentBehaviour() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void HandleCurrencyChange() { RefreshActualUiHudTop(0); }
    void FollowCurrency(bool isFollowing);
    void DisableBehaviours();
    void MoveCamera();

    static LeagueProposeController& League();
    void HandleLeagueFinished();
    void FollowLeague();
    bool TakeLeagueReward(Rewards& rewards, ChestType& chest);
    void ShowLeagueReward(const Rewards& rewards, ChestType chest, const Engine::Action<>& callback);
    void ShowReachedLeague(LeagueType league, const Engine::Action<>& callback);
    // Goes on with what else the league owes when the screen has gone, or could not come.
    AnimatorScreen* ShowLeagueScreen(Trazzle::ScreenType type, const Engine::Action<>& callback,
                                     Callback onHideBegin = {});

    Ui::UiHudTopSelector uiHudTopSelector;
    Engine::Ref<Engine::UiText> currentLevelText;
    Engine::Ref<UiModeProgress> uiModeProgress;
    Engine::Ref<Engine::UiImage> fadeImage;
    MainMenuWithScrollLiveOpsBehaviour::Data withScrollLiveOpsData;
    MainMenuWithoutScrollLiveOpsBehaviour::Data withoutScrollLiveOpsData;
    MainMenuCombinedCollectionBehaviour::Data combinedCollectionData;
    IPlayerStatisticService* playerStatistics = nullptr;
    Engine::OrderedMap<MainMenuScreenState, std::shared_ptr<IMainMenuBehaviour>> behaviours;
};

}  // namespace Trazzle::Ui
