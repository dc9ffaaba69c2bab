#include "engine/audio/AudioSource.h"

#include <AL/al.h>

#include "engine/audio/Mixer.h"
#include "engine/base/Clock.h"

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
    playing = clip;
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
        if (isRising) {
            isRising = Clock::UnscaledTime() - startTime < static_cast<double>(fade);
            Adjust();
        }
        ALint state = AL_STOPPED;
        alGetSourcei(voice, AL_SOURCE_STATE, &state);
        if (state == AL_STOPPED) Stop();
    } else if (recording->IsReady()) {
        if (!recording->Buffer()) return Stop();
        alSourcei(voice, AL_BUFFER, static_cast<ALint>(recording->Buffer()));
        isRising = isLooping && !isOneShot;
        startTime = Clock::UnscaledTime();
        if (fade > 0) alSourcei(voice, AL_SAMPLE_OFFSET, playing->leftAt);
        Adjust();
        alSourcePlay(voice);
        isStarted = true;
    }
}

void AudioSource::Adjust() {
    if (!voice) return;
    // Every sound comes to an end: it never stands still, nor runs backwards.
    constexpr float slowest = 0.01f;
    alSourcef(voice, AL_GAIN, Loudness());
    alSourcef(voice, AL_PITCH, Clamp(std::abs(pitch), slowest, 3));
    alSourcei(voice, AL_LOOPING, isLooping && !isOneShot);
}

float AudioSource::Loudness() const {
    const auto age = static_cast<float>(Clock::UnscaledTime() - startTime);
    const float rise = !isRising ? 1 : fade > 0 ? Clamp01(age / fade) : 0;
    return isMuted ? 0 : rise * Clamp01(volume) * std::max(volumeScale, 0.0f) * Audio::Gain(group);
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
    if (fade > 0 && isStarted && playing) alGetSourcei(voice, AL_SAMPLE_OFFSET, &playing->leftAt);
    Mixer::ReturnVoice(voice, std::move(recording), Loudness(), fade);
    voice = 0;
    std::erase(Audio::sounding, this);
}

}  // namespace Engine
