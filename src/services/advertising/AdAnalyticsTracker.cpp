/*
 * Forwards what happens to advertisements to CommonEvents, adding the network's name and a word
 * for the kind. The static senders pass their event on at once, while the availability check is
 * thinned out. It looks up the interval for the kind, compares it with the time stored for that
 * kind and placement, and stores a new time only when it sends. The time lives in the player prefs
 * and not in the object, so the trackers share it.
 */
#include "services/advertising/AdAnalyticsTracker.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "services/analytics/CommonEvents.h"

namespace Modules::Advertising {

using General::CommonEvents;
using General::CustomPlayerPrefs;

namespace {

// The words go into the events and, through TimeKey, into stored keys, so a changed word would
// also leave the times saved under the old one unread. A value outside the listed kinds gives an
// empty text.
std::string TypeWord(AdModule module) {
    switch (module) {
        case AdModule::None:
            return "None";
        case AdModule::Banner:
            return "banner";
        case AdModule::Interstitial:
            return "interstitial";
        case AdModule::RewardedVideo:
            return "video";
    }
    return {};
}

// The kind "video" and the placement "roulette" give "last_send_video_roulette". The network is
// not part of the key, so all networks share one time for each kind and placement.
std::string TimeKey(const std::string& moduleName, const std::string& placementName) {
    return Engine::Format(AdAnalyticsTracker::LastSendAvailabilityEventFormat, moduleName + "_" + placementName);
}

}  // namespace

void AdAnalyticsTracker::SendAdRequested(IAdvertisingService& service, AdModule adModule, Text adIdentifier) {
    if (adModule == AdModule::Banner) return;
    CommonEvents::SendAdRequest(service.ServiceName(), TypeWord(adModule), adIdentifier);
}

void AdAnalyticsTracker::SendAdRespond(IAdvertisingService& service, AdModule adModule, int delay,
                                       AdActionResultType responseResultType, Text errorDescription,
                                       Text adIdentifier) {
    if (adModule == AdModule::Banner) return;
    CommonEvents::SendAdRespond(service.ServiceName(), TypeWord(adModule), delay, Engine::NameOf(responseResultType),
                                errorDescription, adIdentifier);
}

void AdAnalyticsTracker::SendAdExpire(IAdvertisingService& service, AdModule adModule, int delay, Text adIdentifier) {
    if (adModule == AdModule::Banner) return;
    CommonEvents::SendAdExpire(service.ServiceName(), TypeWord(adModule), delay, adIdentifier);
}

// Banners are not held back here, and the kind is not passed on to the event.
void AdAnalyticsTracker::SendImpressionDataReceive(IAdvertisingService& service, AdModule, Text impressionJsonData,
                                                   Text adIdentifier, float revenue) {
    CommonEvents::SendImpressionData(service.ServiceName(), impressionJsonData, adIdentifier, revenue);
}

void AdAnalyticsTracker::SendAdShow(IAdvertisingService& service, AdModule adModule,
                                    AdActionResultType responseResultType, int delay, Text errorDescription,
                                    Text adIdentifier, Text placement) {
    CommonEvents::SendAdShow(service.ServiceName(), TypeWord(adModule), Engine::NameOf(responseResultType), delay,
                             errorDescription, adIdentifier, placement);
}

void AdAnalyticsTracker::SendAdClick(IAdvertisingService& service, AdModule adModule, Text adIdentifier,
                                     Text placement) {
    CommonEvents::SendAdClick(service.ServiceName(), TypeWord(adModule), adIdentifier, placement);
}

void AdAnalyticsTracker::SendAdAvailabilityCheck(IAdvertisingService& service, AdModule adModule,
                                                 bool adAvailabilityStatus, Text placementName) const {
    // A kind without an interval is not reported, so nothing goes out until
    // SetAdvertisingAvailabilityEventInfo has supplied one.
    const float* interval = advertisingAvailabilityEventInfo.Find(adModule);
    if (!interval) return;
    const std::string type = TypeWord(adModule);
    // Read once, so that the comparison and the stored time use the same moment.
    const Engine::DateTime now = Engine::Clock::Now();
    // With an interval of 30, a check 29 seconds after the last reported one is dropped, and one
    // after exactly 30 seconds is sent. A dropped check leaves the stored time alone, so frequent
    // checks cannot push the next report further away.
    if ((now - GetLastSendAvailabilityEventTime(type, placementName)).TotalSeconds() < *interval) return;
    CommonEvents::SendAdAvailabilityCheck(service.ServiceName(), type, adAvailabilityStatus, placementName);
    SetLastSendAvailabilityEventTime(type, placementName, now);
}

Engine::DateTime AdAnalyticsTracker::GetLastSendAvailabilityEventTime(Text moduleName, Text placementName) {
    return CustomPlayerPrefs::GetDateTime(TimeKey(moduleName, placementName));
}

void AdAnalyticsTracker::SetLastSendAvailabilityEventTime(Text moduleName, Text placementName, Engine::DateTime date) {
    CustomPlayerPrefs::SetDateTime(TimeKey(moduleName, placementName), date, true);
}

}  // namespace Modules::Advertising
