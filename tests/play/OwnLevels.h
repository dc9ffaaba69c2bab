#pragma once

#include <algorithm>

#include "PlayTest.h"
#include "game/IngameData.h"
#include "levels/order/LevelsOrder.h"

// The levels that a player meets in the drawing mode, whatever the game ships: those that the test needs, each by its
// stages. Who needs them names them before the game itself: class StageTest : OwnLevels, public LevelPlayTest.
struct OwnLevels {
    using Levels = std::vector<std::vector<std::string>>;

    // Three that end with their first stage.
    OwnLevels() : OwnLevels({{"draw_001"}, {"draw_002"}, {"draw_003"}}) {}
    explicit OwnLevels(Levels levels) {
        road = std::move(levels);
        PlayTest::setOrder = &Set;
    }

private:
    static void Set() {
        auto& modes = Trazzle::IngameData::Settings().levelsOrder->modesData;
        auto& draw = *std::ranges::find(modes, Trazzle::GameMode::Draw, &Trazzle::Levels::Order::ModeData::mode);
        Trazzle::Levels::Order::ChapterData chapter;
        for (auto& stages : road) chapter.levels.push_back({std::move(stages)});
        draw.chapters = {chapter};
    }

    static inline Levels road;
};
