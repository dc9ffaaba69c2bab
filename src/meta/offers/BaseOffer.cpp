#include "meta/offers/BaseOffer.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Guid.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "presentation/time/TimerTextConverters.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* wasForceProposedKey = "_force_show";
constexpr const char* nextRunKey = "_next_run_offer_date_time";

}  // namespace

// One that runs since the last time is the running one before any other may start.
BaseOffer::BaseOffer(const Keys& itsKeys, AbOfferSettings settings, ICommonStatisticsService& common,
                     IPlayerStatisticService& player, ITimeValidator& validator)
    : commonStatistic(common),
      playerStatistic(player),
      keys(itsKeys),
      offerSettings(std::move(settings)),
      timeValidator(validator),
      uaAbTestMechanic(std::string("ua_ab_test_mechanic_") + keys.className),
      offerDurationTimer(Key("_duration_timer_key"), timeValidator, false),
      offerCooldownTimer(Key("_reload_timer_key"), timeValidator, false),
      offerId(Engine::Guid::New().Text()) {
    if (offerDurationTimer.IsTimerActive()) runningOffer = this;
}

BaseOffer::~BaseOffer() {
    for (const OfferTriggerRef& trigger : triggers) trigger->Deinitialize();
}

void BaseOffer::Initialize() {
    const bool isRunning = offerDurationTimer.IsTimerActive();
    const bool isResting = offerCooldownTimer.IsTimerActive();
    if (isRunning && isResting) {
        CustomDebug::LogFormat("Offer {0} reload and duration timers are active simultaneously. Wrong logic detected",
                               keys.className);
    }
    offerDurationTimer.SetTimeOverCallback({this, &BaseOffer::FinishOffer});
    offerCooldownTimer.SetTimeOverCallback({this, &BaseOffer::AttemptStartProposal});
    if (isRunning) offerDurationTimer.Initialize();
    if (isResting) offerCooldownTimer.Initialize();

    triggers = CreateTrigers(offerSettings.Triger);
    for (const OfferTriggerRef& trigger : triggers) {
        listening.To(trigger->OnActivated, this, &BaseOffer::AttemptStartProposal);
        trigger->Initialize();
    }
    if (!isRunning && !isResting) AttemptStartProposal();
}

// What it knows

bool BaseOffer::IsMechanicAvailable() const { return uaAbTestMechanic.IsAvailable(offerSettings.IsAvailable); }

bool BaseOffer::IsAllTriggersActive() const {
    return std::ranges::all_of(triggers, [](const OfferTriggerRef& trigger) { return trigger->IsActive(); });
}

bool BaseOffer::IsActive() const {
    return IsMechanicAvailable() && IsAllTriggersActive() && offerDurationTimer.IsTimerActive();
}

bool BaseOffer::CanStartOffer() const {
    return !IsOfferCooldown() && IsMechanicAvailable() && IsAllTriggersActive() && !IsRunning();
}

bool BaseOffer::CanForcePropose() const { return IsActive() && !CustomPlayerPrefs::GetBool(Key(wasForceProposedKey)); }
void BaseOffer::MarkForceProposed() { CustomPlayerPrefs::SetBool(Key(wasForceProposedKey), true); }

int BaseOffer::ShowsCount() const { return CustomPlayerPrefs::GetInt(ShowCounterKey()); }
void BaseOffer::SetShowsCount(int value) { CustomPlayerPrefs::SetInt(ShowCounterKey(), value); }

Engine::DateTime BaseOffer::NextRunOfferDateTime() const {
    return CustomPlayerPrefs::GetDateTime(Key(nextRunKey), Engine::DateTime::MaxValue());
}
void BaseOffer::SetNextRunOfferDateTime(Engine::DateTime value) const {
    CustomPlayerPrefs::SetDateTime(Key(nextRunKey), value);
}

std::string BaseOffer::TimeUi() const {
    return IsActive() ? UsualUiTimerTimeConverter().Convert(offerDurationTimer) : std::string();
}

std::string BaseOffer::UiTimerSkeletonGraphicSkin() const {
    const CommonRewardSettings& settings = *IngameData::Settings().commonRewardSettings;
    return !IsActive() || CanForcePropose() ? settings.eventDisabledTimerSkin : settings.eventActiveTimerSkin;
}

// Its life

void BaseOffer::AttemptStartProposal() {
    if (CanStartOffer()) StartOffer();
}

void BaseOffer::StartOffer() {
    if (!IsMechanicAvailable()) {
        return CustomDebug::Log("Live ops should be started. No comply with the live ops's conditions");
    }
    if (!IsAllTriggersActive()) return;  // asked before it is counted: the last start allowed is one, too
    CustomPlayerPrefs::SetBool(Key(wasForceProposedKey), false);
    SetShowsCount(ShowsCount() + 1);
    runningOffer = this;
    offerCooldownTimer.Stop();
    offerDurationTimer.SetTimeOverCallback({this, &BaseOffer::FinishOffer});
    offerDurationTimer.Start(offerSettings.DurationTime);
    SetNextRunOfferDateTime(offerDurationTimer.FinishTime());
    OnStarted.Raise();
}

void BaseOffer::FinishOffer() {
    offerDurationTimer.Stop();
    runningOffer = nullptr;
    StartCooldown(offerSettings.CooldownTime);
    SetNextRunOfferDateTime(offerCooldownTimer.FinishTime());
    OnFinished.Raise();
}

void BaseOffer::StartCooldown(float seconds) {
    offerCooldownTimer.SetTimeOverCallback({this, &BaseOffer::AttemptStartProposal});
    offerCooldownTimer.Start(seconds);
}

void BaseOffer::ForcePropose(const std::string& from, const Engine::Action<>& onProposeHidden) {
    entryPoint = from;
    if (IsActive()) AnalyticHelper::SendOfferShow(keys.offerType, entryPoint);
    ShowOffer(onProposeHidden);
}

}  // namespace Trazzle
