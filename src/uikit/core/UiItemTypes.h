#pragma once

#include <string>

#include "engine/base/Fields.h"

namespace Modules::UiKit {

// Names a screen or popup of the kit. Equal names are equal definitions; any text will do.
template <class Family>
struct ItemDefinition {
    std::string name;

    ItemDefinition() = default;
    ItemDefinition(std::string name) : name(std::move(name)) {}
    ItemDefinition(const char* name) : name(name) {}
    operator const std::string&() const { return name; }

    bool operator==(const ItemDefinition&) const = default;
    void Fields(Engine::FieldVisitor& visit) { visit(Family::Field, name); }
};

// The names that the kit knows itself; screens of a game add their own.
struct UiScreenType {
    static constexpr const char* Field = "screenType";
    using ScreenDefinition = ItemDefinition<UiScreenType>;

    static constexpr const char* Main = "Main";
    static constexpr const char* Ingame = "Ingame";
    static constexpr const char* ResultLose = "ResultLose";
    static constexpr const char* ResultWin = "ResultWin";
    static constexpr const char* ResultProgress = "ResultProgress";
    static constexpr const char* ChestRoom = "ChestRoom";
    static constexpr const char* SingleChest = "SingleChest";
    static constexpr const char* Collections = "Collections";
    static constexpr const char* Skins = "Skins";
    static constexpr const char* Shelter = "Shelter";
    static constexpr const char* ResultUnlock = "ResultUnlock";
    static constexpr const char* ThreeItemShop = "ThreeItemShop";
    static constexpr const char* PowerMeter = "PowerMeter";
    static constexpr const char* PowerMeter3D = "PowerMeter3D";
    static constexpr const char* Roulette = "Roulette";
    static constexpr const char* Builder = "Builder";
    static constexpr const char* Gallery = "Gallery";
};

struct UiPopupType {
    static constexpr const char* Field = "popupType";
    using PopupDefinition = ItemDefinition<UiPopupType>;

    static constexpr const char* Common = "Common";
    static constexpr const char* RateUs = "RateUs";
    static constexpr const char* NoInternet = "NoInternet";
    static constexpr const char* DailyReward = "DailyReward";
    static constexpr const char* Settings = "Settings";
    static constexpr const char* Message = "Message";
    static constexpr const char* Unlock = "Unlock";
    static constexpr const char* NewItemUnlock = "NewItemUnlock";
    static constexpr const char* RewardTickets = "RewardTickets";
    static constexpr const char* MansionInfo = "MansionInfo";
    static constexpr const char* ExitGameScreen = "ExitGameScreen";
    static constexpr const char* TestToolScreen = "TestToolScreen";
};

}  // namespace Modules::UiKit

template <class Family>
struct std::hash<Modules::UiKit::ItemDefinition<Family>> {
    size_t operator()(const Modules::UiKit::ItemDefinition<Family>& definition) const {
        return std::hash<std::string>()(definition.name);
    }
};
