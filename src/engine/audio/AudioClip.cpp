#include "engine/audio/AudioClip.h"

#include <AL/al.h>
#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/audio/LoopSeam.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

constexpr uintmax_t longSize = 150'000;  // bytes of a file of about 10 s
constexpr sf_count_t chunk = 8192;

short ToShort(float sample) { return static_cast<short>(std::lrint(std::clamp(sample, -1.0f, 1.0f) * 32767)); }

// Both ears, whatever the file has.
std::vector<short> ReadSamples(SNDFILE* sound, const SF_INFO& info) {
    const auto channels = static_cast<size_t>(info.channels);
    std::vector<short> samples;
    samples.reserve(static_cast<size_t>(info.frames) * 2);
    std::vector<float> part(chunk * channels);
    while (const auto count = static_cast<size_t>(sf_readf_float(sound, part.data(), chunk))) {
        for (size_t i = 0; i < count * channels; i += channels) {
            samples.push_back(ToShort(part[i]));
            samples.push_back(ToShort(part[i + (channels > 1)]));
        }
    }
    return samples;
}

[[maybe_unused]] const bool isKnown =
    (Assets::AddLoader(
         "sound",
         [](const Assets::Entry& entry) { return std::make_unique<AudioClip>(Assets::Folder() + "/" + entry.file); }),
     true);

}  // namespace

std::shared_ptr<AudioClip::Recording> AudioClip::Record() {
    std::shared_ptr<Recording> recording = latest.lock();
    if (!recording) {
        recording = std::make_shared<Recording>();
        latest = recording;
        std::error_code none;
        if (std::filesystem::file_size(file, none) < longSize) kept = recording;
        Mixer::RunBeside([recording, file = file] { recording->Read(file); });
    }
    return recording;
}

void AudioClip::Recording::Read(const std::string& file) {
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> sound(sf_open(file.c_str(), SFM_READ, &info), sf_close);
    if (!sound) {
        Log::Once(LogType::Error, "The sound cannot be read: " + file);
    } else if (!Mixer::IsHeard()) {
        constexpr int rate = 1000;
        const sf_count_t frames = info.frames - (LoopSeam::IsIn(file) ? sf_count_t{LoopSeam::length} : 0);
        const std::vector<uint8_t> silence(
            static_cast<size_t>(std::max<sf_count_t>(frames, 0) * rate / info.samplerate + 1), 128);
        alGenBuffers(1, &buffer);
        alBufferData(buffer, AL_FORMAT_MONO8, silence.data(), static_cast<ALsizei>(silence.size()), rate);
    } else {
        std::vector<short> samples = ReadSamples(sound.get(), info);
        if (LoopSeam::IsIn(file)) LoopSeam::Join(samples);
        alGenBuffers(1, &buffer);
        alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), static_cast<ALsizei>(samples.size() * sizeof(short)),
                     info.samplerate);
    }
    isReady = true;
}

AudioClip::Recording::~Recording() {
    if (buffer) alDeleteBuffers(1, &buffer);
}

}  // namespace Engine
