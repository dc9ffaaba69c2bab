#pragma once

#include "engine/base/Listening.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/RewardData.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {
class LeagueProposeController;
enum class LeagueType;
}  // namespace Trazzle

namespace Trazzle::Ui {

class UiMainMenuScreen;

// What the league owes the player, shown above the menu one after the other; also when it ends while the menu is open.
class LeagueClaims final : public Engine::Listener {
public:
    explicit LeagueClaims(UiMainMenuScreen& menu) : menu(menu) {}

    void Follow();
    // With the menu, at once.
    void End();
    // Calls back when there is nothing more. Does nothing while an offer has opened by itself.
    void Propose(const Engine::Action<>& callback);

private:
    static LeagueProposeController& League();
    void HandleFinished();
    void ProposeWhenSeen();
    bool IsAnyOfferOpen() const;
    bool TakeReward(Rewards& rewards, ChestType& chest);
    void ShowReward(const Rewards& rewards, ChestType chest, const Engine::Action<>& callback);
    void ShowReached(LeagueType league, const Engine::Action<>& callback);
    // Goes on with what else is owed when the screen has gone, or could not come.
    AnimatorScreen* Show(ScreenType type, const Engine::Action<>& callback, AnimatorView::Callback onHideBegin = {});

    UiMainMenuScreen& menu;
};

}  // namespace Trazzle::Ui
