#pragma once

#include "engine/storage/SettingsAsset.h"
#include "game/player/PlayerRoomData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// What the mansion gives and takes.
// PROVISIONAL: only how the menu darkens while the player is led to an offer, and how much the objects need.
class MansionRewardPackSettings final : public Engine::SettingsAsset {
public:
    struct RoomObjectsData {
        MansionRoomObjectType type = MansionRoomObjectType::None;
        int totalUpgrades = 0;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(type, totalUpgrades); }
    };

    std::vector<RoomObjectsData> roomObjectsData;
    FactorAnimation fadeAnimation;

    // 0 for an object that no room has.
    int FindObjectTotalUpgrades(MansionRoomObjectType type) const {
        for (const RoomObjectsData& object : roomObjectsData) {
            if (object.type == type) return object.totalUpgrades;
        }
        return 0;
    }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(roomObjectsData, fadeAnimation); }
};

}  // namespace Trazzle
