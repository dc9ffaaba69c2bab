#pragma once

#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"
#include "game/player/CurrencyType.h"
#include "presentation/tweens/CommonAnimation.h"
#include "presentation/ui/PressButtonUtility.h"

namespace Trazzle {

// The pictures and timings that all screens with rewards share.
class CommonRewardSettings final : public Engine::SettingsAsset {
public:
    struct CurrencySpritesSettings {
        CurrencyType type = CurrencyType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(type, sprite); }
    };
    struct CurrencyVisualSettings : CurrencySpritesSettings {
        std::string fxTrail;  // flies to the balance

        void Fields(Engine::FieldVisitor& visit) {
            CurrencySpritesSettings::Fields(visit);
            FIELDS(fxTrail);
        }
    };

    // On the button that leaves an offer, before and after something was taken.
    std::string nothingReceivedSkipText;
    std::string somethingReceivedSkipText;
    VectorAnimation moneyTrailAnimation;
    VectorAnimation scaleInCurrencyAnimation;  // of the balance's counter
    VectorAnimation scaleOutCurrencyAnimation;
    // Skins of an event's timer.
    std::string eventDisabledTimerSkin;
    std::string eventActiveTimerSkin;
    PressButtonUtility::Data liveOpsesButtonPressData;
    PressButtonUtility::Data offersButtonPressData;
    float offerAppearSoundDelay = 0;
    float offerRefreshRootsAfterHideAnimationDelay = 0;

    // Nothing for a currency without a row.
    Engine::Sprite* FindCurrencyRewardSprite(CurrencyType type) const;
    Engine::Sprite* FindShopPriceRewardSprite(CurrencyType type) const;
    std::string FindCurrencyTrailFx(CurrencyType type) const;

    // Of the button that leaves a screen; their delays are remote values.
    const FactorAnimation& SkipRootAlphaAnimation();
    const FactorAnimation& ForcemeterSkipRootAlphaAnimation();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    FactorAnimation skipRootAlphaAnimation;
    FactorAnimation forcemeterSkipRootAlphaAnimation;
    std::vector<CurrencyVisualSettings> currencySpritesSettings;
    std::vector<CurrencySpritesSettings> priceSpritesSettings;
};

}  // namespace Trazzle
