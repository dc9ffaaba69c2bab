#include "meta/proposals/PriceLook.h"

#include "game/Shortcuts.h"
#include "game/player/PlayerCurrencyData.h"

namespace Trazzle {

static const Engine::ComponentClass<PriceLook> component("PriceLook");

void PriceLook::SetPrice(const Engine::Button& button, CurrencyType currency, float price) {
    auto* look = button.Get<PriceLook>();
    if (!look) return;
    look->currency = currency;
    look->price = price;
    look->Refresh();
}

void PriceLook::OnEnabled() {
    Get<Engine::Button>()->SetCostly(true);
    listening.To(Currencies().OnAnyCurrencyCountChanged, this, &PriceLook::Refresh);
    Refresh();
}

void PriceLook::Refresh() {
    const bool wasPoor = std::exchange(isPoor, Currencies().GetEarnedCurrency(currency) < price);
    if (wasPoor == isPoor) return;
    auto& face = *Get<Engine::UiImage>();
    auto& button = *Get<Engine::Button>();
    if (isPoor) {
        usualSprite = face.Picture();
        usualPressedSprite = button.PressedSprite();
    }
    face.SetPicture(isPoor ? poorSprite.Get() : usualSprite.Get());
    button.SetPressedSprite(isPoor ? poorPressedSprite.Get() : usualPressedSprite.Get());
}

}  // namespace Trazzle
