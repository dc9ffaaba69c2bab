#include "core/store/StatisticsManager.h"

#include "core/ioc/FluentDescriptor.h"
#include "core/store/CustomPlayerPrefs.h"

namespace Modules::General {

namespace {

using Prefs = CustomPlayerPrefs;

constexpr const char* vibrationKey = "settings_vibration_state";
constexpr const char* musicKey = "settings_music_state";
constexpr const char* soundKey = "settings_sound_state";
constexpr const char* countryCodeKey = "country_code";

struct Counter {
    const char* key;
    int byDefault;

    int Value() const { return Prefs::GetInt(key, byDefault); }
    // False when the counter has the value already.
    bool Set(int value) const {
        if (value == Value()) return false;
        Prefs::SetInt(key, value);
        return true;
    }
};

constexpr Counter currentLevelNumber{"current_level_number", 1};
constexpr Counter currentKeysCount{"current_keys_count", 0};
constexpr Counter currentStarsCount{"current_stars_count", 0};
constexpr Counter softCurrency{"soft_currency", 0};

}  // namespace

void StatisticsManager::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                                 Engine::Action<IRegisterable&, InitializationStatus>) {
    Foundation::Ioc::CreateService<StatisticsManager>(container, Foundation::Ioc::ServiceRef(this))
        .BindTo<IStatisticsManager>()
        .AsSingleton();
    onCompleteCallback();
}

bool StatisticsManager::IsVibrationEnabled() const { return Prefs::GetBool(vibrationKey, true); }
void StatisticsManager::SetVibrationEnabled(bool value) { Prefs::SetBool(vibrationKey, value); }
bool StatisticsManager::IsMusicEnabled() const { return Prefs::GetBool(musicKey, true); }
void StatisticsManager::SetMusicEnabled(bool value) { Prefs::SetBool(musicKey, value); }
bool StatisticsManager::IsSoundEnabled() const { return Prefs::GetBool(soundKey, true); }
void StatisticsManager::SetSoundEnabled(bool value) { Prefs::SetBool(soundKey, value); }

int StatisticsManager::CurrentLevelNumber() const { return currentLevelNumber.Value(); }
void StatisticsManager::SetCurrentLevelNumber(int value) {
    if (currentLevelNumber.Set(value)) OnCurrentLevelChanged.Raise(value);
}
int StatisticsManager::CurrentKeysCount() const { return currentKeysCount.Value(); }
void StatisticsManager::SetCurrentKeysCount(int value) { currentKeysCount.Set(value); }
int StatisticsManager::CurrentStarsCount() const { return currentStarsCount.Value(); }
void StatisticsManager::SetCurrentStarsCount(int value) { currentStarsCount.Set(value); }
int StatisticsManager::SoftCurrency() const { return softCurrency.Value(); }
void StatisticsManager::SetSoftCurrency(int value) { softCurrency.Set(value); }

std::string StatisticsManager::CountryCode() const { return Prefs::GetString(countryCodeKey); }
void StatisticsManager::SetCountryCode(const std::string& value) { Prefs::SetString(countryCodeKey, value); }

}  // namespace Modules::General
