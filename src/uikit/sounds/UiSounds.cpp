#include "uikit/sounds/UiSounds.h"

#include "core/ioc/Services.h"
#include "core/platform/ISoundManager.h"
#include "core/store/StatisticsManager.h"
#include "engine/scene/Component.h"

namespace Modules::UiKit {

using General::Services;

static const Engine::ComponentClass<UiSoundPlayer> player("UiSoundPlayer");
static const Engine::SettingsClass<UiSoundSettings> settings("UiSoundSettings");
static const Engine::SettingsClass<UiSoundStorage> storage("UiSoundStorage");

void SoundSettings::Play() const {
    if (const auto sounds = Services::SoundManager()) sounds->AddSoundAndPlay(soundKey, soundClip.Get());
}

void UiSound::Play() const {
    const auto sounds = Services::SoundManager();
    if (!sounds) return;
    const std::string& key = customSoundKey.empty() ? sound : customSoundKey;
    if (customSoundKey.empty() && !sounds->ContainsSound(key)) sounds->AddSound(key, clip.Get(), false, -1);
    sounds->Play(key);
    const auto statistics = Services::StatisticsManager();
    if (statistics && statistics->IsVibrationEnabled()) Engine::Vibration::Play(vibrationType);
}

void UiSoundSettings::PlayButtonDefaultSound() const {
    UiSound{buttonDefaultSound, buttonDefaultCustomSoundKey, buttonDefaultVibrationType, clip}.Play();
}

std::vector<std::string> UiSoundSettings::GetSoundTypes() { return UiSoundTypes::Types(); }
const std::vector<std::string>& UiSoundSettings::GetSoundsList() const {
    return UiSoundTypes::SoundsOf(buttonDefaultSoundType);
}

void UiSoundSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(buttonDefaultSoundType, buttonDefaultSound, buttonDefaultCustomSoundKey, buttonDefaultVibrationType, clip);
}

Engine::AudioClip* UiSoundStorage::GetSound(const std::string& audioClipName) const {
    const auto found =
        std::ranges::find_if(audioClips, [&](const auto& clip) { return clip->Name() == audioClipName; });
    return found == audioClips.end() ? nullptr : found->Get();
}

void UiSoundPlayer::Play() const {
    if (!IsCustomType()) return UiSoundSettings::Instance().PlayButtonDefaultSound();
    UiSound{sound, customSoundKey, vibrationType, clip}.Play();
}

std::vector<std::string> UiSoundPlayer::GetSoundTypes() { return UiSoundTypes::Types(); }
const std::vector<std::string>& UiSoundPlayer::GetSoundsList() const { return UiSoundTypes::SoundsOf(soundType); }

void UiSoundPlayer::Fields(Engine::FieldVisitor& visit) {
    FIELDS(uiType, trigger, soundType, sound, customSoundKey, vibrationType, clip);
}

std::vector<std::string> UiSoundTypes::Types() {
    std::vector<std::string> types;
    for (const auto& [type, sounds] : SoundTypes) types.push_back(type);
    return types;
}

const std::vector<std::string>& UiSoundTypes::SoundsOf(const std::string& type) {
    static const std::vector<std::string> none;
    const auto* sounds = SoundTypes.Find(type);
    return sounds ? *sounds : none;
}

// clang-format off
const Engine::OrderedMap<std::string, std::vector<std::string>> UiSoundTypes::SoundTypes{
    {"Achievement", {"Achievement01", "Achievement02", "Achievement03", "Achievement04", "Achievement05",
                     "Achievement06"}},
    {"Buy", {"Buy01", "Buy02", "Buy03"}},
    {"ChestOpen", {"Unlocked", "ChestOpen01", "ChestOpen02"}},
    {"Click", {"Click", "Click01", "Click02", "Click03", "Click04Switch", "Click05Digital", "Click06No", "Click06Yes",
               "Click07", "Click08", "Click09No", "Click09Yes", "Click10", "Click11"}},
    {"Coins", {"Money", "Coins01", "Coins02"}},
    {"Counter", {"CounterLoop", "CounterOneShot"}},
    {"Gems", {"Gems01", "Gems02", "Gems03", "Gems04", "Gold"}},
    {"Lose", {"Lose01", "Lose02", "Lose03", "Lose04", "Lose05", "Lose06"}},
    {"Win", {"WinBells01", "PopupLevelCompleted", "TotalLevelCompleted", "WinBells02", "WinBells03", "WinBells04",
             "WinBells05", "WinSmall01", "WinSmall02", "WinSmall03"}},
    {"Shining", {"ShiningDown", "ShiningExplosion", "ShiningLoop", "ShiningUp"}},
    {"Star", {"Star01", "Star02", "Star03"}},
    {"Popup", {"Whoosh01Close", "Whoosh01Open", "Whoosh02LongClose", "Whoosh02LongOpen", "Whoosh03ShortClose",
               "Whoosh03ShortOpen"}}};
// clang-format on

}  // namespace Modules::UiKit
