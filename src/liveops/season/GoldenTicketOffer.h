#pragma once

#include "engine/storage/SettingsAsset.h"
#include "meta/offers/BaseOffer.h"

namespace Trazzle {

class SeasonEventProposeController;

class GoldenTicketOfferSettings final : public Engine::SettingsAsset {
public:
    AbOfferSettings offer;
    int minClaimedStep = 0;     // of the season's ladder
    int minSeasonTimeLeft = 0;  // seconds

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(offer, minClaimedStep, minSeasonTimeLeft); }
};

// For half a day a golden ticket hangs beside the season. It is good for one step of the ladder: for a video the player
// gets the points that lack for the next rewards, and the ticket is used up.
class GoldenTicketOffer final : public BaseOffer {
public:
    GoldenTicketOffer(GoldenTicketOfferSettings* settings, SeasonEventProposeController& season,
                      ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                      ITimeValidator& timeValidator);

    // One that hangs stays for its time, unless there is no step left to lift the player to.
    bool IsActive() const override;
    // Whoever has watched its video gets the points, also when its time has run out meanwhile.
    void Use();

protected:
    Triggers CreateTrigers(const std::string& trigerId) override;
    void ShowOffer(const Engine::Action<>& onProposeHidden) override;
    // Each season has tickets of its own.
    std::string ShowCounterKey() const override;

private:
    Engine::Ref<GoldenTicketOfferSettings> settings;
    SeasonEventProposeController& season;
};

}  // namespace Trazzle
