#pragma once

#include <string>

#include "engine/base/Tracked.h"
#include "game/content/AbTestData.h"
#include "game/types/LevelState.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class ILevelEnvironment;
enum class GameMode;

// Whose proposals are counted, so that the first ones can follow a sequence.
class IShowsCount {
public:
    virtual ~IShowsCount() = default;
    virtual int ShowsCount() const = 0;
    virtual void SetShowsCount(int value) = 0;
};

// Counts finished levels until something may be proposed. The remote values decide about it; the developer menu can put
// values of its own in their place.
class RewardController : public Engine::Tracked {
public:
    bool AllowToPropose() const;
    // How many levels must be finished between two proposals.
    int ActualCompletedDeltaCounterLevels() const;

    bool IsUaAllowDataSetted() const;
    bool UaAllow() const;
    void SetUaAllow(bool value);
    void ClearUaAllowData();
    bool IsUaLevelDataSetted() const;
    int UaLevelsDeltaCount() const;
    void SetUaLevelsDeltaCount(int value);
    void ClearUaLevelsData();

protected:
    using IAbTestService = ServiceUtil::Interfaces::IAbTestService;

    RewardController(std::string uaAllowKey, std::string uaDeltaLevelsKey, IAbTestService& abTestService,
                     ILevelEnvironment& levelEnvironment);

    virtual bool AbAllowToPropose() const = 0;
    virtual int AbLevelsDeltaCount() const = 0;
    // With all its stages, however it ended.
    virtual void OnLevelCompleted(GameMode mode) = 0;

    const AbTestData& CommonData() const;

private:
    void Level_OnLevelStateChanged(LevelState state);

    const std::string uaAllowKey;
    const std::string uaDeltaLevelsKey;
    IAbTestService& abTestService;
    ILevelEnvironment& levelEnvironment;
};

// One whose levels are counted for each mode.
class ModesRewardController : public RewardController {
public:
    virtual bool IsAvailable(GameMode mode) const;

    // As if one had been due for a while, before the first proposal.
    int GetCompletedLevelsCounter(GameMode mode) const;
    void SetCompletedLevelsCounter(GameMode mode, int value);
    void MarkProposed(GameMode mode) { SetCompletedLevelsCounter(mode, 0); }
    void IncrementCompletedLevels(GameMode mode) {
        SetCompletedLevelsCounter(mode, GetCompletedLevelsCounter(mode) + 1);
    }

protected:
    ModesRewardController(std::string levelsCounterPrefix, std::string uaAllowKey, std::string uaDeltaLevelsKey,
                          IAbTestService& abTestService, ILevelEnvironment& levelEnvironment);

private:
    std::string CounterKey(GameMode mode) const;

    const std::string levelsCounterPrefix;
};

// One whose levels are counted together.
class SingleModeRewardController : public RewardController {
public:
    virtual bool IsAvailable() const;

    int CompletedLevelsCounter() const;
    void SetCompletedLevelsCounter(int value);

protected:
    SingleModeRewardController(std::string levelsCounterKey, std::string uaAllowKey, std::string uaDeltaLevelsKey,
                               IAbTestService& abTestService, ILevelEnvironment& levelEnvironment);

private:
    const std::string levelsCounterKey;
};

// The least number of finished levels before the first proposal, which the developer menu can override.
class MinLevelForPropose {
public:
    explicit MinLevelForPropose(std::string uaMinLevelKey) : uaMinLevelKey(std::move(uaMinLevelKey)) {}

    int Value(int abMinLevel) const;
    void SetUaMinLevel(int value);
    void ClearUaMinLevelData();

private:
    const std::string uaMinLevelKey;
};

}  // namespace Trazzle
