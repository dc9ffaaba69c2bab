#pragma once

#include "game/ManagerInterfaces.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/player/RealtimeTimer.h"
#include "meta/offers/OfferTriggers.h"
#include "meta/proposals/IProposalController.h"
#include "meta/proposals/RewardController.h"

namespace Trazzle {

class IPlayerStatisticService;

struct AbOfferSettings {
    bool IsAvailable = false;
    float DurationTime = 0;  // seconds
    float CooldownTime = 0;
    std::string Triger;  // see OfferKeys::TrigerTypesId

    void Fields(Engine::FieldVisitor& visit) { FIELDS(IsAvailable, DurationTime, CooldownTime, Triger); }
};

struct OfferKeys {
    // How the player came to an offer.
    struct EntryPoint {
        static constexpr const char* Auto = "auto";
        static constexpr const char* Vidget = "vidget";
        static constexpr const char* Store = "store";
        static constexpr const char* Season = "season";
        static constexpr const char* Outfits = "outfits";
        static constexpr const char* Guns = "guns";
    };
    struct TrigerTypesId {
        static constexpr const char* AfterMinStepClaimed = "after_min_step_claimed";
        static constexpr const char* AlongWithHappyHours = "along_with_happy_hours";
    };
};

// Something that is offered for a limited time, then rests before it may come again. One offer runs at a time, also
// over a restart of the game.
class BaseOffer : public Engine::Listener, public IInitializable, public IProposalController, public IShowsCount {
public:
    ~BaseOffer() override;

    void Initialize() final;

    bool IsMechanicAvailable() const override;
    bool IsEnoughLevelsFinished() const override { return true; }
    bool IsActive() const override;
    bool CanForcePropose() const override;
    bool ShouldShowAlert() const override { return false; }
    std::string TimeUi() const override;
    void AttemptStartProposal() override;
    void MarkForceProposed() override;
    int ShowsCount() const override;
    void SetShowsCount(int value) override;

    bool WasFirstOfferStarted() const { return ShowsCount() > 0; }
    bool IsAllTriggersActive() const;
    bool CanStartOffer() const;
    bool IsOfferCooldown() const { return offerCooldownTimer.IsTimerActive(); }
    Engine::TimeSpan TimeLeftOffer() const { return offerDurationTimer.TimeLeft(); }
    // The end of the time it runs, or of its rest.
    Engine::DateTime NextRunOfferDateTime() const;
    std::string UiTimerSkeletonGraphicSkin() const;
    const std::string& OfferId() const { return offerId; }
    const std::string& EntryPoint() const { return entryPoint; }
    const char* OfferType() const { return keys.offerType; }

    // Shows it, whether it runs or not; tells when the player has closed it.
    void ForcePropose(const std::string& from, const Engine::Action<>& onProposeHidden);
    void ForcePropose(const Engine::Action<>& onProposeHidden) {
        ForcePropose(OfferKeys::EntryPoint::Auto, onProposeHidden);
    }

    // The offer that started last and has not finished.
    static const BaseOffer* MutexObject() { return runningOffer.Get(); }

protected:
    struct Keys {
        const char* className;
        const char* prefsMainKey;
        const char* offerType;
    };
    using Triggers = std::vector<OfferTriggerRef>;

    BaseOffer(const Keys& keys, AbOfferSettings offerSettings, ICommonStatisticsService& commonStatistic,
              IPlayerStatisticService& playerStatistic, ITimeValidator& timeValidator);

    // Each chain of triggers must be active.
    virtual Triggers CreateTrigers(const std::string& trigerId) = 0;
    virtual void ShowOffer(const Engine::Action<>& onProposeHidden) = 0;
    virtual std::string ShowCounterKey() const { return Key("_show_counter"); }

    bool IsRunning() const { return offerDurationTimer.IsTimerActive(); }
    // Its rest begins.
    void FinishOffer();

    ICommonStatisticsService& commonStatistic;
    IPlayerStatisticService& playerStatistic;

private:
    std::string Key(const char* ending) const { return std::string(keys.prefsMainKey) + ending; }
    void StartOffer();
    void StartCooldown(float seconds);
    void SetNextRunOfferDateTime(Engine::DateTime value) const;

    static inline Engine::Ref<BaseOffer> runningOffer;

    const Keys keys;
    const AbOfferSettings offerSettings;
    ITimeValidator& timeValidator;
    const CommonMechanicAvailability uaAbTestMechanic;
    RealtimeTimer offerDurationTimer;
    RealtimeTimer offerCooldownTimer;
    Triggers triggers;
    const std::string offerId;
    std::string entryPoint;
};

}  // namespace Trazzle
