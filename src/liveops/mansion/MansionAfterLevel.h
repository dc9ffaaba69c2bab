#pragma once

#include <optional>

#include "game/EventInterfaces.h"
#include "game/player/PlayerRoomData.h"

namespace Trazzle {

class MansionRewardPackSettings;
class PlayerMansionData;

// The player has got the last hammers for something in the mansion.
class MansionAfterLevel final : public Engine::Tracked, public IAfterLevelStop {
public:
    // Something that he can complete, and has not been led to yet.
    struct Object {
        int roomIndex = 0;
        MansionRoomObjectType type = MansionRoomObjectType::None;
    };
    static std::optional<Object> FindObject(PlayerMansionData& mansion, const MansionRewardPackSettings& settings,
                                            float hammers);

    void Plan() override;
    Call FindCall() override { return object ? Call::IfNobodyElseDoes : Call::None; }
    void Show(const Engine::Action<>& next) override;
    bool HasMusic() const override { return true; }

private:
    std::optional<Object> object;
};

}  // namespace Trazzle
