#include "engine/audio/AudioSource.h"

#include <AL/al.h>

#include <algorithm>
#include <cmath>

#include "engine/audio/Mixer.h"
#include "engine/base/Clock.h"

namespace Engine {

static const ComponentClass<AudioSource> entry("AudioSource");

namespace {

// Of the loops that keep time, in seconds.
double firstBeat = 0;
double lastBeat = -10;
constexpr double longestRest = 1;  // after which they begin anew

double LengthOf(unsigned buffer) {
    ALint size = 0;
    ALint bits = 8;
    ALint channels = 1;
    ALint rate = 1;
    alGetBufferi(buffer, AL_SIZE, &size);
    alGetBufferi(buffer, AL_BITS, &bits);
    alGetBufferi(buffer, AL_CHANNELS, &channels);
    alGetBufferi(buffer, AL_FREQUENCY, &rate);
    return static_cast<double>(size) * 8 / (static_cast<double>(bits) * channels * rate);
}

}  // namespace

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
        if (isRising) {
            isRising = Clock::UnscaledTime() - startTime < static_cast<double>(rise);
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
        if (rise > 0 && isRising) KeepTime();
        Adjust();
        alSourcePlay(voice);
        isStarted = true;
    }
}

bool AudioSource::IsInTime() const { return isStarted && rise > 0 && isLooping && !isOneShot; }

void AudioSource::KeepTime() {
    const double now = Clock::RealTime();
    const bool isFirst = now - lastBeat > longestRest && std::ranges::none_of(Audio::sounding, &AudioSource::IsInTime);
    if (isFirst) firstBeat = now;
    alSourcef(voice, AL_SEC_OFFSET, static_cast<float>(std::fmod(now - firstBeat, LengthOf(recording->Buffer()))));
}

void AudioSource::GiveTime() {
    lastBeat = Clock::RealTime();
    // A pause stops only the sound, and the device counts seconds of its own.
    const double ahead = lastBeat - firstBeat - static_cast<double>(Place());
    firstBeat += std::remainder(ahead, LengthOf(recording->Buffer()));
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
    const float share = !isRising ? 1 : rise > 0 ? Clamp01(age / rise) : 0;
    return isMuted ? 0 : share * Clamp01(volume) * std::max(volumeScale, 0.0f) * Audio::Gain(group);
}

float AudioSource::Place() const {
    float seconds = 0;
    if (isStarted && voice) alGetSourcef(voice, AL_SEC_OFFSET, &seconds);
    return seconds;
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
    if (IsInTime()) GiveTime();
    Mixer::ReturnVoice(voice, std::move(recording), Loudness(), fall);
    voice = 0;
    std::erase(Audio::sounding, this);
}

}  // namespace Engine
