/*
 * Sets up the services and screens of the balloon game and joins them into a circle: loader, menu,
 * level, result and back to the menu, with the settings as a popup over the menu. Open makes the
 * shared objects, then calls AddServices and BuildFlow, and enters the loader state last, when the
 * states and transitions exist. The coins for a won level are added on entering the result, while
 * coinsToShow holds them back from the displayed sum until the screen reports them collected.
 */
#include "Balloons.h"

#include "core/init/InitializationQueue.h"
#include "core/ioc/Services.h"
#include "core/store/StatisticsManager.h"
#include "engine/storage/PreferenceStore.h"
#include "uikit/core/UiManager.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/popups/SettingsPopup.h"
#include "uikit/result/ResultUnlockSettings.h"
#include "uikit/screens/MainMenuScreen.h"
#include "uikit/sounds/SoundService.h"

using namespace Modules::General;
using namespace Modules::UiKit;
using namespace Modules::UiKit::FlowKit;
using Engine::Assets;
using Engine::Node;

namespace Balloons {

namespace {

constexpr int coinsForALevel = 10;
int coinsToShow = 0;  // the player's already, but the result has yet to show how he gets them

int Money() { return Services::StatisticsManager()->SoftCurrency(); }
void AddMoney(int count) {
    Services::StatisticsManager()->SetSoftCurrency(Money() + count);
    Engine::PreferenceStore::SaveSoon();
}

void AddServices() {
    Services::CreateServiceSingleton<IUiAdsController, FakeUiAdsController>();  // there are no advertisements
    auto& queue = InitializationQueue::Instance();
    queue.AddService<StatisticsManager>();
    queue.AddService<SoundService>();
    queue.AddService<UiManager>(*Assets::Load<Node>("games/balloons/ui_manager"));
}

void BuildFlow(ISequencer& flow) {
    const auto menuSettings = std::make_shared<MainMenuSettings>();
    menuSettings->GetCurrencyAmount = Money;
    // The flow is held by reference in these callbacks, so it has to outlive the menu settings;
    // Open passes the shared instance.
    menuSettings->OnPlayClicked = [&flow] { flow.ExecuteTransition(Transition::ToGameplay); };
    menuSettings->OnSettingsClicked = [&flow] { flow.ExecuteTransition(Transition::ToSettings); };

    const auto resultSettings = std::make_shared<ResultUnlockSettings>();
    resultSettings->StarsRewardType = StarsRewardType::None;
    resultSettings->StarsReward = 3;
    resultSettings->CoinsReward = coinsForALevel;
    // With 30 coins before the level, 40 are stored on entering the result and 40 - 10 = 30 are
    // shown; after OnGetCoins it is 40 - 0 = 40.
    resultSettings->GetCurrency = [] { return Money() - coinsToShow; };
    resultSettings->OnGetCoins = [](int) { coinsToShow = 0; };

    auto& loader = flow.CreateState<LoaderState>(State::Loader, "LoaderScreen");
    auto& menu = flow.CreateState(State::Main, UiScreenType::Main, menuSettings);
    auto& level = flow.CreateState(State::Game, UiScreenType::Ingame);
    auto& result = flow.CreateState(State::ResultWin, UiScreenType::ResultUnlock, resultSettings);
    auto& settings =
        flow.CreateState(State::Settings, UiPopupType::Settings, std::make_shared<PopupSettingsSettings>());
    loader.GoesTo(menu);
    menu.GoesTo(level, Transition::ToGameplay);
    level.GoesTo(result);
    result.GoesTo(menu);
    // The assignment comes first and its value is what AddMoney gets, so the sum shown does not
    // run ahead between the two.
    result.OnEnterEvent.Add([] { AddMoney(coinsToShow = coinsForALevel); });

    // A popup lies over the menu, which waits below it.
    settings.IsExclusiveUI = false;
    menu.MakeTransition(settings).SetAlias(Transition::ToSettings).SetShouldSuspendState(true);
}

}  // namespace

void Open() {
    for (const char* path : {"ui/event_system", "templates/sound_manager"})
        Engine::Instantiate(*Assets::Load<Node>(path)).KeepAlive();
    AddServices();
    auto& flow = FlowSequencer::Instance();
    BuildFlow(flow);
    flow.SetState(State::Loader);
}

}  // namespace Balloons
