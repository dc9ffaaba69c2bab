#include "meta/offers/AdsSkinPanelsSettings.h"

#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/RealtimeTimer.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "presentation/time/TimerTextConverters.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<AdsShooterSkinPanelSettings> shooterPanel("AdsShooterSkinPanelSettings");
static const Engine::SettingsClass<AdsWeaponSkinPanelSettings> weaponPanel("AdsWeaponSkinPanelSettings");

AdsSkinPanelsSettings::AdsSkinPanelsSettings() = default;
AdsSkinPanelsSettings::~AdsSkinPanelsSettings() = default;

void AdsSkinPanelsSettings::Initialize(Engine::Action<> onTimerRefreshCallback) {
    cooldownTimer = std::make_unique<RealtimeTimer>(TimerPostfix(), GameServices::Instance()->TimeValidator(), true);
    cooldownTimer->Initialize();
    cooldownTimer->SetTimeOverCallback(std::move(onTimerRefreshCallback));
}

void AdsSkinPanelsSettings::MarkVideoWatched(Engine::Action<> onTimerRefreshCallback) {
    cooldownTimer->Start(ButtonCooldown());
    cooldownTimer->SetTimeOverCallback(std::move(onTimerRefreshCallback));
}

bool AdsSkinPanelsSettings::IsCoolDownExpired() const { return cooldownTimer->IsTimeOver(); }
std::string AdsSkinPanelsSettings::UiTimeLeft() const {
    return cooldownTimer->ConvertTime(UsualUiTimerTimeConverter());
}

RewardRef AdsSkinPanelsSettings::GetRandomReward(int showIndex) {
    if (ShouldProposeSequenceReward(showIndex)) {
        if (RewardRef reward = GetSequenceReward(showIndex); reward && IsRewardAvailable(*reward)) return reward;
    }
    Rewards rewards = CommonAvailableRewards();
    return RewardDataUtility::GetRandomReward(rewards);
}

template <class T>
Rewards SkinPanelSettings<T>::CommonAvailableRewards() {
    Rewards rewards = reward;
    std::erase_if(rewards, [this](const RewardRef& each) { return !IsRewardAvailable(*each); });
    return rewards;
}

template <class T>
bool SkinPanelSettings<T>::ShouldProposeSequenceReward(int showIndex) const {
    return showIndex < static_cast<int>(sequenceReward.size());
}

template <class T>
RewardRef SkinPanelSettings<T>::GetSequenceReward(int showIndex) {
    const Rewards rewards = sequenceReward;
    if (showIndex >= 0 && ShouldProposeSequenceReward(showIndex)) return rewards[static_cast<size_t>(showIndex)];
    CustomDebug::Log("Wrong index");
    return nullptr;
}

template <class T>
bool SkinPanelSettings<T>::IsRewardAvailable(const RewardData& each) const {
    if (dynamic_cast<const T*>(&each)) return each.IsAvailableForRewardPack();
    CustomDebug::LogFormat("Wrong check logic detected in {0} for reward data", Name());
    return false;
}

template <class T>
void SkinPanelSettings<T>::Fields(Engine::FieldVisitor& visit) {
    visit("reward", reward.records);
    visit("sequenceReward", sequenceReward.records);
}

template class SkinPanelSettings<ShooterSkinReward>;
template class SkinPanelSettings<WeaponSkinReward>;

float AdsShooterSkinPanelSettings::ButtonCooldown() const { return RemoteValues().videoShooterSkinProposalCooldown; }
float AdsWeaponSkinPanelSettings::ButtonCooldown() const { return RemoteValues().videoWeaponSkinProposalCooldown; }

bool AdsWeaponSkinPanelSettings::IsRewardAvailable(const RewardData& each) const {
    if (!SkinPanelSettings::IsRewardAvailable(each)) return false;
    const WeaponSkinType skinType = dynamic_cast<const WeaponSkinReward&>(each).skinType;
    return availableWeaponType == WeaponType::None ||
           IngameData::Settings().weaponSkinSettings->GetWeaponType(skinType) == availableWeaponType;
}

}  // namespace Trazzle
