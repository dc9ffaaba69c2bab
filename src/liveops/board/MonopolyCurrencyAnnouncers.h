#pragma once

#include <vector>

#include "levels/progress/CommonAnnouncer.h"

namespace Trazzle {

class CurrencyReward;

// Signs over the cells on which the player has won a currency. They go back to their pool when they are seen no more.
class MonopolyCurrencyAnnouncers final {
public:
    void Initialize();
    void Deinitialize() { GiveBack(true); }

    void PlayAnnouncer(Engine::Node& root, const CurrencyReward& currencyReward);
    void PlayAnnouncer(Engine::Node& root, CurrencyType currencyType, float currencyCount);

private:
    // All, or those that have faded.
    void GiveBack(bool isAll);

    Engine::Ref<const CurrencyAnnouncerSettings> settings;
    std::vector<Engine::Ref<MonopolyCurrencyAnnouncer>> announcers;
};

}  // namespace Trazzle
