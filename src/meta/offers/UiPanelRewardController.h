#pragma once

#include <string>

#include "meta/proposals/RewardController.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

class AdsSkinPanelsSettings;

// Counts how often a panel has offered a look for a video.
class UiPanelRewardController final : public IShowsCount {
public:
    UiPanelRewardController(AdsSkinPanelsSettings* settings, std::string showCountsKey)
        : settings(settings), showCountsKey(std::move(showCountsKey)) {}

    AdsSkinPanelsSettings& Settings() const { return *settings; }
    int ShowsCount() const override;
    void SetShowsCount(int value) override;
    // A look for a watched video. It is the player's before he sees it, and the next one has to wait. Nothing when he
    // has them all.
    RewardRef GiveForVideo(const char* placement);

private:
    AdsSkinPanelsSettings* settings;
    const std::string showCountsKey;
};

}  // namespace Trazzle
