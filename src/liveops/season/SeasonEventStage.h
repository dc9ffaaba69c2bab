#pragma once

#include "engine/ui/UiImage.h"

namespace Trazzle {

class SeasonEventProposeController;

// The scene of the running season, and the seat of its main reward.
struct SeasonEventStage {
    Engine::Ref<Engine::Node> sceneryRoot;
    Engine::Ref<Engine::UiImage> seat;

    void Show(const SeasonEventProposeController& season) const;
    // What stands for a season without a pet: its costume, or else the given picture.
    static void ShowCommonReward(const SeasonEventProposeController& season, Engine::UiImage& image,
                                 Engine::Sprite* usual);

    void Fields(Engine::FieldVisitor& visit) { FIELDS(sceneryRoot, seat); }
};

}  // namespace Trazzle
