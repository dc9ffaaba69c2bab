#pragma once

#include <string>
#include <vector>

#include "core/init/ScriptableSingleton.h"
#include "core/ioc/EventAggregator.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/OrderedMap.h"
#include "engine/device/Vibration.h"
#include "engine/ui/PointerEvents.h"

namespace Modules::UiKit {

enum class UiSoundTriggerType { None = 0, OnClick = 1, OnEnable = 2, OnDisable = 3, OnStart = 4, OnDestroy = 5 };
ENUM_NAMES(UiSoundTriggerType, None, OnClick, OnEnable, OnDisable, OnStart, OnDestroy)

// A sound with a name of its own, registered when it is played for the first time.
struct SoundSettings {
    std::string soundKey;
    Engine::Ref<Engine::AudioClip> soundClip;

    void Play() const;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(soundKey, soundClip); }
};

// What is heard and felt together: a sound that somebody else has registered, or one of its own. Silent without a sound
// service.
struct UiSound {
    std::string sound;
    std::string customSoundKey;
    Engine::HapticKind vibrationType = Engine::HapticKind::None;
    Engine::Ref<Engine::AudioClip> clip;

    void Play() const;
};

// The sound of every button of the kit.
class UiSoundSettings final : public General::ScriptableSingleton<UiSoundSettings> {
public:
    static constexpr const char* SettingsFolder = "kit/";
    void PlayButtonDefaultSound() const;
    // For whoever picks the sound in an editor.
    static std::vector<std::string> GetSoundTypes();
    const std::vector<std::string>& GetSoundsList() const;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::string buttonDefaultSoundType;
    std::string buttonDefaultSound;
    std::string buttonDefaultCustomSoundKey;
    Engine::HapticKind buttonDefaultVibrationType = Engine::HapticKind::None;
    Engine::Ref<Engine::AudioClip> clip;
};

// Clips by the names of their files.
class UiSoundStorage final : public General::ScriptableSingleton<UiSoundStorage> {
public:
    static constexpr const char* SettingsFolder = "kit/";
    // Nothing for an unknown one.
    Engine::AudioClip* GetSound(const std::string& audioClipName) const;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(audioClips); }

private:
    std::vector<Engine::Ref<Engine::AudioClip>> audioClips;
};

// Lets its node be heard at a chosen moment, or when somebody asks for it.
class UiSoundPlayer final : public Engine::Component, public Engine::IPointerClickHandler {
public:
    enum class UiType { Custom = 0, Button = 1 };

    void Play() const;

    // For whoever picks a sound in an editor.
    static std::vector<std::string> GetSoundTypes();
    const std::vector<std::string>& GetSoundsList() const;
    bool IsCustomType() const { return uiType == UiType::Custom; }

    void OnPointerClick(Engine::PointerEventData&) override { PlayAt(UiSoundTriggerType::OnClick); }
    void OnEnabled() override { PlayAt(UiSoundTriggerType::OnEnable); }
    void OnDisabled() override { PlayAt(UiSoundTriggerType::OnDisable); }
    void OnStart() override { PlayAt(UiSoundTriggerType::OnStart); }
    void OnDestroyed() override { PlayAt(UiSoundTriggerType::OnDestroy); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void PlayAt(UiSoundTriggerType moment) const {
        if (trigger == moment) Play();
    }

    UiType uiType = UiType::Custom;
    UiSoundTriggerType trigger = UiSoundTriggerType::OnClick;
    std::string soundType;
    std::string sound;
    std::string customSoundKey;
    Engine::HapticKind vibrationType = Engine::HapticKind::None;
    Engine::Ref<Engine::AudioClip> clip;
};
ENUM_NAMES(UiSoundPlayer::UiType, Custom, Button)

// The names of the kit's sounds, by category.
struct UiSoundTypes {
    static std::vector<std::string> Types();
    // None for an unknown category.
    static const std::vector<std::string>& SoundsOf(const std::string& type);
    static const Engine::OrderedMap<std::string, std::vector<std::string>> SoundTypes;
};

// A switch of the settings was turned.
struct SoundValueChanged : Foundation::Ioc::IEvent {
    explicit SoundValueChanged(bool isOn) : isOn(isOn) {}
    bool isOn;
};
struct MusicValueChanged : Foundation::Ioc::IEvent {
    explicit MusicValueChanged(bool isOn) : isOn(isOn) {}
    bool isOn;
};
struct VibrationValueChanged : Foundation::Ioc::IEvent {
    explicit VibrationValueChanged(bool isOn) : isOn(isOn) {}
    bool isOn;
};

}  // namespace Modules::UiKit
