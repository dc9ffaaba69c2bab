#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

#include "core/ioc/ServiceType.h"
#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerStatisticService.h"
#include "game/types/SkinTypes.h"

namespace Trazzle {

// Tells when something new is owned.
class IContentOpen {
public:
    Engine::Event<> OnAnyContentOpened;
    virtual ~IContentOpen() = default;
};

// What the player owns of one kind of looks, in the order in which it was won.
template <class T>
class IngameItemsShop : public Engine::Tracked, public IContentOpen {
public:
    Engine::Event<T> OnOpened;

    const std::vector<T>& BoughtItems() const { return boughtItems; }
    bool IsBought(T item) const { return std::ranges::find(boughtItems, item) != boughtItems.end(); }

    // Of the items that count.
    bool HasAll(const std::function<bool(T)>& counts = [](T) { return true; }) const {
        return std::ranges::all_of(NamesOf(T()).Entries(), [&](const auto& entry) {
            const auto item = static_cast<T>(entry.value);
            return entry.value == 0 || IsBought(item) || !counts(item);
        });
    }

    void Open(T item) {
        if (IsBought(item)) return;
        boughtItems.push_back(item);
        SaveData();
        OnOpened.Raise(item);
        OnAnyContentOpened.Raise();
    }
    // For the simple currency. Nothing happens when there is too little.
    void Buy(T item) {
        if (IsBought(item)) return Complain("Already item bought. {0} this {1}.", item);
        if (playerStatistic.CurrencyData().TryRemoveCurrency(CurrencyType::Simple, GetItemPrice(item))) Open(item);
    }
    void CancelBought(T item) {
        const auto found = std::ranges::find(boughtItems, item);
        if (found == boughtItems.end()) return Complain("Item isn't bought. {0} this {1}.", item);
        boughtItems.erase(found);
        SaveData();
    }
    void OpenAll() {
        for (const auto& entry : NamesOf(T()).Entries()) {
            if (entry.value != 0) Open(static_cast<T>(entry.value));
        }
    }

protected:
    using Prefs = Modules::General::CustomPlayerPrefs;

    // Every player owns the initial items; the shop begins with them, and they come back at every start.
    IngameItemsShop(std::string savedKey, IPlayerStatisticService& playerStatistic,
                    const std::vector<T>& initialBoughtSkins)
        : savedKey(std::move(savedKey)), playerStatistic(playerStatistic) {
        boughtItems = Prefs::GetObjectValue<std::vector<T>>(this->savedKey).value_or(initialBoughtSkins);
        for (const T item : initialBoughtSkins) Open(item);
        SaveData();
    }
    virtual float GetItemPrice(T item) const = 0;

private:
    void SaveData() const {
        Prefs::SetObjectValue(savedKey, boughtItems);
        Engine::PreferenceStore::SaveSoon();
    }
    void Complain(const char* message, T item) const {
        Modules::General::CustomDebug::LogFormat(message, item, Foundation::Ioc::TypeDisplayName(typeid(*this)));
    }

    std::string savedKey;
    IPlayerStatisticService& playerStatistic;
    std::vector<T> boughtItems;
};

}  // namespace Trazzle
