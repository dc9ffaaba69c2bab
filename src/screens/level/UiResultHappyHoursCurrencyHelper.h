#pragma once

#include "engine/ui/UiText.h"
#include "game/player/CurrencyType.h"
#include "liveops/happyhours/HappyHoursVisualSettings.h"

namespace Trazzle {
class LiveOpsEventController;
}

namespace Trazzle::Ui {

// A currency in the list of what a level has earned.
struct ResultCurrencyData {
    CurrencyType currencyType = CurrencyType::None;
    Engine::Ref<Engine::Node> showRoot;
    Engine::Ref<Engine::UiText> currencyCounter;
    std::vector<Engine::Ref<Engine::Graphic>> graphics;  // coloured while it counts

    void Fields(Engine::FieldVisitor& visit);
};

// Counts a currency up to what happy hours have made of it.
class UiResultHappyHoursCurrencyHelper final : public Engine::Tracked {
public:
    UiResultHappyHoursCurrencyHelper(const std::vector<ResultCurrencyData>& currencyData, std::string sfxKey)
        : currencyData(currencyData), sfxKey(std::move(sfxKey)) {}

    // Nothing happens unless the level was played in happy hours that the player knew of.
    void PlayAnimation(const LiveOpsEventController& controller, const HappyHoursVisualSettings* visualSettings,
                       CurrencyType currencyType);
    void Deinitialize();

private:
    const std::vector<ResultCurrencyData>& currencyData;
    std::string sfxKey;
    NumberAnimation numberAnimation;  // with the ends of this play
};

}  // namespace Trazzle::Ui
