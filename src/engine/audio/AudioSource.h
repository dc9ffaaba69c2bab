#pragma once

#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

namespace Engine {

// Plays one clip at a time. Sounds run in real time, whatever the time scale. Disabling the source stops it.
class AudioSource final : public Component {
public:
    ~AudioSource() override { Stop(); }

    AudioClip* Clip() const { return clip.Get(); }
    // Heard from the next play on.
    void SetClip(AudioClip* value) { clip = value; }
    AudioGroup Group() const { return group; }
    void SetGroup(AudioGroup value) { group = value, Adjust(); }
    // From 0 to 1.
    float Volume() const { return volume; }
    void SetVolume(float value) { volume = value, Adjust(); }
    // The speed, up to 3, which is also the height of the tone.
    float Pitch() const { return pitch; }
    void SetPitch(float value) { pitch = value, Adjust(); }
    bool IsLooping() const { return isLooping; }
    void SetLooping(bool value) { isLooping = value, Adjust(); }
    // Seconds in which it comes, and goes. Loops that come slowly keep time with each other: one begins where it would
    // be, had all of them played from the first one on.
    void SetFade(float coming, float going) { rise = coming, fall = going; }
    // Goes on in silence.
    bool IsMuted() const { return isMuted; }
    void SetMuted(bool value) { isMuted = value, Adjust(); }

    // From the beginning. Without a clip, or when all voices are in use, nothing plays.
    void Play() { Begin(1, false); }
    // Once, whether it loops or not.
    void PlayOneShot(float volumeScale = 1) { Begin(volumeScale, true); }
    void Pause();
    void UnPause();
    void Stop();
    // False when it has ended or is paused by itself. Changes between frames only, or by these calls.
    bool IsPlaying() const { return voice && !isPaused; }
    // How far it is into its clip, in seconds.
    float Place() const;

    void Fields(FieldVisitor& visit) override;
    void OnDisabled() override { Stop(); }

private:
    friend class Audio;

    void Begin(float scale, bool isOnce);
    // Starts it when it has been read, and notices its end.
    void Update();
    bool IsInTime() const;
    void KeepTime();
    void GiveTime();
    // Brings the voice in line with the settings.
    void Adjust();
    float Loudness() const;

    Ref<AudioClip> clip;
    AudioGroup group = AudioGroup::Ingame;
    float volume = 1;
    float pitch = 1;
    bool isLooping = false;
    bool isMuted = false;
    float rise = 0;
    float fall = 0;

    unsigned voice = 0;
    std::shared_ptr<AudioClip::Recording> recording;
    double startTime = 0;
    float volumeScale = 1;
    bool isOneShot = false;
    bool isStarted = false;
    bool isRising = false;  // a loop begins in the middle of a wave, so it is faded in
    bool isPaused = false;
};

}  // namespace Engine
