#pragma once

#include <vector>

#include "levels/progress/CommonAnnouncer.h"

namespace Trazzle {

class CurrencyReward;

// Signs over the cells on which the player has won a currency. They go back to their pool when the board closes.
class MonopolyCurrencyAnnouncers final {
public:
    void Initialize();
    void Deinitialize();

    void PlayAnnouncer(Engine::Node& root, const CurrencyReward& currencyReward);
    void PlayAnnouncer(Engine::Node& root, CurrencyType currencyType, float currencyCount);

private:
    Engine::Ref<const CurrencyAnnouncerSettings> settings;
    std::vector<Engine::Ref<MonopolyCurrencyAnnouncer>> announcers;
};

}  // namespace Trazzle
