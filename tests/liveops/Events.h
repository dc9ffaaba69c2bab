#pragma once

#include "game/content/CommonMechanicAvailability.h"

// Leaves one of the events in the game, by the name of its controller: the menu leads a player to one thing at a time.
inline void LeaveOnly(std::string_view event) {
    const auto leave = [event](std::string_view name, const std::string& key) {
        if (name != event) Trazzle::CommonMechanicAvailability(key).ChangeMechanicAvailability(false);
    };
    for (const char* name : {"SeasonEventProposeController", "LeagueProposeController", "MonopolyProposeController",
                             "BoltwingProposeController"})
        leave(name, std::string("ua_ab_test_mechanic_") + name);
    leave("MansionProposeController", "dev_mansion_enabled");
}
