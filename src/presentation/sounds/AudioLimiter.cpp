/*
 * Holds back sounds by key: a registered key blocks CanPlay until CustomUpdate has counted its
 * delay down.
 */
#include "presentation/sounds/AudioLimiter.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Modules::Sound {

bool AudioLimiter::CanPlay(const std::string& soundKey) const {
    return std::none_of(tracks.begin(), tracks.end(), [&](const Track& track) { return track.name == soundKey; });
}

void AudioLimiter::RegisterSound(const std::string& soundKey, float delay) {
    if (soundKey.empty()) return;
    if (CanPlay(soundKey)) {
        tracks.push_back({soundKey, delay});
    } else {
        Modules::General::CustomDebug::Log("Cannot register existed key. Key = " + soundKey);
    }
}

void AudioLimiter::CustomUpdate(float deltaTime) {
    // With a delay of 0.04 and frames of 0.016 seconds, 0.024 and then 0.008 are left, and the
    // third update drops the key.
    std::erase_if(tracks, [deltaTime](Track& track) { return (track.delay -= deltaTime) <= 0; });
}

}  // namespace Modules::Sound
