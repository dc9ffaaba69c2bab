#pragma once

#include <string>
#include <vector>

namespace Modules::Sound {

// Keeps a sound from being played again before its delay is over.
class AudioLimiter {
public:
    bool CanPlay(const std::string& soundKey) const;
    // Without a delay it waits for the next frame.
    void RegisterSound(const std::string& soundKey, float delay);
    void CustomUpdate(float deltaTime);

private:
    struct Track {
        std::string name;
        float delay;
    };
    std::vector<Track> tracks;
};

}  // namespace Modules::Sound
