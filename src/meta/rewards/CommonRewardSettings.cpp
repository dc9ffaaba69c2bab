/*
 * Looks up the pictures and trail effects of currencies and hands out the alpha animations of skip
 * buttons. Both tables go through one search by currency type, and a missing row gives null or an
 * empty string without a log line. The animations are members of the settings, and their delay is
 * refreshed from the remote values on each request.
 */
#include "meta/rewards/CommonRewardSettings.h"

#include <algorithm>

#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonRewardSettings> settingsClass("CommonRewardSettings");

namespace {

// Works for both row types because each has a type field. The first match wins, and the pointer
// leads into the vector, so it is good only while that stays unchanged.
template <class T>
const T* Find(const std::vector<T>& records, CurrencyType type) {
    const auto found = std::ranges::find(records, type, &T::type);
    return found == records.end() ? nullptr : &*found;
}

}  // namespace

Engine::Sprite* CommonRewardSettings::FindCurrencyRewardSprite(CurrencyType type) const {
    const auto* record = Find(currencySpritesSettings, type);
    return record ? record->sprite.Get() : nullptr;
}

Engine::Sprite* CommonRewardSettings::FindShopPriceRewardSprite(CurrencyType type) const {
    const auto* record = Find(priceSpritesSettings, type);
    return record ? record->sprite.Get() : nullptr;
}

std::string CommonRewardSettings::FindCurrencyTrailFx(CurrencyType type) const {
    const auto* record = Find(currencySpritesSettings, type);
    return record ? record->fxTrail : std::string();
}

// Overwrites the delay held in the settings and returns the same object each time, so a later call
// also changes what earlier callers refer to.
const FactorAnimation& CommonRewardSettings::SkipRootAlphaAnimation() {
    skipRootAlphaAnimation.SetDelay(RemoteValues().proposalSkipShowDelay);
    return skipRootAlphaAnimation;
}

const FactorAnimation& CommonRewardSettings::ForcemeterSkipRootAlphaAnimation() {
    forcemeterSkipRootAlphaAnimation.SetDelay(RemoteValues().forcemeterSkipShowDelay);
    return forcemeterSkipRootAlphaAnimation;
}

void CommonRewardSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(nothingReceivedSkipText, somethingReceivedSkipText, skipRootAlphaAnimation, forcemeterSkipRootAlphaAnimation,
           currencySpritesSettings, priceSpritesSettings, moneyTrailAnimation, scaleInCurrencyAnimation,
           scaleOutCurrencyAnimation, eventDisabledTimerSkin, eventActiveTimerSkin, liveOpsesButtonPressData,
           offersButtonPressData, offerAppearSoundDelay, offerRefreshRootsAfterHideAnimationDelay);
}

}  // namespace Trazzle
