#pragma once

#include <functional>
#include <memory>

#include "engine/audio/Audio.h"

namespace Engine {

// Mixes all voices into one stream, which the sound device takes at its own pace. Without a device the clock takes it,
// so that sounds end on time. For this folder only.
class Mixer {
public:
    static constexpr int SampleRate = 44100;

    static void SetHeard(bool value);
    static bool IsHeard();
    static void Open(bool isUnseen);
    static void Close();
    static void Update(bool isSounding);

    // 0 when all are in use.
    static unsigned TakeVoice();
    // Fades it from its loudness within so many seconds, and never at once, so that nothing clicks. What it plays is
    // kept until then.
    static void ReturnVoice(unsigned voice, std::shared_ptr<void> sound, float loudness, float seconds);

    static bool IsPaused();
    static void SetPaused(bool value);
    static void SetAsleep(bool value);
    static float Level();
    static void SetListener(Audio::Listener listener);

    // Runs it on another thread, or at once when time is driven by hand. What it holds is freed on the main thread.
    static void RunBeside(std::function<void()> work);
};

}  // namespace Engine
