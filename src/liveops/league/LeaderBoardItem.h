#pragma once

#include "core/store/PolymorphicObject.h"
#include "game/types/SkinTypes.h"

namespace Trazzle {

class BotSettings;
class PlayerLiveOpsLeagueData;

enum class LeaderBordItemType { None = 0, Bot = 1, Player = 2 };
ENUM_NAMES(LeaderBordItemType, None, Bot, Player)

// How well a bot plays.
enum class BotType { VeryLow = 0, Low = 1, Medium = 2, High = 3, VeryHigh = 4, Ultra = 5 };
ENUM_NAMES(BotType, VeryLow, Low, Medium, High, VeryHigh, Ultra)

// Somebody on the league's board.
class LeaderBoardItem : public PolymorphicObject {
public:
    LeaderBoardItem() = default;
    LeaderBoardItem(std::string id, std::string nickName, ShooterSkinType skinType)
        : id(std::move(id)), nickName(std::move(nickName)), shooterSkinType(skinType) {}

    virtual LeaderBordItemType ItemType() const { return LeaderBordItemType::None; }
    virtual ShooterSkinType SkinType() const { return shooterSkinType; }
    const std::string& Id() const { return id; }
    virtual std::string NickName() const { return nickName; }
    virtual void SetNickName(const std::string& value) { nickName = value; }
    float SkullsCount() const { return skullsCount; }
    virtual void AddSkulls(float skulls) { skullsCount += skulls; }
    virtual void Reset() { skullsCount = 0; }

    // It gains skulls while the player does.
    bool IsActive() const { return isActive; }
    void SetActive(bool value) { isActive = value; }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    std::string id;
    std::string nickName;
    float skullsCount = 0;
    ShooterSkinType shooterSkinType = ShooterSkinType::Archer;

private:
    bool isActive = false;
};

// The player's own row. What it holds is saved in his league record.
class PlayerLeaderBoardData final : public LeaderBoardItem {
public:
    explicit PlayerLeaderBoardData(PlayerLiveOpsLeagueData& data);

    LeaderBordItemType ItemType() const override { return LeaderBordItemType::Player; }
    // What he wears now.
    ShooterSkinType SkinType() const override;
    std::string NickName() const override;
    void SetNickName(const std::string& value) override;
    // Whole ones.
    void AddSkulls(float skulls) override;
    void Reset() override;

    float SkullsCountOnPreviousLeaderboardShow() const;
    void SetSkullsCountOnPreviousLeaderboardShow(float value);
    PlayerLiveOpsLeagueData& Data() const { return data; }

private:
    PlayerLiveOpsLeagueData& data;
};

// A rival that the game plays.
class BotLiveOpsLeagueData final : public LeaderBoardItem {
public:
    BotLiveOpsLeagueData() = default;
    BotLiveOpsLeagueData(const std::string& id, const std::string& nickName, ShooterSkinType skinType, BotType type,
                         Engine::DateTime today)
        : LeaderBoardItem(id, nickName, skinType), type(type), lastWorkDay(today.ToBinary()) {}

    LeaderBordItemType ItemType() const override { return LeaderBordItemType::Bot; }
    BotType Type() const { return type; }
    // How many skulls a cycle of the player's own time brings; by it the bot plays until it is set anew.
    void SetReceivedScorePerTime(float value) { receivedScorePerTime = value; }

    bool HasWorkedOn(Engine::DateTime day) const { return lastWorkDay == day.ToBinary(); }
    float ReceivedScoreTimePerLastDay() const { return receivedScoreTimePerLastDay; }
    void StartDay(Engine::DateTime day);
    // What it wins in so many seconds of play: by luck, around its own pace.
    void Calculate(const BotSettings& settings, Engine::DateTime today, float elapsed, float skullsMultiplier);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    BotType type = BotType::VeryLow;
    int64_t lastWorkDay = 0;
    float receivedScoreTimePerLastDay = 0;  // seconds of play
    float receivedScorePerTime = 0;
};

}  // namespace Trazzle
