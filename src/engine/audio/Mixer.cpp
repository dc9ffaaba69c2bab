#include "engine/audio/Mixer.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <SDL.h>

#include <atomic>
#include <future>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Math.h"

namespace Engine {

namespace {

constexpr int blockLength = 512;            // what a device takes at once: 12 ms
constexpr double secondsOfSilence = 0.045;  // some blocks
constexpr int unheardRate = 60 * 140;       // about the lowest there is, with whole samples to the frame

// A voice on its way to silence, which takes some blocks of samples. Late frames follow each other at once, so they
// don't measure it.
struct FadingVoice {
    unsigned voice;
    std::shared_ptr<void> sound;
    float loudness;
    float seconds;
    double end;
    std::optional<double> silentSince;

    void Fade() {
        const auto left = static_cast<float>(end - Clock::UnscaledTime());
        if (left <= 0 && !silentSince) silentSince = Clock::UnscaledTime();
        alSourcef(voice, AL_GAIN, left > 0 ? loudness * left / seconds : 0);
    }
    bool IsOver() const { return silentSince && Clock::UnscaledTime() - *silentSince > secondsOfSilence; }
};

bool isHeard = true;

// What a test skips beyond that is not worth mixing.
constexpr double longestUnheard = 60;  // seconds

int Rate() { return isHeard ? Mixer::SampleRate : unheardRate; }

struct State {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    SDL_AudioDeviceID speakers = 0;
    bool isAsleep = false;
    std::optional<double> nextSearch;       // of the clock, for speakers that have gone
    std::future<SDL_AudioDeviceID> search;  // the running one
    double heardUntil = 0;                  // of the clock, when there are no speakers
    std::vector<unsigned> voices;           // the free ones
    std::vector<FadingVoice> fading;
    std::vector<std::future<void>> works;
    std::atomic<bool> isPaused = false;
    std::atomic<float> level = 0;
    Audio::Listener listener;
    float volume = 1;  // falls when everything is paused
};
State state;

// Runs on the device's own thread when there is one.
void Render(float* samples, int count) {
    const size_t length = static_cast<size_t>(count) * 2;
    const float before = std::exchange(state.volume, state.isPaused ? 0.0f : 1.0f);
    if (before == 0 && state.volume == 0) {
        std::fill_n(samples, length, 0.0f);
    } else {
        alcRenderSamplesSOFT(state.device, samples, count);
    }
    float level = 0;
    for (size_t i = 0; i < length; ++i) {
        samples[i] *= Lerp(before, state.volume, static_cast<float>(i) / static_cast<float>(length));
        level = std::max(level, std::abs(samples[i]));
    }
    state.level = level;
    if (state.listener) state.listener({samples, length});
}

void RenderForSpeakers(void*, Uint8* bytes, int size) {
    Render(reinterpret_cast<float*>(bytes), size / static_cast<int>(2 * sizeof(float)));
}

void Free(size_t index) {
    const unsigned voice = state.fading[index].voice;
    alSourceStop(voice);
    alSourcei(voice, AL_BUFFER, 0);
    state.voices.push_back(voice);
    state.fading.erase(state.fading.begin() + static_cast<std::ptrdiff_t>(index));
}

// 0 when there are none. They begin when they are used.
SDL_AudioDeviceID FindSpeakers() {
    SDL_AudioSpec wanted{};
    wanted.freq = Mixer::SampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = blockLength;
    wanted.callback = RenderForSpeakers;
    SDL_AudioDeviceID found = 0;
    if (SDL_WasInit(SDL_INIT_AUDIO) || SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        found = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!found) Log::Once(LogType::Info, std::string("There is nothing to hear with: ") + SDL_GetError());
    return found;
}

void Use(SDL_AudioDeviceID found) {
    state.speakers = found;
    if (found) SDL_PauseAudioDevice(found, 0);
}

template <class Result>
bool IsOver(const std::future<Result>& work) {
    return work.wait_for(std::chrono::seconds(0)) != std::future_status::timeout;
}

// A sound server that has ended may come back. While it starts it lets whoever calls it wait, so frames don't.
void FollowSpeakers(double now) {
    if (state.speakers && SDL_GetAudioDeviceStatus(state.speakers) == SDL_AUDIO_STOPPED) {
        SDL_CloseAudioDevice(std::exchange(state.speakers, 0));
        state.nextSearch = now;
    }
    if (state.nextSearch && now >= *state.nextSearch) {
        state.nextSearch.reset();
        state.search = std::async(&FindSpeakers);
    }
    if (!state.search.valid() || !IsOver(state.search)) return;
    Use(state.search.get());
    if (!state.speakers) state.nextSearch = now + 2;
}

}  // namespace

void Mixer::SetHeard(bool value) { isHeard = value; }
bool Mixer::IsHeard() { return isHeard; }

void Mixer::Open(bool isUnseen) {
    state.device = alcLoopbackOpenDeviceSOFT(nullptr);
    const ALCint format[] = {ALC_FORMAT_CHANNELS_SOFT,
                             ALC_STEREO_SOFT,
                             ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,
                             ALC_FREQUENCY,
                             Rate(),
                             ALC_HRTF_SOFT,
                             ALC_FALSE,
                             ALC_OUTPUT_LIMITER_SOFT,  // many sounds at once get quieter instead of harsh
                             isHeard ? ALC_TRUE : ALC_FALSE,
                             0};
    state.context = state.device ? alcCreateContext(state.device, format) : nullptr;
    if (!alcMakeContextCurrent(state.context) || !state.context) return Log::Warning("There will be no sound");
    state.voices.resize(Audio::MostVoices);
    alGenSources(Audio::MostVoices, state.voices.data());
    for (unsigned voice : state.voices) alSourcei(voice, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    state.isPaused = false;
    state.volume = 1;
    state.heardUntil = Clock::UnscaledTime();
    if (!isUnseen) Use(FindSpeakers());
}

void Mixer::Close() {
    if (state.search.valid()) state.speakers = state.search.get();
    if (state.speakers) SDL_CloseAudioDevice(state.speakers);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    state.speakers = 0;
    state.isAsleep = false;
    state.nextSearch.reset();
    state.works.clear();  // waits for them
    while (!state.fading.empty()) Free(0);
    state.voices.clear();
    state.listener = nullptr;
    alcMakeContextCurrent(nullptr);
    if (state.context) alcDestroyContext(state.context);
    if (state.device) alcCloseDevice(state.device);
    state.context = nullptr;
    state.device = nullptr;
}

void Mixer::Update(bool isSounding) {
    std::erase_if(state.works, &IsOver<void>);
    for (size_t i = state.fading.size(); i-- > 0;) {
        state.fading[i].Fade();
        if (state.fading[i].IsOver()) Free(i);
    }
    const double now = Clock::UnscaledTime();
    FollowSpeakers(now);
    auto left = static_cast<int64_t>(std::min(now - state.heardUntil, longestUnheard) * Rate() + 0.5);
    state.heardUntil = now;
    if (state.speakers || !state.context) return;
    if (!isSounding && state.fading.empty() && !state.listener) {
        state.level = 0;
        return;
    }
    float samples[2 * blockLength];
    for (; left > 0; left -= blockLength) Render(samples, static_cast<int>(std::min<int64_t>(left, blockLength)));
}

unsigned Mixer::TakeVoice() {
    if (state.voices.empty() && !state.fading.empty()) Free(0);
    if (state.voices.empty()) return 0;
    const unsigned voice = state.voices.back();
    state.voices.pop_back();
    return voice;
}

void Mixer::ReturnVoice(unsigned voice, std::shared_ptr<void> sound, float loudness, float seconds) {
    const double end = Clock::UnscaledTime() + static_cast<double>(seconds);
    state.fading.push_back({voice, std::move(sound), loudness, seconds, end});
    if (seconds <= 0) alSourcef(voice, AL_GAIN, 0);
}

bool Mixer::IsPaused() { return state.isPaused; }
void Mixer::SetPaused(bool value) { state.isPaused = value; }

void Mixer::SetAsleep(bool value) {
    if (value && state.speakers) {
        SDL_Delay(2 * 1000 * blockLength / SampleRate);  // the time to fall silent
        SDL_CloseAudioDevice(std::exchange(state.speakers, 0));
        state.isAsleep = true;
    } else if (!value && std::exchange(state.isAsleep, false)) {
        state.nextSearch = 0;
    }
}
float Mixer::Level() { return state.level; }

void Mixer::SetListener(Audio::Listener listener) {
    if (state.speakers) SDL_LockAudioDevice(state.speakers);
    state.listener = std::move(listener);
    if (state.speakers) SDL_UnlockAudioDevice(state.speakers);
}

void Mixer::RunBeside(std::function<void()> work) {
    if (Clock::IsDrivenByHand()) return work();
    try {
        state.works.push_back(std::async(std::launch::async, work));
    } catch (const std::system_error&) {  // no more threads
        work();
    }
}

}  // namespace Engine
