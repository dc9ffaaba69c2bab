#pragma once

#include <ostream>
#include <sstream>
#include <string>
#include <vector>

#include "engine/base/Math.h"

// Shots that win a level of the aiming modes, and some that cost the friend: the places where the finger lifts.
struct Aims {
    std::string level;
    std::string idea;
    std::string shots;
    std::string careless;
    double rest = 0;  // seconds after each shot, where something has to fall first

    static std::vector<Engine::Vector2> Places(const std::string& text) {
        std::vector<Engine::Vector2> places;
        std::istringstream read(text);
        Engine::Vector2 place;
        for (char comma = 0; read >> place.x >> comma >> place.y;) places.push_back(place);
        return places;
    }
    std::vector<Engine::Vector2> Shots() const { return Places(shots); }
    // The gravity gun keeps what it has caught until the next shot.
    bool IsHeld() const { return level.starts_with("gravitygun"); }

    friend void PrintTo(const Aims& one, std::ostream* out) { *out << one.level; }
};

inline const Aims aims[] = {
    {"shotgun_001", "the two below, then the one above", "32,-47 43,6"},
    {"shotgun_002", "the door first", "24,-30 42,14"},
    {"shotgun_003", "one shot for three steps", "18,-18"},
    {"shotgun_004", "the tower falls on him", "12,-11"},
    {"shotgun_005", "over the friend at what hangs", "28,20", "28,-42"},
    {"shotgun_006", "the stick must come down first", "3,-23 12,-50"},
    {"shotgun_007", "on both sides of a friend", "39,-28 -12,-58", "15,-50"},
    {"shotgun_008", "the floor of the balls", "22,-19"},
    {"shotgun_009", "the other end of the seesaw", "11,-48"},
    {"shotgun_010", "the upper one behind his box", "46,-47 19,-7"},
    {"shotgun_011", "both ropes at once", "18,29"},
    {"shotgun_012", "the stick on the roof", "27,-13", "-12,-62"},
    {"shotgun_013", "the ball rolls towards the friend", "29,40", "4,-46"},
    {"shotgun_014", "the roof", "29,-48 46,19"},
};
