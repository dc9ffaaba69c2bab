#pragma once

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

private:
    // The source is set up and registered, but silent yet. Nothing when none is free.
    struct Link {
        Guid id;
        Engine::AudioSource* source = nullptr;
    };
    Link LinkSound(const SoundConfig& config, float volume, bool isLooping, bool isMuted, bool isOneShot);

    Engine::AudioGroup output = Engine::AudioGroup::Ingame;
    std::unique_ptr<SoundPool> soundPool;
};

// One music at a time; single sounds may play beside it.
class MusicPlayer final : public SoundPlayer {
public:
    Guid PlaySound(const SoundConfig& config, float volume, bool isLooping, bool isMuted) override;
};

}  // namespace Modules::Sound
