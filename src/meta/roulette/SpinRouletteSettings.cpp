#include "meta/roulette/SpinRouletteSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Random.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<SpinRouletteSettings> settingsClass("SpinRouletteSettings");

namespace {

bool IsPremium(const RewardRef& reward) {
    const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
    return currency && currency->currencyType == CurrencyType::Premium;
}

// The look that stands at this place of a sequence, if it is among the rewards.
template <class T>
RewardRef FindOfSequence(const std::vector<T>& sequence, int index, const Rewards& rewards) {
    if (index < 0 || index >= static_cast<int>(sequence.size())) return nullptr;
    const auto found = std::ranges::find_if(rewards, [&](const RewardRef& reward) {
        const auto* skin = dynamic_cast<const SkinReward<T>*>(reward.get());
        return skin && skin->skinType == sequence[static_cast<size_t>(index)];
    });
    return found == rewards.end() ? nullptr : *found;
}

}  // namespace

bool SpinRouletteSettings::IsRewardDataAvailable(const RewardData* reward) const {
    if (!SingleRewardPackSettings::IsRewardDataAvailable(reward)) return false;
    const auto* weapon = dynamic_cast<const WeaponSkinReward*>(reward);
    if (!weapon) return true;
    const WeaponType type = IngameData::Settings().weaponSkinSettings->GetWeaponType(weapon->skinType);
    return GameServices::Instance()->PlayerStatisticService().ModesData().IsWeaponOpen(type);
}

Rewards SpinRouletteSettings::GetCommonShowRewardPack() {
    const int premiumTarget = Engine::Random::Shared().Range(minPremiumRewardCount, maxPremiumRewardCount + 1);
    Rewards chosen;
    for (int i = 0; i < rewardCountInPack; ++i) {
        Rewards candidates = SelectCandidates(chosen, premiumTarget);
        if (candidates.empty()) continue;
        if (RewardRef picked = RewardDataUtility::GetRandomReward(candidates)) chosen.push_back(std::move(picked));
    }
    Engine::Random::Shared().Shuffle(chosen);
    return chosen;
}

// Of the first kind that still has a place and something to give.
Rewards SpinRouletteSettings::SelectCandidates(const Rewards& chosen, int premiumTarget) {
    const auto isOf = [](RewardType type) { return [type](const RewardRef& each) { return each->Type() == type; }; };
    const struct {
        Rewards rewards;
        std::ptrdiff_t places;
    } kinds[] = {
        {AvailableShooterSkinsRewardData(),
         shooterSkinsCount - std::ranges::count_if(chosen, isOf(RewardType::ShooterSkin))},
        {AvailableWeaponSkinsRewardData(),
         weaponSkinsCount - std::ranges::count_if(chosen, isOf(RewardType::WeaponSkin))},
        {AvailablePremiumCurrencyRewardData(), premiumTarget - std::ranges::count_if(chosen, IsPremium)},
    };
    for (const auto& [rewards, places] : kinds) {
        if (Rewards left = RewardDataUtility::Without(rewards, chosen); places > 0 && !left.empty()) return left;
    }
    return RewardDataUtility::Without(AvailableCurrencyRewardData(), chosen);
}

RewardRef SpinRouletteSettings::GetRandomSpinReward(int showIndex, Rewards rewards, bool isFreeSpin) const {
    RewardRef chosen = isFreeSpin ? FindOfSequence(firstSequenceWeaponSkinRewards, showIndex, rewards)
                                  : FindOfSequence(firstSequenceShooterSkinRewards, showIndex, rewards);
    return chosen ? chosen : RewardDataUtility::GetRandomReward(rewards);
}

// Looks

Engine::Sprite* SpinRouletteSettings::CurrencyIconData::FindCurrencyIcon(float value) const {
    if (value < minCurrencyForMediumPack) return smallIcon.Get();
    return (value > maxCurrencyForMediumPack ? bigIcon : mediumIcon).Get();
}

Engine::Sprite* SpinRouletteSettings::FindCurrencyIcon(CurrencyType type, float value) const {
    const auto found = std::ranges::find(currencyIconData, type, &CurrencyIconData::currencyType);
    if (found != currencyIconData.end()) return found->FindCurrencyIcon(value);
    CustomDebug::LogFormat("No icon data fount for currency type {0} in {1}", type, Name());
    return nullptr;
}

Engine::Sprite* SpinRouletteSettings::FindShooterSkinActiveIcon(ShooterSkinType skin) const {
    return IngameData::Settings().shooterSkinsSettings->GetUiOutlineSprite(skin);
}
Engine::Sprite* SpinRouletteSettings::FindShooterSkinClaimedIcon(ShooterSkinType skin) const {
    return IngameData::Settings().shooterSkinsSettings->GetUiOutlineDisabledSprite(skin);
}
Engine::Sprite* SpinRouletteSettings::FindWeaponSkinActiveIcon(WeaponSkinType skin) const {
    return IngameData::Settings().weaponSkinSettings->GetUiOutlineSprite(skin);
}
Engine::Sprite* SpinRouletteSettings::FindWeaponSkinClaimedIcon(WeaponSkinType skin) const {
    return IngameData::Settings().weaponSkinSettings->GetUiOutlineDisabledSprite(skin);
}

// Fields

void SpinRouletteSettings::CurrencyIconData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currencyType, smallIcon, mediumIcon, bigIcon, minCurrencyForMediumPack, maxCurrencyForMediumPack);
}

void SpinRouletteSettings::SpinSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rotateDuration, spinCurve, fxShowDelay, fxShowDuration, fxHideDelay, fxHideDuration);
}

void SpinRouletteSettings::TutorialPropose::Fields(Engine::FieldVisitor& visit) {
    FIELDS(fadeAnimation, enablingButtonDelay, pressingButtonDelay, proposingDelay);
}

void SpinRouletteSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    WheelSectors::Fields(visit);
    FIELDS(shooterSkinsCount, weaponSkinsCount, gemsForSpin, minPremiumRewardCount, maxPremiumRewardCount,
           currencyIconData, refreshDelayForSpinningState, refreshRewardDelayForSpinningState, rouletteWheelSprite,
           rewardSpinSettings, refreshSpinSettings, tutorialPropose);
    FIELDS(secondsRestToStartAnimateTimer, timerBounceAnimation, firstSequenceWeaponSkinRewards,
           firstSequenceShooterSkinRewards, buttonsBlendAnimation, hideRewardSceneDelay);
}

}  // namespace Trazzle
