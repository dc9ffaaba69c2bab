#pragma once

namespace Trazzle {

// More of the level's currency for a video.
// PROVISIONAL: it is not offered.
class ResultRewardController final {
public:
    bool IsAvailable() const { return false; }
    int CurrencyMultiplier() const { return 3; }
};

}  // namespace Trazzle
