#include "meta/strength/ForceMeterController.h"

#include "game/Feature.h"
#include "game/IngameData.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/strength/ForceMeterScreen.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

static const IngameData::Field meterSettings("forceMeterRewardPackSettings",
                                             &IngameData::SettingsGroup::forceMeterRewardPackSettings);

static const Feature<ForceMeterController> strengthMeter(70, [](const FeatureServices& services) {
    return std::make_shared<ForceMeterController>(IngameData::Settings().forceMeterRewardPackSettings.Get(),
                                                  services.abTests, services.levelEnvironment);
});

ForceMeterController::ForceMeterController(ForceMeterRewardPackSettings* settings, IAbTestService& abTestService,
                                           ILevelEnvironment& levelEnvironment)
    : RecurringRewardController(
          {"forcemeter_show_counter", "ua_forcemeter_min_level", "forcemeter_levels_counter", "ua_forcemeter_allow",
           "ua_forcemeter_delta_count", &AbTestData::isForceMeterProposalAvailable,
           &AbTestData::finishedLevelsCountForForcemeterPropose, &AbTestData::minFinishedLevelsForForcemeterPropose},
          abTestService, levelEnvironment),
      settings(settings) {}

void ForceMeterController::SetupAvailableWeaponType(WeaponType weaponType) {
    if (settings) settings->SetupWeaponType(weaponType);
}

void ForceMeterController::Propose(GameMode mode, const Engine::Action<>& hidedCallback) {
    if (!IsAvailable(mode)) return hidedCallback();
    const Engine::Action<> onOver = BeginOffer(mode, hidedCallback);
    const int showIndex = ShowsCount();
    SetShowsCount(showIndex + 1);
    InstantPropose(onOver, showIndex);
    MarkProposed(mode);
}

void ForceMeterController::InstantPropose(const Engine::Action<>& hidedCallback, int showIndex) {
    InstantPropose(hidedCallback, settings.Get(), showIndex, {});
}

void ForceMeterController::InstantPropose(const Engine::Action<>& hidedCallback,
                                          SequenceRewardPackSettings* sequenceRewardPackSettings, int showIndex,
                                          const Engine::Action<>& hideBeginCallback) {
    const auto call = [this](const Engine::Action<>& callback) {
        return AnimatorView::Callback(this, [callback](AnimatorView&) { callback(); });
    };
    auto* screen = dynamic_cast<ForceMeterScreen*>(Ui::UiScreenManager::Instance()->ShowScreen(
        ScreenType::ForceMeter, {}, call(hidedCallback), {}, call(hideBeginCallback)));
    if (screen && sequenceRewardPackSettings)
        return screen->SetReward(sequenceRewardPackSettings->GetRewardPack(showIndex));
    // The level behind it would wait for ever.
    if (screen) return screen->Hide();
    hideBeginCallback();
    hidedCallback();
}

}  // namespace Trazzle
