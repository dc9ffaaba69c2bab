#pragma once

#include "engine/base/Random.h"
#include "presentation/sounds/SoundConfig.h"
#include "presentation/sounds/SoundPool.h"

namespace Modules::Sound {

// Plays the sounds of one category, up to 25 at once. Plays are named by ids; an empty one stands for none.
class SoundPlayer : public Engine::Component {
public:
    using Guid = Engine::Guid;

    void Initialize(Engine::AudioGroup value) { output = value; }
    Engine::AudioGroup Output() const { return output; }

    virtual Guid PlaySound(const SoundConfig& config, float volume, bool isLooping, bool isMuted);
    Guid PlayOneShot(const SoundConfig& config, float volume, bool isMuted);

    bool Exist(Guid id) const { return soundPool->GetSource(id) != nullptr; }
    void SetSourceVolume(Guid id, float targetVolume);
    // For all else that can be done with plays.
    SoundPool& Plays() const { return *soundPool; }

    void OnCreated() override { soundPool = std::make_unique<SoundPool>(Owner()); }
    void OnUpdate() override { soundPool->CustomUpdate(); }

protected:
    // The last touch before it is heard.
    virtual void Prepare(Engine::AudioSource& audio, bool) const { audio.SetFade(0, 0); }

private:
    // The source is set up and registered, but silent yet. Nothing when none is free.
    struct Link {
        Guid id;
        Engine::AudioSource* source = nullptr;
    };
    Link LinkSound(const SoundConfig& config, float volume, bool isLooping, bool isMuted, bool isOneShot);

    Engine::AudioGroup output = Engine::AudioGroup::Ingame;
    Engine::Random variety{1};  // of its own: no sound changes what happens in the game
    std::unique_ptr<SoundPool> soundPool;
};

// One music at a time. It comes softly and in time with the one before, which leaves before their chords can clash.
// Who asks for what plays already gets it without a break. Short tunes may play beside it; they belong to the
// interface, so that the music can make room for them.
class MusicPlayer final : public SoundPlayer {
public:
    static constexpr float SecondsToCome = 0.5f;
    static constexpr float SecondsToGo = 0.3f;

    Guid PlaySound(const SoundConfig& config, float volume, bool isLooping, bool isMuted) override;

protected:
    void Prepare(Engine::AudioSource& audio, bool isOneShot) const override;
};

}  // namespace Modules::Sound
