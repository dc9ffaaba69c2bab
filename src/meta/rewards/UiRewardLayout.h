#pragma once

#include <set>

#include "engine/animation/Animator.h"
#include "game/content/ContentStorage.h"
#include "meta/rewards/UiRewardItem.h"

namespace Trazzle {

// Lays several rewards out: each number of them has its own places, and each place takes certain kinds.
class UiRewardLayout {
public:
    struct AnchorData {
        std::vector<MultipleRewardType> availableTypes;
        Engine::Ref<Engine::RectTransform> root;

        bool CanContainType(MultipleRewardType type) const;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(availableTypes, root); }
    };
    struct Data {
        int rewardsCount = 0;
        Engine::Ref<Engine::Animator> animator;  // lets them jump out of a chest
        std::vector<AnchorData> anchors;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(rewardsCount, animator, anchors); }
    };

    UiRewardLayout(const std::vector<Data>& data, Rewards rewards) : data(data), rewards(std::move(rewards)) {}

    // Rewards for which there is no place are logged, and not shown.
    void PermormRewardsLayout(int order, bool isAnimated);
    void StopVfx();
    // Those of the last layout.
    const std::vector<Engine::Ref<UiRewardItem>>& RewardItems() const { return uiItems; }

private:
    static MultipleRewardType FindType(const RewardRef& reward);
    Engine::Node* TakeAnchor(MultipleRewardType type);
    void ShowReward(const RewardRef& reward);

    const std::vector<Data>& data;
    Rewards rewards;
    const Data* currentData = nullptr;
    std::vector<Engine::Ref<UiRewardItem>> uiItems;
    std::set<const AnchorData*> busyAnchors;
    int sortingOrder = 0;
};

}  // namespace Trazzle
