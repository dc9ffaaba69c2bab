#include "levels/order/LevelsOrder.h"

#include "core/platform/BuildInfo.h"
#include "game/modes/GameModeExtension.h"
#include "levels/order/LevelsContainer.h"

namespace Trazzle::Levels::Order {

static const Engine::SettingsClass<LevelsOrder> settings("LevelsOrder");

void ChapterData::LevelData::Fields(Engine::FieldVisitor& visit) { FIELDS(sublevels); }

void ChapterData::Fields(Engine::FieldVisitor& visit) { FIELDS(levels, index); }

int ChapterData::Count() const {
    int count = 0;
    for (const LevelData& level : levels) count += static_cast<int>(level.sublevels.size());
    return count;
}

std::vector<std::string> ChapterData::CommonIds() const {
    std::vector<std::string> ids;
    for (const LevelData& level : levels) {
        for (const std::string& id : level.sublevels) {
            if (IsCommon(id)) ids.push_back(id);
        }
    }
    return ids;
}

bool IsCommon(const std::string& id) {
    return LevelTypeExtension::IsCommonLevel(LevelsContainer::GetLevelType(GameMode::Draw, id));
}

void ModeData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(mode, chapters, specialUaLevels);
    if (visit.IsReading()) Validate(visit);
}

void ModeData::Validate(Engine::FieldVisitor& visit) {
    if (chapters.size() > MaxLevelsInChapter) {
        visit.Problem("a mode has at most 20 chapters");
        chapters.resize(MaxLevelsInChapter);
    }
    for (size_t i = 0; i < chapters.size(); ++i) chapters[i].index = static_cast<int>(i);
}

int ModeData::SublevelsCount() const {
    int count = Modules::General::BuildInfo::IsUaBuild ? static_cast<int>(specialUaLevels.size()) : 0;
    for (const ChapterData& chapter : chapters) count += chapter.Count();
    return count;
}

void LevelsOrder::Fields(Engine::FieldVisitor& visit) { FIELDS(modesData, abTestModesData); }

}  // namespace Trazzle::Levels::Order
