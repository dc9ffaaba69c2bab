#pragma once

#include <unordered_map>

#include "presentation/sounds/AudioLimiter.h"
#include "presentation/sounds/SoundPlayer.h"

namespace Modules::Sound {

// Finds the sound templates of one category by their file names.
class AudioLoader {
public:
    explicit AudioLoader(const SoundConfigsContainer::AssetLinks& links);

    bool Exist(const std::string& key) const { return assets.contains(key); }
    // Nothing for an unknown key, or a template without a config.
    SoundConfig* LoadConfig(const std::string& key);

private:
    std::unordered_map<std::string, Modules::General::AssetLink> assets;
};

// Every config that was asked for, by key; also those that are missing.
using AudioCache = std::unordered_map<std::string, Engine::Ref<SoundConfig>>;

// The sounds of one kind, with a player and a mute switch of their own.
class SoundCategory {
public:
    using Guid = Engine::Guid;

    // The cache and the limiter are shared by all categories.
    SoundCategory(MusicCategory category, const SoundConfigsContainer& configs, Engine::AudioGroup mixer,
                  AudioCache& audioCache, Engine::Node& parent, bool isMuted, AudioLimiter& audioLimiter);

    MusicCategory Category() const { return category; }
    SoundPlayer& Player() const { return *player; }
    bool IsMuted() const { return isMuted; }

    Guid PlaySound(const std::string& key, float volume, bool isLooping);
    Guid PlayOneShot(const std::string& key, float volume);
    // What starts while it is muted plays on in silence.
    void Mute(bool value);

    bool Exist(Guid id) const { return player->Exist(id); }
    bool Exist(const std::string& key) const { return audioLoader.Exist(key); }

private:
    SoundConfig* GetConfig(const std::string& key);
    template <class F>
    Guid Play(const std::string& key, F play);

    MusicCategory category;
    AudioLoader audioLoader;
    AudioCache& audioCache;
    AudioLimiter& audioLimiter;
    bool isMuted;
    Engine::Ref<SoundPlayer> player;
};

}  // namespace Modules::Sound
