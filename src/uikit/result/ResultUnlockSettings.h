#pragma once

#include <functional>

#include "engine/render/Sprite.h"
#include "uikit/core/ScreenSettings.h"

namespace Modules::UiKit {

// What the stars of a level lead to: nothing, the next thing to build, or the next item.
enum class StarsRewardType { None = 0, Builder = 1, Content = 2 };
ENUM_NAMES(StarsRewardType, None, Builder, Content)

// The item that fills up with stars. Missing pictures are replaced by a question mark.
struct RewardImageSettings {
    Engine::Ref<Engine::Sprite> rewardImage;
    Engine::Ref<Engine::Sprite> rewardBackImage;
};

// What the player has earned and collected. The screen keeps nothing: it reports each change to the callbacks, before
// it shows it.
struct ResultUnlockSettings final : IScreenSettings {
    static constexpr int StarsRewardCount = 3;  // for a video

    int CurrentStarsCount = 0;       // collected so far
    int StarsReward = 0;             // by this level
    int CurrentShapeStarsCount = 0;  // needed for the item
    std::function<int()> NextShapeStarsCount;
    int CoinsReward = 0;
    UiKit::RewardImageSettings RewardImageSettings;
    std::function<UiKit::RewardImageSettings()> NextRewardImageSettings;
    int CoinsRewardMultiplier = 0;  // for a video
    bool FirstShowStarsReward = false;
    UiKit::StarsRewardType StarsRewardType = UiKit::StarsRewardType::Builder;
    bool FillBuilderRewardSettings = true;  // with pictures and price of what can be built next
    std::function<int()> GetCurrency;
    Engine::Action<int> OnGetStars;  // below zero for those that an item has cost
    Engine::Action<int> OnGetCoins;
    Engine::Action<> OnRewardComplete;
    Engine::Action<> OnHide;

    void RequireFunctions() const override {
        FlowKit::RequireFunctions("GetCurrency", GetCurrency);
        if (CurrentShapeStarsCount < 1) return;
        const int missingStars = CurrentShapeStarsCount - CurrentStarsCount - StarsReward;
        const bool canUnlock = StarsRewardType == UiKit::StarsRewardType::Content && missingStars <= StarsRewardCount;
        if (canUnlock || missingStars <= 0) FlowKit::RequireFunctions("NextShapeStarsCount", NextShapeStarsCount);
        if (canUnlock) FlowKit::RequireFunctions("NextRewardImageSettings", NextRewardImageSettings);
    }
};

}  // namespace Modules::UiKit
