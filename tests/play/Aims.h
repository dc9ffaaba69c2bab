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
    {"shotgun_005", "over the friend at what hangs", "28,39", "28,-42"},
    {"shotgun_006", "the stick must come down first", "3,-23 12,-50"},
    {"shotgun_007", "on both sides of a friend", "-12,-47 39,-28", "15,-50"},
    {"shotgun_008", "the floor of the balls", "22,-19"},
    {"shotgun_009", "the other end of the seesaw", "11,-48"},
    {"shotgun_010", "the upper one behind his box", "46,-47 19,-7"},
    {"shotgun_011", "both ropes at once", "18,29"},
    {"shotgun_012", "the stick on the roof", "27,-13", "-12,-62"},
    {"shotgun_013", "the ball rolls towards the friend", "28,52", "4,-46"},
    {"shotgun_014", "the roof", "29,-48 42,19"},
    {"sniper_001", "one line for two, over a friend", "40,-1", "-2,-45"},
    {"sniper_002", "round the corner by two walls", "16,5"},
    {"sniper_003", "into the well by the ceiling", "-15,21"},
    {"sniper_004", "over the wall, and back from the next one", "-6,0"},
    {"sniper_005", "between two friends from above", "-18,2", "21,-42"},
    {"sniper_006", "the rope that nobody can see", "-20,3"},
    {"sniper_007", "down the shaft in a zigzag", "13,0"},
    {"sniper_008", "over the friend, through the window", "6,-24", "33,-45"},
    {"sniper_009", "a slope turns the bullet", "6,-41"},
    {"sniper_010", "the far stick", "-11,-3"},
    {"sniper_011", "into the tunnel from behind", "-25,3", "-6,-45"},
    {"sniper_012", "there and back", "-8,-15"},
    {"sniper_013", "two slopes home", "32,-68"},
    {"sniper_014", "over the wall by the ceiling", "-3,-8"},
    {"gravitygun_001", "what stands before him is thrown at him", "5,-38 36,-42"},
    {"gravitygun_002", "the ball for him above, he for the one below", "42,-16 5,-9"},
    {"gravitygun_003", "over the wall, and back from the next one", "6,-48 0,-11"},
    {"gravitygun_004", "what he stands on", "24,-60"},
    {"gravitygun_005", "the ball rolls under his roof", "-22,6 40,-36"},
    {"gravitygun_006", "the bomb over the fence", "32,-49 40,-58"},
    {"gravitygun_007", "his own shield", "11,-46 28,-42"},
    {"gravitygun_008", "the roof", "25,-31"},
    {"gravitygun_009", "one against the other", "4,-54 36,-57"},
    {"gravitygun_010", "over the friend against the wall", "-1,-52 6,-29", "-1,-52 14,-50"},
    {"gravitygun_011", "the tablecloth", "18,-29"},
    {"gravitygun_012", "the bomb on the shelf", "11,19.5 38,-12", "11,19.5 -10,-45"},
    {"gravitygun_013", "the far end of the seesaw", "9,-50 -6,-60"},
    {"gravitygun_014", "the ball through the lid", "-10,-24 17,-26", "-10,-24 40,10"},
    {"portalgun_001", "below his feet and out of the ceiling", "33,-62 0,56"},
    {"portalgun_002", "the crate comes from above", "-6,-62 34,34"},
    {"portalgun_003", "a beam is led to him", "44,-15 44,40"},
    {"portalgun_004", "the ball comes down the hill", "-14,-62 16,44"},
    {"portalgun_005", "the crate on its shelf", "31,56 0,-14"},
    {"portalgun_006", "one falls upon the other", "30,44 0,-62"},
    {"portalgun_007", "two floors, and one falls upon the other", "-4,60 31,-18"},
    {"portalgun_008", "the bomb is delivered", "36,50 -4,-62"},
    {"portalgun_009", "only one of the two", "20,56 34,-62", "4,56 34,-62"},
    {"portalgun_010", "past the friend upon the other", "37,40 -12,-62", "37,40 19,-74"},
    {"portalgun_011", "a friend stands where he would fall", "24,-62 -3,50"},
    {"portalgun_012", "out of the wall", "48,-32 -6,-74"},
    {"portalgun_013", "he must not fall upon the friend", "36,60 34,-24", "12,60 34,-24"},
    {"portalgun_014", "the crate over the friend", "31,56 -1,-18"},
};

// For each stage the shots that hit the boss.
struct AimedFight {
    std::string level;
    std::vector<std::string> stages;

    friend void PrintTo(const AimedFight& one, std::ostream* out) { *out << one.level; }
};

inline const AimedFight aimedFights[] = {
    {"shotgun_boss_001", {"26,-45", "21,11", "4,-20 6,-20"}},
    {"shotgun_boss_002", {"34,10", "-1,-5", "34,10 34,10"}},
    {"sniper_boss_001", {"24,-30", "46,0", "24,-20"}},
    {"sniper_boss_002", {"26,-10", "46,-2", "2,-22"}},
    {"gravitygun_boss_001", {"-8,-55 25,-50", "-5,-54 -1,-14", "-4,-44 32,-28"}},
    {"gravitygun_boss_002", {"-8,-54 -1,-17", "-8,-54 -7,-9", "-8,-54 -1,-17"}},
    {"portalgun_boss_001", {"30,38 -10,-62", "6,38 36,-62", "30,38 -12,-62"}},
    {"portalgun_boss_002", {"30,38 -10,-62", "40,-62 2,-69", "28,-62 -16,-62"}},
};
