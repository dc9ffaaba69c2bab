/*
 * Takes the game's two test data objects from the registered test service and keeps their
 * addresses. Six thresholds in the common data are then overwritten in place, so whoever reads
 * that object sees these numbers instead of the ones it arrived with.
 */
#include "services/abtest/GameAbTestService.h"

#include "core/ioc/Services.h"
#include "game/content/AbTestData.h"
#include "services/abtest/AbTestService.h"

namespace Trazzle::ServiceUtil {

AbTestService::AbTestService() {
    const auto service = Modules::General::Services::GetRequiredService<Modules::General::IAbTestService>();
    commonData = &service->GetTestData<AbTestData>();
    adsData = &service->GetTestData<IngameAdsAbTestData>();

    // Whatever the remote data say.
    commonData->videoShooterSkinProposalMinLevel = 0;
    commonData->videoWeaponSkinProposalMinLevel = 0;
    commonData->minLevelForSeasonEvent = 4;
    commonData->minLevelForLeague = 6;
    commonData->minLevelForBoltwingSpinOff = 7;
    commonData->minLevelForMonopoly = 11;
}

}  // namespace Trazzle::ServiceUtil
