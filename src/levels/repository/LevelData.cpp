#include "levels/repository/LevelData.h"

#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

namespace {

// A link as content writes it.
struct NamedLink {
    std::string mainObject;
    std::vector<std::string> linkedObjects;

    void Fields(Engine::FieldVisitor& visit) {
        visit("mainObject", mainObject);
        visit("linkedObjects", linkedObjects);
    }
};

}  // namespace

void BonusLevelObjectData::Fields(Engine::FieldVisitor& visit) {
    visit("stageIndex", stageIndex);
    visit("linearVelocity", linearVelocity);
    visit("angularVelocity", angularVelocity);
    visit("acceleration", acceleration);
    visit("currencyType", currencyType);
    visit("currencyAmount", currencyAmount);
}

void LevelObjectData::Fields(Engine::FieldVisitor& visit) {
    Engine::Ref<LevelObject> object;
    visit("object", object);
    if (object) index = object->Index();
    visit("name", name);
    visit("position", position);
    visit("rotation", rotation);
    visit("isLockZ", isLockZ);
    visit("moveSettings", moveSettings);
    visit("jointsPoints", jointsPoints);
    visit("additionalInfo", additionalInfo);
    visit("colorsInfo", colorsInfo);
    visit("isLinkedObjectsPart", isLinkedObjectsPart);
    visit("createdStageIndex", createdStageIndex);
    visit("shouldPlayEffectsOnPush", shouldPlayEffectsOnPush);
    visit("stageData", stageData);
    visit("bonusData", bonusData);
}

void LevelData::Fields(Engine::FieldVisitor& visit) {
    visit("pathDistance", pathDistance);
    visit("levelObjectsData", levelObjectsData);
    std::vector<NamedLink> links;
    visit("links", links);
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
