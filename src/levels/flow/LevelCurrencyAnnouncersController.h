#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "game/ILevelController.h"
#include "game/player/CurrencyType.h"

namespace Engine {
class TextRenderer;
}

namespace Trazzle {

class CurrencyLevelObject;
class ICoinCollector;
class PhysicalLevelObject;

// Shows what was found, where it was found.
class LevelCurrencyAnnouncersController final : public Engine::Tracked,
                                                public ILevelController,
                                                public IInitialStateReturn {
public:
    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override { DestroyAnnouncers(); }

    void PlayAnnouncer(Engine::Vector3 startPosition, float currencyCount);
    void DestroyAnnouncers();

private:
    void CoinCollectComponent_OnShouldCollectCoin(CurrencyLevelObject* coin, ICoinCollector*);
    void RewardCollectComponent_OnRewardDropped(PhysicalLevelObject* physicalLevel, CurrencyType, float count);

    std::vector<Engine::Ref<Engine::TextRenderer>> announcers;
};

}  // namespace Trazzle
