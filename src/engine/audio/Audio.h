#pragma once

#include <functional>
#include <span>
#include <vector>

#include "engine/base/Enum.h"

namespace Engine {

class AudioSource;

enum class AudioGroup { Ui = 0, Ingame = 1, Music = 2 };
ENUM_NAMES(AudioGroup, Ui, Ingame, Music)

// All sound of the program: its three groups and the pause of everything.
class Audio {
public:
    // Sounds that can be heard at once; further ones are not played.
    static constexpr int MostVoices = 75;

    // From 0 to 1.
    static float Volume(AudioGroup group);
    static void SetVolume(AudioGroup group, float volume);
    // Muted sounds go on in silence.
    static bool IsMuted(AudioGroup group);
    static void SetMuted(AudioGroup group, bool value);

    // Holds every sound where it is, also those that start meanwhile. They all still count as playing.
    static bool IsPaused();
    static void SetPaused(bool value);
    // Closes the device that plays, and opens it again. Nobody hears a hidden game.
    static void SetAsleep(bool value);

    // The highest peak of what was last heard, from 0 to 1.
    static float Level();
    // Gets all that is heard from then on, piece by piece: samples for both ears in turn, 44,100 of each in a second.
    // With a device they come on its own thread.
    using Listener = std::function<void(std::span<const float>)>;
    static void SetListener(Listener listener);

    // Before the start: where nobody listens, sounds last as long as ever, in silence, and cost next to nothing.
    static void SetHeard(bool value);
    static void Start(bool isUnseen);
    static void Stop();

private:
    friend class AudioSource;

    static void Update();
    // How loud a group makes its sounds.
    static float Gain(AudioGroup group);

    static inline std::vector<AudioSource*> sounding;
};

}  // namespace Engine
