#pragma once

#include <algorithm>

#include "PlayTest.h"
#include "game/IngameData.h"
#include "levels/order/LevelsOrder.h"

// The levels that a player meets in the drawing mode, whatever the game ships: those that the test needs, each by its
// stages. Who needs them names them before the game itself: class StageTest : OwnLevels, public LevelPlayTest.
struct OwnLevels {
    using Levels = std::vector<std::vector<std::string>>;

    explicit OwnLevels(Levels levels = Chapters()) {
        road = std::move(levels);
        PlayTest::setOrder = &Set;
    }

private:
    static constexpr size_t chapterLength = 7;

    // As in the game, but stages begin in the second chapter: who wants one level has it at once.
    static Levels Chapters() {
        Levels levels;
        for (int chapter = 0; chapter < 12; ++chapter) {
            for (const char* level :
                 {"draw_001", "draw_002", "draw_003", "draw_bonus_001", "draw_005", "draw_007", "draw_boss_001"})
                levels.push_back({level});
            if (chapter > 0) levels[levels.size() - 3] = {"draw_005", "draw_006", "draw_013"};
        }
        return levels;
    }
    static void Set() {
        auto& modes = Trazzle::IngameData::Settings().levelsOrder->modesData;
        auto& draw = *std::ranges::find(modes, Trazzle::GameMode::Draw, &Trazzle::Levels::Order::ModeData::mode);
        draw.chapters.clear();
        for (size_t i = 0; i < road.size(); ++i) {
            if (i % chapterLength == 0) draw.chapters.emplace_back();
            draw.chapters.back().levels.push_back({std::move(road[i])});
        }
    }

    static inline Levels road;
};
