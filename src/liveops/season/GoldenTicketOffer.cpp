#include "liveops/season/GoldenTicketOffer.h"

#include "engine/storage/PreferenceStore.h"
#include "game/Feature.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonOfferTriggers.h"
#include "presentation/screens/UiScreenManager.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

static const Engine::SettingsClass<GoldenTicketOfferSettings> settingsClass("GoldenTicketOfferSettings");

void IngameData::Offers::Fields(Engine::FieldVisitor& visit) { FIELDS(goldenTicketOfferSettings); }
static const IngameData::Field offerSettings("offers", &IngameData::SettingsGroup::offers);

static const Feature<GoldenTicketOffer> ticket(235, [](const FeatureServices& services) {
    return std::make_shared<GoldenTicketOffer>(IngameData::Settings().offers.goldenTicketOfferSettings.Get(),
                                               services.proposals.SeasonEventProposeController(), services.statistics,
                                               services.player, services.timeValidator);
});

GoldenTicketOffer::GoldenTicketOffer(GoldenTicketOfferSettings* itsSettings, SeasonEventProposeController& season,
                                     ICommonStatisticsService& commonStatistic,
                                     IPlayerStatisticService& playerStatistic, ITimeValidator& timeValidator)
    : BaseOffer({"GoldenTicketOffer", "golden_ticket_offer", "GoldenTicket"},
                itsSettings ? itsSettings->offer : AbOfferSettings(), commonStatistic, playerStatistic, timeValidator),
      settings(itsSettings),
      season(season) {}

BaseOffer::Triggers GoldenTicketOffer::CreateTrigers(const std::string& trigerId) {
    OfferTriggerRef chain =
        std::make_shared<CooldownOfferTriggerDecorator>(*this, std::make_shared<BaseOfferTrigger>());
    if (trigerId == OfferKeys::TrigerTypesId::AfterMinStepClaimed) {
        chain =
            std::make_shared<TimeFinishSeasonEventOfferTriggerDecorator>(season, settings->minSeasonTimeLeft, chain);
        chain = std::make_shared<AfterSeasonEventLevelsOfferTriggerDecorator>(season, settings->minClaimedStep, chain);
    }
    return {std::make_shared<OnceOfferTriggerDecorator>(*this, chain)};
}

std::string GoldenTicketOffer::ShowCounterKey() const {
    return BaseOffer::ShowCounterKey() + "_" + std::to_string(season.ShowsCount());
}

bool GoldenTicketOffer::IsActive() const {
    return IsMechanicAvailable() && IsRunning() && season.IsActive() && season.PointsToNextLevel() > 0;
}

void GoldenTicketOffer::ShowOffer(const Engine::Action<>& onProposeHidden) {
    const auto tell = [onProposeHidden](AnimatorView&) { onProposeHidden(); };
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::GoldenTicket, {}, {this, tell});
}

void GoldenTicketOffer::Use() {
    const Engine::PreferenceStore::Together together;
    playerStatistic.CurrencyData().AddCurrency(CurrencyType::SeasonEventPoints, season.PointsToNextLevel());
    if (IsRunning()) FinishOffer();
    AnalyticHelper::SendOfferPurchase(OfferType(), EntryPoint(), 0, 1);
}

}  // namespace Trazzle
