/*
 * Reports advertisement happenings through static senders that need no object, and availability
 * checks through a member that does, because it reads intervals which have to be set beforehand.
 * The times of the last reports are kept outside the object and are reached through static
 * accessors.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "services/advertising/AdvertisingService.h"

namespace Modules::Advertising {

// Turns what happens to advertisements into analytics events.
class AdAnalyticsTracker {
public:
    using Text = const std::string&;
    // The kind and the placement, joined by an underscore, replace {0}. A changed format would
    // leave the times that are already stored unread.
    static constexpr const char* LastSendAvailabilityEventFormat = "last_send_{0}";

    // The least seconds between two checks of one placement that are reported. Others are not.
    void SetAdvertisingAvailabilityEventInfo(Engine::OrderedMap<AdModule, float> info) {
        // Replaces the whole table, so a kind that is absent from the new one is no longer
        // reported.
        advertisingAvailabilityEventInfo = std::move(info);
    }

    // Banners are left out of these three.
    static void SendAdRequested(IAdvertisingService& service, AdModule adModule, Text adIdentifier);
    static void SendAdRespond(IAdvertisingService& service, AdModule adModule, int delay,
                              AdActionResultType responseResultType, Text errorDescription, Text adIdentifier);
    static void SendAdExpire(IAdvertisingService& service, AdModule adModule, int delay, Text adIdentifier);

    static void SendImpressionDataReceive(IAdvertisingService& service, AdModule adModule, Text impressionJsonData,
                                          Text adIdentifier, float revenue);
    static void SendAdShow(IAdvertisingService& service, AdModule adModule, AdActionResultType responseResultType,
                           int delay, Text errorDescription, Text adIdentifier, Text placement);
    static void SendAdClick(IAdvertisingService& service, AdModule adModule, Text adIdentifier, Text placement);
    void SendAdAvailabilityCheck(IAdvertisingService& service, AdModule adModule, bool adAvailabilityStatus,
                                 Text placementName) const;

    static Engine::DateTime GetLastSendAvailabilityEventTime(Text moduleName, Text placementName);
    static void SetLastSendAvailabilityEventTime(Text moduleName, Text placementName, Engine::DateTime date);

private:
    // In seconds. It starts empty, and then no availability check is reported.
    Engine::OrderedMap<AdModule, float> advertisingAvailabilityEventInfo;
};

}  // namespace Modules::Advertising
