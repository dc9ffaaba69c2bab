/*
 * Answers questions about the player from the privacy and statistics managers, and names the
 * fields of the default advertising rules to a visitor. The two managers are looked up on demand,
 * because they may not exist yet when this object is made. The first successful lookup also
 * subscribes to changes, so the events here are raised after some query has found the manager.
 */
#include "services/advertising/AdvertisingManagerSettings.h"

#include "core/ioc/EventDispatcher.h"
#include "core/ioc/Services.h"

namespace Modules::Advertising {

void DefaultAdvertisingTestData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(advertisingAvailabilityEventInfo, minLevelForBannerShowing, minLevelForInterstitialShowing,
           delayBetweenInterstitials, isNeedShowInterstitialBeforeResult, isNeedShowInterstitialAfterResult,
           isNeedShowInterstitialAfterBackground, isNeedShowInactivityInterstitial, delayBetweenInactivityInterstitials,
           isNeedShowSettingsOpenInterstitials, isNeedShowSettingsCloseInterstitials,
           isNeedShowGalleryOpenInterstitials, isNeedShowGalleryCloseInterstitials, isNeedShowInGameRestartInterstitial,
           isNeedShow9ChestInterstitial, isNeedShowInterstitialAfterSegment);
}

// A missing privacy manager reads as not deleted.
bool AdsNecessaryInfoServiceImplementation::IsPersonalDataDeleted() const {
    const General::IPrivacyManager* manager = PrivacyManager();
    return manager && manager->WasPersonalDataDeleted();
}

// The -1 also reaches the choice of placement settings, which takes the level from here.
int AdsNecessaryInfoServiceImplementation::CurrentPlayerLevel() const {
    const General::IStatisticsManager* manager = StatisticsManager();
    return manager ? manager->CurrentLevelNumber() : -1;
}

General::IPrivacyManager* AdsNecessaryInfoServiceImplementation::PrivacyManager() const {
    if (!privacyManager) {
        privacyManager = General::Services::PrivacyManager();
        if (privacyManager) {
            // The lookup is const, but the event is raised on this object, hence the cast. It is
            // valid as long as the object itself is not declared const.
            auto* self = const_cast<AdsNecessaryInfoServiceImplementation*>(this);
            using Message = General::Abstraction::PrivacyPersonalDataDeletingDetected;
            General::EventDispatcher::Subscribe<Message>(
                {self, [self](const Message&) { self->OnPersonalDataDeletingDetect.Raise(); }});
        }
    }
    return privacyManager.Get();
}

General::IStatisticsManager* AdsNecessaryInfoServiceImplementation::StatisticsManager() const {
    // A failed lookup is tried again on the next call; a successful one is kept, so the
    // subscription is not repeated.
    if (!statisticsManager) {
        statisticsManager = General::Services::StatisticsManager();
        if (statisticsManager) {
            auto* self = const_cast<AdsNecessaryInfoServiceImplementation*>(this);
            // The number passed in is ignored and the level is read again, so listeners get the
            // same value as a query at that moment.
            statisticsManager->OnCurrentLevelChanged.Add(
                self, [self](int) { self->OnPlayerLevelUpdate.Raise(self->CurrentPlayerLevel()); });
        }
    }
    return statisticsManager.Get();
}

}  // namespace Modules::Advertising
