#include "meta/offers/RateUsProposal.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "engine/device/Internet.h"
#include "game/Feature.h"
#include "game/ICommonStatisticsService.h"
#include "game/IRateUsService.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/time/TimeUtility.h"

namespace Trazzle {

using Engine::DateTime;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* dateKey = "rate_us_proposing_date";
constexpr const char* matchesKey = "rate_us_proposing_matches";
constexpr const char* storeAddress = "market://details?id=com.trazzle.game";

}  // namespace

static const Feature<RateUsProposal> rating(50, [](const FeatureServices& services) {
    return std::make_shared<RateUsProposal>(services.statistics, services.rateUs);
});

DateTime RateUsProposal::ProposeDate() const { return CustomPlayerPrefs::GetDateTime(dateKey); }
void RateUsProposal::SetProposeDate(DateTime value) { CustomPlayerPrefs::SetDateTime(dateKey, value); }
int RateUsProposal::ProposeMatchesCount() const { return CustomPlayerPrefs::GetInt(matchesKey); }
void RateUsProposal::SetProposeMatchesCount(int value) { CustomPlayerPrefs::SetInt(matchesKey, value); }

bool RateUsProposal::IsAtLeastOneDayPassed() const {
    return TimeUtility::IsAtLeastOneDayPassed(ProposeDate(), Engine::Clock::Now());
}
bool RateUsProposal::IsMatchesDelaySpend() const {
    return commonStatistic.MatchesCount() - ProposeMatchesCount() >= matchesDelay;
}
bool RateUsProposal::IsTodayMatchesDelaySpend() const { return commonStatistic.TodayMatchesCount() >= matchesDelay; }

bool RateUsProposal::CanPropose() const {
    return IsAtLeastOneDayPassed() && IsMatchesDelaySpend() && IsTodayMatchesDelaySpend() && !rateUsService.IsRated();
}

void RateUsProposal::Propose(const Engine::Action<>& onProposed) {
    if (!CanPropose()) return onProposed();
    SetProposeDate(Engine::Clock::Now());
    SetProposeMatchesCount(commonStatistic.MatchesCount());
    const auto onHided = [onProposed](AnimatorView&) { onProposed(); };
    if (!Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::RateUsFeedbackScreen, {}, onHided)) onProposed();
}

void RateUsProposal::RateRequset() {
    Engine::Internet::OpenAddress(storeAddress);
    rateUsService.RateApplication();
}

}  // namespace Trazzle
