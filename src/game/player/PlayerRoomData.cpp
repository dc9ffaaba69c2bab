#include "game/player/PlayerRoomData.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

void PlayerRoomData::ObjectData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(objectType, upgradesCount, wasHardEntered);
}

void PlayerRoomData::Fields(Engine::FieldVisitor& visit) { FIELDS(wasRoomOpened, wasRoomCompleted, objectData); }

const PlayerRoomData::ObjectData* PlayerRoomData::Find(MansionRoomObjectType type) const {
    const auto found = std::find_if(objectData.begin(), objectData.end(),
                                    [type](const ObjectData& object) { return object.objectType == type; });
    return found == objectData.end() ? nullptr : &*found;
}

const PlayerRoomData::ObjectData* PlayerRoomData::FindOrLog(MansionRoomObjectType type) const {
    const ObjectData* object = Find(type);
    if (!object) Modules::General::CustomDebug::LogFormat("No data found for {0} in mansion objects data", type);
    return object;
}

PlayerRoomData::ObjectData* PlayerRoomData::FindOrLog(MansionRoomObjectType type) {
    return const_cast<ObjectData*>(std::as_const(*this).FindOrLog(type));
}

std::vector<MansionRoomObjectType> PlayerRoomData::GetAvailableObjectsTypes() const {
    std::vector<MansionRoomObjectType> types;
    for (const ObjectData& object : objectData) types.push_back(object.objectType);
    return types;
}

void PlayerRoomData::WriteAvailableObjects(const std::vector<MansionRoomObjectType>& types) {
    for (MansionRoomObjectType type : types) {
        if (!Find(type)) objectData.push_back({type});
    }
}

void PlayerRoomData::IncrementObjectUpgrade(MansionRoomObjectType type) {
    if (ObjectData* object = FindOrLog(type)) ++object->upgradesCount;
}

void PlayerRoomData::MarkObjectUpgradeHardEntered(MansionRoomObjectType type) {
    if (ObjectData* object = FindOrLog(type)) object->wasHardEntered = true;
}

bool PlayerRoomData::WasObjectUpgradeHardEntered(MansionRoomObjectType type) const {
    const ObjectData* object = FindOrLog(type);
    return object && object->wasHardEntered;
}

int PlayerRoomData::FindObjectUpgradesCount(MansionRoomObjectType type) const {
    const ObjectData* object = Find(type);
    return object ? object->upgradesCount : 0;
}

void PlayerRoomData::UnmarkAllObjectsUpgradeHardEntered() {
    for (ObjectData& object : objectData) object.wasHardEntered = false;
}

}  // namespace Trazzle
