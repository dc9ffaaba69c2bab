#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "engine/base/Math.h"

// Recorded drawings: the points in the world, and a semicolon before the next shooter's path.
struct Attempt {
    int level;  // from 1
    const char* idea;
    const char* drawings;

    std::vector<std::vector<Engine::Vector2>> Paths() const {
        std::vector<std::vector<Engine::Vector2>> paths(1);
        std::istringstream text(drawings);
        for (std::string point; text >> point;) {
            paths.back().push_back({std::stof(point), std::stof(point.substr(point.find(',') + 1))});
            if (point.back() == ';') paths.emplace_back();
        }
        return paths;
    }
};

// How a boss is beaten. Each stage takes a shot at him, and for each colour of his rockets one along their lines.
struct Fight {
    const char* level;
    const char* stages[3];
};
inline void PrintTo(const Fight& fight, std::ostream* out) { *out << fight.level; }

// clang-format off
// Each solves its level.
inline const Attempt solutions[] = {
    {1, "the first shot", "-32,-42 -20,-34 -5,-27 12,-27 28,-32"},
    {2, "over a wall", "-34,-42 -26,-10 -14,14 0,20 14,14 26,-12 32,-38"},
    {3, "around a corner", "-34,-42 -28,0 -10,14 16,14 36,8 43,-12 40,-30 20,-40"},
    {4, "two storeys, one line", "-36,-42 -24,10 -14,26 10,27 24,34 38,26 43,8 42,-20 30,-38 12,-42"},
    {5, "behind the back", "6,-42 16,-26 14,-2 2,8 -18,8 -32,-10 -36,-38"},
    {6, "past a friend", "-36,-42 -22,-18 0,-3 22,-16 34,-38"},
    {7, "over the roof of a friend", "-38,-42 -34,-12 -22,6 0,12 22,6 32,-12 34,-38"},
    {8, "topple the crates", "-34,-42 -20,-30 0,-26 14,-26"},
    {9, "let the ball roll", "-40,-8 -26,-10 -10,-11"},
    {10, "between two friends", "-36,-32 -34,0 -16,26 8,28 18,12 18,-46"},
    {11, "over a friend, under the roof", "-38,-42 -22,-24 10,-12 26,-18 38,-38"},
    {12, "one line for three", "-38,-54 0,-54 30,-54 44,-42 45,-16 34,-2 14,-2 -4,4 -8,22 -14,36 -32,38"},
    {13, "through the window", "-36,-42 -28,-10 -14,9 0,10 14,8 28,-12 34,-40"},
    {14, "over and under", "-38,-42 -32,-8 -22,12 -8,13 2,-6 10,-32 20,-38 40,-40"},
    {15, "into the snail", "-38,-48 -36,-10 -26,20 -8,30 16,30 27,24 29,8 24,-16"},
    {16, "two colours", "-38,-49 -14,-43 6,-24 18,2 36,16; -38,16 -40,40 -18,52 4,36 10,2 20,-28 36,-49"},
    {17, "above each other's heads", "-42,-48 -46,2 -30,32 -8,38 0,22 0,0; 42,-48 46,-8 40,2 26,2 14,22 0,32 -14,22 -26,2"},
    {18, "mind the crossing", "-44,-42 -42,0 -20,36 4,44 18,20 21,-32; 44,-42 40,-14 26,-8 0,-4 -14,-12 -21,-38"},
    {19, "shake the tower", "-34,-42 -10,-42 24,-40"},
    {20, "down and up", "-38,9 -24,14 -12,2 -8,-24 -4,-46 4,-44 10,-26 17,-20 26,-28 36,-48"},
    {21, "up the shelves of friends", "-38,-56 -28,-20 -12,6 12,9 30,16 34,36 20,46 -22,44"},
    {22, "everything at once", "-42,-52 -30,-38 -18,-28 -2,-27 16,-32 34,-50 44,-44 46,-18 40,10 24,29 4,34 -14,27 -34,4"},
    {23, "the cellar", "-40,0 -30,12 -18,10 -14,-10 -14,-60"},
    {24, "the other stick", "-41,0 -20,20 20,30 47,18 48,4 40,0 28,-2 26,-14 26,-60"},
    {25, "the right rope of two crossed ones", "-41,-14 -30,22 0,29 9,29 9,40"},
    {26, "a wrecking ball", "-41,8 -20,30 16,30 46,24"},
    {27, "the seesaw", "-40,-10 -36,10 -26,16 -12,12 -8,0 -7,-16"},
    {28, "the farther trapdoor", "-34,16 -18,26 0,24 5,8 5,-40"},
    {29, "around the beam", "-34,8 -10,24 6,10 8,-20 6,-50 -8,-56"},
    {30, "the floor above a beam", "-38,-46 -30,-32 -10,-38 14,-42 24,-34 24,-16"},
    {31, "the floor gives way", "-36,-28 -14,-28 6,-28 10.5,-10 10.5,0"},
    {32, "under the rising friend", "-39,-27 -20,-36 0,-46 32,-58"},
    {33, "a hat and a hole", "-38,-28 -34,30 -20,56 -4,62 14,56 19,30 18,-42"},
    {34, "the swing above the lava", "-40,4 -30,24 -7,26 30,24"},
    {35, "a catapult into the beam", "-42,14 -30,24 0,24 30,24"},
};

