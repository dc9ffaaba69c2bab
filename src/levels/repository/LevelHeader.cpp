#include "levels/repository/LevelHeader.h"

#include "core/store/CustomDebug.h"
#include "engine/storage/ContentReader.h"

namespace Trazzle {

using Engine::Assets;
using Engine::ContentReader;

static const Engine::RecordAsset<LevelHeader> headerAsset("header");

void LevelHeader::Fields(Engine::FieldVisitor& visit) {
    FIELDS(title, mode, isDisabled, projectilesCount, weaponType, levelType, stagesCount, stageProjectilesCount);
}

void LevelBody::Keep(const std::function<bool(const LevelObjectData&)>& isKept) {
    std::vector<std::shared_ptr<LevelObjectData>> kept;
    std::vector<int> places;  // to which each one moves; -1: it goes
    for (const auto& object : data.levelObjectsData) {
        places.push_back(isKept(*object) ? static_cast<int>(kept.size()) : -1);
        if (places.back() >= 0) kept.push_back(object);
    }
    data.levelObjectsData = std::move(kept);

    auto& links = data.linkerData.links;
    for (LinkerData::Link& link : links) {
        link.mainObject = places.at(static_cast<size_t>(link.mainObject));
        for (int& place : link.linkedObjects) place = places.at(static_cast<size_t>(place));
        std::erase(link.linkedObjects, -1);
    }
    std::erase_if(links, [](const auto& link) { return link.mainObject < 0 || link.linkedObjects.empty(); });
}

void LevelBody::LeaveOnlyMonolith(int monolithLevelObjectIndex) {
    Keep([&](const LevelObjectData& object) { return object.index == monolithLevelObjectIndex; });
}

void LevelBody::UpdateBackground(int visualIndex, int levelObjectIndex, bool shouldOverride) {
    const auto isOther = [&](const LevelObjectData& object) { return object.index != levelObjectIndex; };
    auto& objects = data.levelObjectsData;
    if (shouldOverride) Keep(isOther);
    if (!std::ranges::all_of(objects, [&](const auto& object) { return isOther(*object); })) return;
    auto background = std::make_shared<LevelObjectData>();
    background->index = levelObjectIndex;
    background->isLockZ = true;
    background->additionalInfo = "{\"spriteIndex\":" + std::to_string(visualIndex) + ",\"sortingOrder\":-1}";
    objects.push_back(std::move(background));
    Modules::General::CustomDebug::LogFormat("Create background with index {0} by default.", levelObjectIndex);
}

void LevelBody::SwapLevelObjectIndexes(int from, int to) {
    for (const auto& object : data.levelObjectsData) {
        if (object->index == from) object->index = to;
    }
}

static const auto bodyAsset = [] {
    Assets::AddLoader("body", [](const Assets::Entry& entry) {
        auto body = std::make_unique<LevelBody>();
        ContentReader::Read(entry.path, Assets::ReadFile(entry.file), body->data);
        return body;
    });
    return true;
}();

}  // namespace Trazzle
