#include "levels/repository/LevelData.h"

#include <algorithm>

#include "game/player/CurrencyType.h"

namespace Trazzle {

namespace {

// A link as content writes it.
struct NamedLink {
    std::string mainObject;
    std::vector<std::string> linkedObjects;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(mainObject, linkedObjects); }
};

}  // namespace

void BonusLevelObjectData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(stageIndex, linearVelocity, angularVelocity, acceleration, currencyType, currencyAmount);
}

bool LevelObjectData::IsThereIn(int stage) const {
    const auto fall = std::ranges::find(stageData, true, &StageLevelObjectData::isFreeFall);
    return fall == stageData.end() || stage < fall - stageData.begin();
}

void LevelData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(pathDistance, levelObjectsData);
    std::vector<NamedLink> links;
    FIELDS(links);
    for (const NamedLink& link : links) {
        LinkerData::Link found{FindPlace(link.mainObject, visit), {}};
        for (const std::string& name : link.linkedObjects) found.linkedObjects.push_back(FindPlace(name, visit));
        linkerData.links.push_back(std::move(found));
    }
}

void LevelData::Refresh() {
    static constexpr std::string_view broken = "\"CurrencyType\":2,\"CurrencyCount\":10.0}}";
    for (const auto& object : levelObjectsData) {
        std::string& info = object->additionalInfo;
        for (size_t at = info.find(broken); at != std::string::npos; at = info.find(broken, at)) {
            at += broken.size() - 1;
            info.erase(at, 1);
        }
    }
}

int LevelData::FindPlace(const std::string& name, Engine::FieldVisitor& visit) const {
    for (size_t i = 0; i < levelObjectsData.size(); ++i) {
        if (levelObjectsData[i]->name == name) return static_cast<int>(i);
    }
    visit.Problem("links: no object has the name \"" + name + "\"");
    return 0;
}

}  // namespace Trazzle
