#pragma once

#include "app/records/CurrencyType.h"
#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// The pictures of rewards.
// PROVISIONAL: only those of currencies.
class CommonRewardSettings final : public Engine::SettingsAsset {
public:
    struct CurrencyData {
        CurrencyType type = CurrencyType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) {
            visit("type", type);
            visit("sprite", sprite);
        }
    };

    // Nothing for a currency without one.
    Engine::Sprite* FindCurrencyRewardSprite(CurrencyType type) const {
        for (const CurrencyData& data : currencyData) {
            if (data.type == type) return data.sprite.Get();
        }
        return nullptr;
    }
    void Fields(Engine::FieldVisitor& visit) override { visit("currencyData", currencyData); }

private:
    std::vector<CurrencyData> currencyData;
};

}  // namespace Trazzle
