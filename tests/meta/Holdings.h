#pragma once

#include <ostream>

#include "game/GameServices.h"
#include "game/IShopService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "meta/rewards/Rewards.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"

// What the player has, as the records hold it; or what a reward is worth.
struct Holdings {
    float coins = 0;
    float gems = 0;
    int looks = 0;
    float hammers = 0;
    float dice = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(coins, gems, looks, hammers, dice); }

    static Holdings Now() {
        using namespace Trazzle;
        const GameServices& services = *GameServices::Instance();
        const PlayerCurrencyData& currencies = Currencies();
        return {currencies.GetEarnedCurrency(CurrencyType::Simple), currencies.GetEarnedCurrency(CurrencyType::Premium),
                static_cast<int>(services.ShopService().ShooterSkins().BoughtItems().size() +
                                 services.ShopService().WeaponSkins().BoughtItems().size()),
                currencies.GetEarnedCurrency(CurrencyType::MansionHammers),
                currencies.GetEarnedCurrency(CurrencyType::RollBones)};
    }
    static Holdings Of(const Trazzle::RewardRef& reward) {
        const auto* currency = dynamic_cast<const Trazzle::CurrencyReward*>(reward.get());
        if (!currency) return {0, 0, 1};
        const auto amount = [currency](Trazzle::CurrencyType type) {
            return currency->currencyType == type ? currency->value : 0;
        };
        using enum Trazzle::CurrencyType;
        return {amount(Simple), amount(Premium), 0, amount(MansionHammers), amount(RollBones)};
    }

    Holdings operator+(const Holdings& other) const {
        return {coins + other.coins, gems + other.gems, looks + other.looks, hammers + other.hammers,
                dice + other.dice};
    }
    bool operator==(const Holdings&) const = default;
    friend std::ostream& operator<<(std::ostream& out, const Holdings& each) {
        return out << each.coins << " coins, " << each.gems << " gems, " << each.looks << " looks, " << each.hammers
                   << " hammers, " << each.dice << " dice";
    }
};
