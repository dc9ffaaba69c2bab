#include "game/player/PlayerMansionData.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

PlayerMansionData::PlayerMansionData() : BaseDataSaveHolder("player_mansion_data") {
    data.mansionRoomsData.resize(std::max<size_t>(data.mansionRoomsData.size(), MansionRoomsCount));
    SaveData();
}

PlayerRoomData* PlayerMansionData::FindMansionRoomData(int roomIndex) {
    if (roomIndex >= 0 && static_cast<size_t>(roomIndex) < data.mansionRoomsData.size())
        return &data.mansionRoomsData[static_cast<size_t>(roomIndex)];
    Modules::General::CustomDebug::LogFormat("No data for index {0} exists. Wrong access", roomIndex);
    return nullptr;
}

void PlayerMansionData::OpenRoom(int roomIndex) {
    if (PlayerRoomData* room = FindMansionRoomData(roomIndex)) {
        room->OpenRoom();
        SaveData();
    }
}

bool PlayerMansionData::WasRoomOpened(int roomIndex) {
    const PlayerRoomData* room = FindMansionRoomData(roomIndex);
    return room && room->wasRoomOpened;
}

void PlayerMansionData::MarkRoomCompleted(int roomIndex) {
    if (PlayerRoomData* room = FindMansionRoomData(roomIndex)) {
        room->MarkRoomCompleted();
        SaveData();
    }
}

bool PlayerMansionData::WasRoomCompleted(int roomIndex) {
    const PlayerRoomData* room = FindMansionRoomData(roomIndex);
    return room && room->wasRoomCompleted;
}

int PlayerMansionData::FindMansionRoomObjectUpgrades(int roomIndex, MansionRoomObjectType objectType) {
    const PlayerRoomData* room = FindMansionRoomData(roomIndex);
    return room ? room->FindObjectUpgradesCount(objectType) : 0;
}

void PlayerMansionData::UpgradeMansionRoomObject(int roomIndex, MansionRoomObjectType objectType) {
    if (PlayerRoomData* room = FindMansionRoomData(roomIndex)) {
        room->IncrementObjectUpgrade(objectType);
        SaveData();
    }
}

void PlayerMansionData::MarkObjectUpgradeHardEntered(int roomIndex, MansionRoomObjectType objectType) {
    if (PlayerRoomData* room = FindMansionRoomData(roomIndex)) {
        room->MarkObjectUpgradeHardEntered(objectType);
        SaveData();
    }
}

}  // namespace Trazzle
