#include "engine/audio/AudioSource.h"

#include <AL/al.h>

#include "engine/audio/Mixer.h"

namespace Engine {

static const ComponentClass<AudioSource> entry("AudioSource");

void AudioSource::Fields(FieldVisitor& visit) {
    FIELDS(clip, group, volume, pitch, isLooping, isMuted);
    if (visit.IsReading() && !(pitch > 0 && pitch <= 3)) visit.Problem("the pitch must be above 0 and up to 3");
    if (visit.IsReading() && !(volume >= 0 && volume <= 1)) visit.Problem("the volume must be from 0 to 1");
}

void AudioSource::Begin(float scale, bool isOnce) {
    Stop();
    if (!clip || !IsEnabled() || !Owner().IsActive()) return;
    voice = Mixer::TakeVoice();
    if (!voice) return;
    recording = clip->Record();
    volumeScale = scale;
    isOneShot = isOnce;
    isStarted = false;
    isPaused = false;
    Audio::sounding.push_back(this);
    Update();
}

void AudioSource::Update() {
    if (isPaused) return;
    if (isStarted) {
        if (isRising) isRising = false, Adjust();
        ALint state = AL_STOPPED;
        alGetSourcei(voice, AL_SOURCE_STATE, &state);
        if (state == AL_STOPPED) Stop();
    } else if (recording->IsReady()) {
        if (!recording->Buffer()) return Stop();
        alSourcei(voice, AL_BUFFER, static_cast<ALint>(recording->Buffer()));
        isRising = isLooping && !isOneShot;
        Adjust();
        alSourcePlay(voice);
        isStarted = true;
    }
}

void AudioSource::Adjust() {
    if (!voice) return;
    // Every sound comes to an end: it never stands still, nor runs backwards.
    constexpr float slowest = 0.01f;
    const bool isSilent = isMuted || isRising;
    alSourcef(voice, AL_GAIN, isSilent ? 0 : Clamp01(volume) * std::max(volumeScale, 0.0f) * Audio::Gain(group));
    alSourcef(voice, AL_PITCH, Clamp(std::abs(pitch), slowest, 3));
    alSourcei(voice, AL_LOOPING, isLooping && !isOneShot);
}

void AudioSource::Pause() {
    if (!voice) return;
    isPaused = true;
    alSourcePause(voice);
}

void AudioSource::UnPause() {
    if (!voice || !isPaused) return;
    isPaused = false;
    if (isStarted) alSourcePlay(voice);
}

void AudioSource::Stop() {
    if (!voice) return;
    Mixer::ReturnVoice(voice, std::move(recording));
    voice = 0;
    std::erase(Audio::sounding, this);
}

}  // namespace Engine