inline const Fight fights[] = {
    {"draw_boss_001", {
        "-33,-48 -30,-20 -20,10 0,30 16,30",
        "-33,-48 -20,-28 4,-27 22,-22 14,-11 4,0; 33,-48 34,-10 20,30 0,34 -14,34",
        "33,-48 20,-26 -10,-20 -24,-18 -16,-2; -33,-48 -36,-20 -30,10 0,30 8,30"}},
    {"draw_boss_002", {
        "35,-48 20,-40 -10,-36 -30,-26 -32,-18 -20,2; -35,-48 -44,-20 -40,20 -20,34 0,34",
        "-35,-48 -26,-14 -6,13 -2,-8 36,-12 46,-10 46,20; 35,-48 40,-20 41,30 20,38",
        "35,-48 32,-14 12,5 -6,11 -20,-4 -40,-8 -47,0 -46,24; -35,-48 -34,-10 -28,14 -16,26"}},
    {"draw_boss_003", {
        "-37,-48 -43,-14 -30,10; 37,-48 43,-14 30,10; 0,-48 -10,-10 0,34",
        "-37,-48 -45,-14 -45,4; 0,-48 -10,-20 -14,0; 37,-48 46,0 30,40 -10,36",
        "37,-48 44,-14 44,2 24,-6 10,-18 12,-4 20,8; -37,-48 -41,-16 -16,4; 0,-48 -8,-10 -6,34 14,34"}},
    {"draw_boss_004", {
        "0,-48 -10,-30 -10,0 0,22; -43,-48 -30,-36 0,-26 30,-22 42,-14 46,-8 32,14; 43,-48 40,-20 10,4 -20,0 -42,-12 -46,-8 -32,14",
        "-43,-48 -46,10 -20,34 14,32; 43,-48 30,-10 10,6 -10,14 -30,9; 0,-48 30,-34 44,-24 42,0",
        "0,-48 8,-20 8,24; -43,-48 -28,0 -16,4 -4,-8 -16,6 -30,2 -46,-8 -50,10 -52,20; 43,-48 45,-10 40,10 30,20"}},
};

// Each costs a friend.
inline const Attempt carelessness[] = {
    {6, "past a friend", "-36,-42 -15,-40 0,-36 34,-42"},
    {7, "over the roof of a friend", "-38,-42 0,-42 34,-42"},
    {10, "between two friends", "-36,-32 -20,-32 -5,-32 18,-40"},
    {11, "over a friend, under the roof", "-38,-42 10,-40 38,-42"},
    {18, "through a friend in red", "44,-42 40,-14 26,-12 10,-22 0,-38 -8,-46"},
    {21, "up the shelves of friends", "-38,-56 -26,-24 -10,-20 8,-20 28,-18"},
    {22, "everything at once", "-42,-52 -4,-52 34,-52"},
    {24, "the nearer stick", "-41,0 -20,14 -16,0 -16,-60"},
    {25, "both crossed ropes", "-41,-14 -30,24 50,24"},
    {26, "both ropes of the wrecking ball", "-41,8 -14,28 8,20 12,-12 20,-8 26,14 50,18"},
    {28, "the friend's trapdoor", "-34,16 -18,26 -8,16 -5,0 -5,-40"},
    {32, "at the rising friend", "-39,-27 0,-24 32,-24"},
};
// clang-format on
