#pragma once

#include <any>
#include <memory>

#include "engine/storage/JsonReader.h"
#include "levels/repository/BonusLevelObjectData.h"
#include "levels/repository/StageLevelObjectData.h"

namespace Trazzle {

// One object that a level places. Others know a record by its address.
struct LevelObjectData {
    int index = 0;     // of its template; content names the template itself: "object": "objects/crate"
    std::string name;  // for the links in content; most need none
    Engine::Vector3 position;
    Engine::Vector3 rotation;  // degrees
    bool isLockZ = false;
    LevelObjectMoveSettings moveSettings;
    std::vector<Engine::Vector3> jointsPoints;  // from the position
    std::string additionalInfo;                 // JSON with the settings of its kind; content has them as plain fields
    std::string colorsInfo;                     // the same with its colour; in content "colorType": "Red"
    bool isLinkedObjectsPart = false;
    int createdStageIndex = 0;  // the boss stage at which it enters
    bool shouldPlayEffectsOnPush = false;
    std::vector<StageLevelObjectData> stageData;  // one for each boss stage
    BonusLevelObjectData bonusData;

    // The additional information in the form of its kind. Each attempt asks for it, so it is read only when it is new.
    template <class T>
    const T& Info() const {
        if (!std::any_cast<T>(&info) || infoText != additionalInfo) {
            T read;
            Engine::JsonReader::Read(additionalInfo, read);
            info = std::move(read);
            infoText = additionalInfo;
        }
        return *std::any_cast<T>(&info);
    }
    // Not fallen out of the level, with that boss stage or an earlier one.
    bool IsThereIn(int stage) const;
    // Defined beside LevelObject, which reads what its kind alone has.
    void Fields(Engine::FieldVisitor& visit);

private:
    mutable std::any info;
    mutable std::string infoText;
};

// Which objects hang together, by their places in the level. Content uses their names:
//     "links": [{"mainObject": "spikes", "linkedObjects": ["crate"]}]
struct LinkerData {
    struct Link {
        int mainObject = 0;
        std::vector<int> linkedObjects;
    };
    std::vector<Link> links;
};

// What a level holds, in the order in which it is made. Shared by everybody who loads the level.
struct LevelData {
    std::vector<std::shared_ptr<LevelObjectData>> levelObjectsData;
    LinkerData linkerData;
    float pathDistance = 0;  // of the path that may be drawn

    void Fields(Engine::FieldVisitor& visit);
    // Mends coins whose settings were once written with a bracket too many.
    void Refresh();

private:
    int FindPlace(const std::string& name, Engine::FieldVisitor& visit) const;
};

}  // namespace Trazzle
