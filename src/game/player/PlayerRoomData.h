#pragma once

#include <vector>

#include "engine/base/Fields.h"

namespace Trazzle {

enum class MansionRoomObjectType {
    None = 0,
    Arsenal = 1,
    Table = 2,
    Target = 3,
    DjRemote = 4,
    BarTable = 5,
    DiscoBall = 6,
    Pole = 7,
    Pumpkin = 8,
    Fireplace = 9,
    Bats = 10,
    Coffin = 11,
    CaveRock = 12,
    ArmorStand = 13,
    StormHammer = 14
};
ENUM_NAMES(MansionRoomObjectType, None, Arsenal, Table, Target, DjRemote, BarTable, DiscoBall, Pole, Pumpkin, Fireplace,
           Bats, Coffin, CaveRock, ArmorStand, StormHammer)

// The saved state of one room of the mansion. Changes are saved with the record that holds it.
struct PlayerRoomData {
    struct ObjectData {
        MansionRoomObjectType objectType = MansionRoomObjectType::None;
        int upgradesCount = 0;
        bool wasHardEntered = false;  // the end of a level has led the player to this object

        void Fields(Engine::FieldVisitor& visit);
    };

    bool wasRoomOpened = false;
    bool wasRoomCompleted = false;
    std::vector<ObjectData> objectData;

    void OpenRoom() { wasRoomOpened = true; }
    void MarkRoomCompleted() { wasRoomCompleted = true; }

    std::vector<MansionRoomObjectType> GetAvailableObjectsTypes() const;
    // Adds those that are missing.
    void WriteAvailableObjects(const std::vector<MansionRoomObjectType>& types);

    // These log and change nothing for a type that was never written.
    bool EnsureObjectExistance(MansionRoomObjectType type) const { return FindOrLog(type) != nullptr; }
    void IncrementObjectUpgrade(MansionRoomObjectType type);
    void MarkObjectUpgradeHardEntered(MansionRoomObjectType type);
    bool WasObjectUpgradeHardEntered(MansionRoomObjectType type) const;

    // 0, without a word, when there is none.
    int FindObjectUpgradesCount(MansionRoomObjectType type) const;
    void UnmarkAllObjectsUpgradeHardEntered();

    void Fields(Engine::FieldVisitor& visit);

private:
    const ObjectData* Find(MansionRoomObjectType type) const;
    const ObjectData* FindOrLog(MansionRoomObjectType type) const;
    ObjectData* FindOrLog(MansionRoomObjectType type);
};

}  // namespace Trazzle
