#pragma once

#include <string>
#include <vector>

#include "engine/storage/SettingsAsset.h"
#include "game/modes/GameMode.h"

namespace Trazzle::Levels::Order {

// Neither a boss nor a bonus level.
bool IsCommon(const std::string& sublevelId);

struct ChapterData {
    // One level, played as a short run of sublevels. Each is named by the title of its header.
    struct LevelData {
        std::vector<std::string> sublevels;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::vector<LevelData> levels;
    int index = 0;  // its place in the authored order, which stays with it when the order changes

    // How many sublevels there are.
    int Count() const;
    std::vector<std::string> CommonIds() const;

    void Fields(Engine::FieldVisitor& visit);
};

// What a player meets in one mode, in order.
class ModeData {
public:
    static constexpr size_t MaxLevelsInChapter = 20;

    GameMode mode = GameMode::None;
    std::vector<ChapterData> chapters;
    std::vector<std::string> specialUaLevels;  // for advertising builds

    int SublevelsCount() const;

    void Fields(Engine::FieldVisitor& visit);

private:
    void Validate(Engine::FieldVisitor& visit);
};

class LevelsOrder final : public Engine::SettingsAsset {
public:
    std::vector<ModeData> modesData;
    std::vector<ModeData> abTestModesData;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle::Levels::Order
