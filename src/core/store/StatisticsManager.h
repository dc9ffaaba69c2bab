#pragma once

#include <string>

#include "core/ioc/IRegisterable.h"

namespace Modules::General {

// The player's switches and counters that modules need without knowing the game. Each lives under its own key.
class IStatisticsManager {
public:
    // Gets the new number when it has changed.
    Engine::Event<int> OnCurrentLevelChanged;

    virtual ~IStatisticsManager() = default;
    virtual bool IsVibrationEnabled() const = 0;
    virtual void SetVibrationEnabled(bool value) = 0;
    virtual bool IsMusicEnabled() const = 0;
    virtual void SetMusicEnabled(bool value) = 0;
    virtual bool IsSoundEnabled() const = 0;
    virtual void SetSoundEnabled(bool value) = 0;
    virtual int CurrentLevelNumber() const = 0;
    virtual void SetCurrentLevelNumber(int value) = 0;
    virtual int CurrentKeysCount() const = 0;
    virtual void SetCurrentKeysCount(int value) = 0;
    virtual int CurrentStarsCount() const = 0;
    virtual void SetCurrentStarsCount(int value) = 0;
    virtual int SoftCurrency() const = 0;
    virtual void SetSoftCurrency(int value) = 0;
    virtual std::string CountryCode() const = 0;
    virtual void SetCountryCode(const std::string& value) = 0;
    bool IsLocatedInChina() const { return CountryCode() == "ch"; }
};

class StatisticsManager final : public Engine::Tracked, public IStatisticsManager, public IRegisterable {
public:
    int Order() const override { return -10; }
    int ServiceId() const override { return 20; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) override;

    bool IsVibrationEnabled() const override;
    void SetVibrationEnabled(bool value) override;
    bool IsMusicEnabled() const override;
    void SetMusicEnabled(bool value) override;
    bool IsSoundEnabled() const override;
    void SetSoundEnabled(bool value) override;
    int CurrentLevelNumber() const override;
    void SetCurrentLevelNumber(int value) override;
    int CurrentKeysCount() const override;
    void SetCurrentKeysCount(int value) override;
    int CurrentStarsCount() const override;
    void SetCurrentStarsCount(int value) override;
    int SoftCurrency() const override;
    void SetSoftCurrency(int value) override;
    std::string CountryCode() const override;
    void SetCountryCode(const std::string& value) override;
};

}  // namespace Modules::General
