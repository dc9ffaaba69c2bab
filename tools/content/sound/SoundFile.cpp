/*
 * Writes sounds as Ogg Vorbis files and reads them back through libsndfile. WriteSound puts a copy
 * of a loop's end in front of it, and ReadSound has LoopSeam join the two again. The two sides are
 * tied by the file name alone, so a loop must be written under the extension that SoundExtension
 * gives.
 */
#include "SoundFile.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>

#include "engine/audio/LoopSeam.h"

namespace Content {

using Engine::LoopSeam;

namespace {

// One ear when both hear the same.
std::vector<float> Interleave(const Sound& sound, bool isForBothEars) {
    std::vector<float> samples;
    samples.reserve(sound.left.size() * (isForBothEars ? 2 : 1));
    for (size_t i = 0; i < sound.left.size(); ++i) {
        samples.push_back(sound.left[i]);
        if (isForBothEars) samples.push_back(sound.right[i]);
    }
    return samples;
}

void RepeatEnd(std::vector<float>& samples) {
    // The end is copied out first, since inserting into a vector may move the samples that are
    // being read. A sound shorter than the seam is repeated whole.
    const std::vector<float> end(samples.end() - std::min(LoopSeam::length, samples.size()), samples.end());
    samples.insert(samples.begin(), end.begin(), end.end());
}

}  // namespace

std::string SoundExtension(const Recipe& recipe) { return recipe.isLoop ? ".loop.ogg" : ".ogg"; }

void WriteSound(const Sound& sound, bool isLoop, const fs::path& file) {
    Sound written = sound;
    if (isLoop) {
        RepeatEnd(written.left);
        RepeatEnd(written.right);
    }
    // Equal ears are stored as one channel; ReadSound doubles it again.
    const bool isForBothEars = !sound.IsSameInBothEars();
    SF_INFO info{};
    info.samplerate = sampleRate;
    info.channels = isForBothEars ? 2 : 1;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    SNDFILE* writer = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!writer) throw Failure(sf_strerror(nullptr));
    double quality = 0.2;
    // The quality has to be set before the first samples are written.
    sf_command(writer, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    const std::vector<float> samples = Interleave(written, isForBothEars);
    constexpr size_t part = 8192;  // the library takes no long sound at once
    for (size_t start = 0; start < samples.size(); start += part)
        sf_write_float(writer, &samples[start], static_cast<sf_count_t>(std::min(part, samples.size() - start)));
    // Closing writes out what is still held back, so a failure can show only here.
    if (sf_close(writer) != 0) throw Failure("the sound cannot be written");
}

Sound ReadSound(const fs::path& file) {
    SF_INFO info{};
    SNDFILE* reader = sf_open(file.c_str(), SFM_READ, &info);
    if (!reader) throw Failure(file.string() + ": " + sf_strerror(nullptr));
    const auto channels = static_cast<size_t>(info.channels);
    std::vector<float> read(static_cast<size_t>(info.frames) * channels);
    sf_readf_float(reader, read.data(), info.frames);
    sf_close(reader);
    std::vector<float> samples;
    samples.reserve(static_cast<size_t>(info.frames) * 2);
    for (size_t i = 0; i < read.size(); i += channels) {
        samples.push_back(read[i]);
        // With one channel this is the same sample again, with two it is the right ear. What
        // follows can thus count on pairs.
        samples.push_back(read[i + channels - 1]);
    }
    // Joins while the ears are still interleaved, before the length of the result is taken from
    // the samples.
    if (LoopSeam::IsIn(file.string())) LoopSeam::Join(samples);
    Sound sound(samples.size() / 2);
    for (size_t i = 0; i < sound.left.size(); ++i) {
        sound.left[i] = samples[2 * i];
        sound.right[i] = samples[2 * i + 1];
    }
    return sound;
}

}  // namespace Content
