#pragma once

#include "core/store/BaseDataSaveHolder.h"
#include "game/player/PlayerRoomData.h"

namespace Trazzle {

struct PlayerMansionDataRecord : BaseDataSaveHolderData {
    std::vector<PlayerRoomData> mansionRoomsData;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(mansionRoomsData); }
};

// The rooms of the mansion, by index. An index without a room is logged, and changes or gives nothing.
class PlayerMansionData final : public BaseDataSaveHolder<PlayerMansionDataRecord> {
public:
    using Data = PlayerMansionDataRecord;
    static constexpr int MansionRoomsCount = 4;

    PlayerMansionData();

    PlayerRoomData* FindMansionRoomData(int roomIndex);
    void OpenRoom(int roomIndex);
    bool WasRoomOpened(int roomIndex);
    void MarkRoomCompleted(int roomIndex);
    bool WasRoomCompleted(int roomIndex);
    int FindMansionRoomObjectUpgrades(int roomIndex, MansionRoomObjectType objectType);
    void UpgradeMansionRoomObject(int roomIndex, MansionRoomObjectType objectType);
    void MarkObjectUpgradeHardEntered(int roomIndex, MansionRoomObjectType objectType);
};

}  // namespace Trazzle
