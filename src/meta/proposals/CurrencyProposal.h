#pragma once

#include "game/player/CurrencyType.h"
#include "meta/proposals/IProposable.h"

namespace Trazzle {

// Something for a price in one of the player's currencies.
class CurrencyProposal final : public IProposable {
public:
    CurrencyProposal(float price, CurrencyType currencyType) : price(price), currencyType(currencyType) {}

    bool IsAvailable() const override { return true; }
    bool CanPropose() const override { return true; }
    // Takes the price, or tells the player what is missing.
    void Propose(const Engine::Action<bool>& onProposed) override;

    static void ShowNotEnoughPopup(CurrencyType currencyType);

private:
    float price;
    CurrencyType currencyType;
};

}  // namespace Trazzle
