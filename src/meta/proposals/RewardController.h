#pragma once

#include <string>

#include "engine/base/Action.h"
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

    std::string CounterKey(GameMode mode) const;

private:
    const std::string levelsCounterPrefix;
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

// One that begins after some levels, comes again and again, and is counted.
class RecurringRewardController : public ModesRewardController, public IShowsCount {
public:
    bool IsAvailable(GameMode mode) const override;
    int ShowsCount() const override;
    void SetShowsCount(int value) override;

    int MinLevelForPropose() const { return minLevel.Value(CommonData().*description.minLevel); }
    bool IsMinLevelReached(GameMode mode) const;
    void SetUaMinLevel(int value) { minLevel.SetUaMinLevel(value); }
    void ClearUaMinLevelData() { minLevel.ClearUaMinLevelData(); }

    // The player has taken something of what is offered, or left it.
    static void AnswerOffer();
    // What an earlier run has offered and nobody has answered is due as before.
    static void TakeBackOffer();

protected:
    // Comes before the offer is counted: until it is answered a note says how the counters stood, in case the program
    // ends there. The result is to be called when the offer is over.
    Engine::Action<> BeginOffer(GameMode mode, const Engine::Action<>& onOver);

    // What tells the controllers apart.
    struct Description {
        const char* showsCountKey;
        const char* uaMinLevelKey;
        const char* levelsCounterPrefix;
        const char* uaAllowKey;
        const char* uaDeltaLevelsKey;
        bool AbTestData::*isEnabled;
        int AbTestData::*levelsDelta;
        int AbTestData::*minLevel;
    };

    RecurringRewardController(const Description& description, IAbTestService& abTestService,
                              ILevelEnvironment& levelEnvironment);

private:
    bool AbAllowToPropose() const override { return CommonData().*description.isEnabled; }
    int AbLevelsDeltaCount() const override { return CommonData().*description.levelsDelta; }
    void OnLevelCompleted(GameMode mode) override;

    const Description description;
    Trazzle::MinLevelForPropose minLevel;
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

}  // namespace Trazzle
