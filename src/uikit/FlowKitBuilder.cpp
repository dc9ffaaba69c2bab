#include "uikit/FlowKitBuilder.h"

#include "core/ioc/Services.h"
#include "core/store/StatisticsManager.h"
#include "uikit/data/DataStateService.h"
#include "uikit/gallery/GalleryData.h"
#include "uikit/meter/PowerMeterSettings.h"
#include "uikit/popups/RateUsPopup.h"
#include "uikit/popups/SettingsPopup.h"
#include "uikit/result/ResultUnlockSettings.h"
#include "uikit/roulette/RouletteService.h"
#include "uikit/screens/MainMenuScreen.h"
#include "uikit/shop/ThreeItemShopSettings.h"

namespace Modules::UiKit::FlowKit {

namespace {

std::shared_ptr<MainMenuSettings> MakeMenu(ISequencer& sequencer) {
    const auto follow = [&sequencer](const char* transition) {
        return Engine::Action<>([&sequencer, transition] { sequencer.ExecuteTransition(transition); });
    };
    const auto menu = std::make_shared<MainMenuSettings>();
    menu->OnPlayClicked = follow(Transition::ToGameplay);
    menu->OnRouletteClicked = follow(Transition::ToRoulette);
    menu->OnBuilderClicked = follow(Transition::ToBuilder);
    menu->OnSettingsClicked = follow(Transition::ToSettings);
    menu->OnShopClicked = follow(Transition::ToShop);
    return menu;
}

std::shared_ptr<GallerySettings> MakeGallery() {
    const auto gallery = std::make_shared<GallerySettings>();
    gallery->Reward = 4;
    gallery->ScrollDirection = GalleryScrollDirection::Horizontal;
    gallery->AddCurrency = [](int) {};
    gallery->GetCurrency = [] { return 0; };
    gallery->AdvertisingRewardCallback = [](const std::string&, int) {};
    gallery->OnItemOpened = gallery->OnItemSelected = [](int, int, const std::any&) {};
    return gallery;
}

}  // namespace

void FlowKitBuilder::BuildFernwhirl(ISequencer& sequencer) {
    auto& loader = sequencer.CreateState<LoaderState>(State::Loader, "LoaderScreen");
    auto& runs = sequencer.CreateState<RunsCounterState>("rc", "$runs");
    runs.data = &DataStateService::Instance();
    auto& main = sequencer.CreateState(State::Main, UiScreenType::Main, MakeMenu(sequencer));
    auto& game = sequencer.CreateState(State::Game, UiScreenType::Ingame);
    const auto result = std::make_shared<ResultUnlockSettings>();
    result->StarsReward = 2;
    auto& win = sequencer.CreateState(State::ResultWin, UiScreenType::ResultUnlock, result);
    auto& singleChest = sequencer.CreateState(State::SingleChest, UiScreenType::SingleChest);
    auto& nineChest = sequencer.CreateState(State::NineChest, UiScreenType::ChestRoom);
    auto& roulette =
        sequencer.CreateState(State::Roulette, UiScreenType::Roulette, std::make_shared<RouletteSettings>());
    auto& powerMeter =
        sequencer.CreateState(State::PowerMeter, UiScreenType::PowerMeter, std::make_shared<PowerMeterSettings>());
    auto& collection = sequencer.CreateState(State::Collection, UiScreenType::Gallery, MakeGallery());
    auto& builderFreeLook = sequencer.CreateState<BuilderFreeLookState>(State::BuilderFreeLook);
    auto& builderUnlock = sequencer.CreateState<BuilderUnlockState>(State::BuilderUnlock);
    auto& itemStore = sequencer.CreateState(State::ItemStore, UiScreenType::ThreeItemShop,
                                            std::make_shared<ThreeItemShopScreenSettings>());
    auto& rateUs = sequencer.CreateState<RateUsState>(State::RateUs);
    rateUs.IsExclusiveUI = false;
    auto& settings =
        sequencer.CreateState(State::Settings, UiPopupType::Settings, std::make_shared<PopupSettingsSettings>());
    settings.IsExclusiveUI = false;

    const auto isReturning = [data = runs.data] { return data->Get<int>(RunsCounterState::RUNS_KEY) > 1; };
    const auto isNotAskedToRate = [] { return !RateUsSettings::WasGameRateShown(); };
    const auto hasKeys = [] { return General::Services::StatisticsManager()->CurrentKeysCount() > 2; };
    const auto isRouletteReady = [&roulette] { return RouletteService::IsRouletteAvailable(*roulette.Settings); };

    loader.GoesTo(runs);
    runs.GoesTo(roulette, isRouletteReady).GoesTo(main, isReturning).GoesTo(game);
    main.GoesTo(game, Transition::ToGameplay)
        .GoesTo(roulette, Transition::ToRoulette, StateExitType::Rollback)
        .GoesTo(builderFreeLook, Transition::ToBuilder, StateExitType::Rollback)
        .GoesTo(collection, Transition::ToShop, StateExitType::Rollback)
        .GoesTo(settings, Transition::ToSettings, StateExitType::Rollback);
    collection.GoesTo(main);
    game.GoesTo(win, Transition::ToResult);

    // After a level each reward leads to the next one that is there for the player.
    const auto goToShop = [&](ISequencerState& from) {
        from.GoesTo(itemStore).GoesTo(roulette, isRouletteReady).GoesTo(main);
    };
    const auto goToMeter = [&](ISequencerState& from) { goToShop(from.GoesTo(powerMeter)); };
    const auto goToChests = [&](ISequencerState& from) {
        goToMeter(from.GoesTo(nineChest, hasKeys).GoesTo(singleChest));
    };
    const auto goToBuilder = [&](ISequencerState& from) {
        goToChests(from.GoesTo(builderUnlock, Transition::ToBuilderUnlock));
    };
    goToBuilder(win.GoesTo(rateUs, isNotAskedToRate));
    goToBuilder(rateUs);
    goToChests(builderUnlock);
    goToMeter(nineChest);
    goToMeter(singleChest);
    goToShop(powerMeter);
    itemStore.GoesTo(roulette).GoesTo(main);
    roulette.GoesTo(main);
}

}  // namespace Modules::UiKit::FlowKit
