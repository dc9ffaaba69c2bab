#pragma once

#include "core/platform/AdvertisingRecords.h"
#include "uikit/flow/FlowSequencer.h"

namespace Modules::UiKit::FlowKit {

// The names under which the parts of a flow find each other.
struct State {
    static constexpr const char* Loader = "loader";
    static constexpr const char* Main = "main";
    static constexpr const char* Game = "gameplay";
    static constexpr const char* Settings = "settings";
    static constexpr const char* ResultWin = "win";
    static constexpr const char* SingleChest = "single_chest";
    static constexpr const char* NineChest = "nine_chest";
    static constexpr const char* Roulette = "roulette";
    static constexpr const char* PowerMeter = "powermeter";
    static constexpr const char* ItemStore = "item_store";
    static constexpr const char* Collection = "collection";
    static constexpr const char* BuilderFreeLook = "builder_free_look";
    static constexpr const char* BuilderUnlock = "builder_unlock";
    static constexpr const char* RateUs = "rate_us";
};

struct Transition {
    static constexpr const char* ToMain = "to_main";
    static constexpr const char* ToGameplay = "to_gameplay";
    static constexpr const char* ToResult = "to_result";
    static constexpr const char* ToShop = "to_shop";
    static constexpr const char* ToRoulette = "to_roulette";
    static constexpr const char* ToBuilder = "to_builder_free_look";
    static constexpr const char* ToBuilderUnlock = "to_builder_unlock";
    static constexpr const char* ToSettings = "to_settings";
};

struct DataKey {
    static constexpr const char* Keys = "player.keys";
};

struct TransitionPriority {
    static constexpr int High = 0;
    static constexpr int Medium = 1;
    static constexpr int Low = 2;
};

// Values of the flow that can be tested remotely.
struct FlowKitAbTestData final : General::Abstraction::IAbTestData {
    int rouletteRefreshInterval = 43200;  // seconds
    std::vector<int> rouletteCurrencyRewards{50, 70, 90, 110};

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(rouletteRefreshInterval, rouletteCurrencyRewards); }
};

struct FlowKitBuilder {
    // The flow of a whole casual game: loader, menu, level, result, a chain of rewards, and the menu again. It begins
    // in State::Loader. Before that the application gives the states their settings, or completes those that are there.
    static void BuildFernwhirl(ISequencer& sequencer);
};

}  // namespace Modules::UiKit::FlowKit
