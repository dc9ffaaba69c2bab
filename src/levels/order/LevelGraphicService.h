#pragma once

namespace Trazzle {

enum class GameMode;
class LevelGraphicSettings;

// Which colours a level wears.
class ILevelGraphicService {
public:
    virtual ~ILevelGraphicService() = default;
    // 0, and a line in the log, for a chapter without a profile.
    virtual int GetLevelProfileIndex(GameMode mode, int chapterIndex, int levelIndex) const = 0;
    virtual bool IsLevelProfileExists(GameMode mode, int chapterIndex, int levelIndex) const = 0;
    virtual int RandomRewardProposalSceneIndex() const = 0;
};

class LevelGraphicService final : public ILevelGraphicService {
public:
    LevelGraphicService();

    int GetLevelProfileIndex(GameMode mode, int chapterIndex, int levelIndex) const override;
    bool IsLevelProfileExists(GameMode mode, int chapterIndex, int levelIndex) const override;
    int RandomRewardProposalSceneIndex() const override;

private:
    const LevelGraphicSettings& settings;
};

}  // namespace Trazzle
