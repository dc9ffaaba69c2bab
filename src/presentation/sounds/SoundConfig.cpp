/*
 * Registers the sound settings with the engine and copies clip, volume and pitch to a source.
 */
#include "presentation/sounds/SoundConfig.h"

namespace Modules::Sound {

static const Engine::ComponentClass<SoundConfig> soundConfig("SoundConfig");
static const Engine::SettingsClass<SoundConfigsContainer> soundConfigsContainer("SoundConfigsContainer");

void SoundConfig::ApplyConfigs(Engine::AudioSource& source) const {
    // The getters clamp: an authored volume of 1.4 arrives as 1, a pitch of -5 as -3.
    source.SetClip(Clip());
    source.SetVolume(Volume());
    source.SetPitch(Pitch());
}

void SoundConfig::Fields(Engine::FieldVisitor& visit) { FIELDS(audioClip, volume, pitch, spread, delay, hush); }

}  // namespace Modules::Sound
