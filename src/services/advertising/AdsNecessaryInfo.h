#pragma once

#include "services/advertising/IAdvertisingManager.h"

namespace Trazzle {

// The advertisements' view of the player.
class AdsNecessaryInfo final : public Engine::Tracked, public Modules::General::IAdvertisingNecessaryInfo {
public:
    bool IsPersonalDataDeleted() const override;
    // The number of different levels that the player has finished.
    int CurrentPlayerLevel() const override;
};

}  // namespace Trazzle
