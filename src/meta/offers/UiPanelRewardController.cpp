#include "meta/offers/UiPanelRewardController.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/Feature.h"
#include "game/IngameData.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

static const IngameData::Field shooterSettings("shooterSkinPanelsSettings",
                                               &IngameData::SettingsGroup::shooterSkinPanelsSettings);
static const IngameData::Field weaponSettings("weaponSkinPanelsSettings",
                                              &IngameData::SettingsGroup::weaponSkinPanelsSettings);

static const Feature<UiPanelRewardController> shooterPanel(
    150,
    [](const FeatureServices&) {
        return std::make_shared<UiPanelRewardController>(IngameData::Settings().shooterSkinPanelsSettings.Get(),
                                                         "ui_panel_shooter_skin_shows_count");
    },
    "ShooterSkin");
static const Feature<UiPanelRewardController> weaponPanel(
    160,
    [](const FeatureServices&) {
        return std::make_shared<UiPanelRewardController>(IngameData::Settings().weaponSkinPanelsSettings.Get(),
                                                         "ui_panel_weapon_skin_shows_count");
    },
    "WeaponSkin");

int UiPanelRewardController::ShowsCount() const { return CustomPlayerPrefs::GetInt(showCountsKey); }
void UiPanelRewardController::SetShowsCount(int value) { CustomPlayerPrefs::SetInt(showCountsKey, value); }

RewardRef UiPanelRewardController::GiveForVideo(const char* placement) {
    RewardRef reward = settings->GetRandomReward(ShowsCount());
    if (!reward) return nullptr;
    reward->Open();
    Modules::General::CommonEvents::SendAdVideoReward(placement);
    settings->MarkVideoWatched({});
    return reward;
}

}  // namespace Trazzle
