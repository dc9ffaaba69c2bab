/*
 * Plays the sounds of one category by key. A request goes through Play, which fetches the config,
 * asks the shared limiter, lets the player start the sound and then registers its delay. The
 * cache, the limiter and the parent node come from outside, and the first two are kept by
 * reference, so they must outlive the category.
 */
#include "presentation/sounds/SoundCategory.h"

#include "presentation/sounds/SoundManager.h"

namespace Modules::Sound {

AudioLoader::AudioLoader(const SoundConfigsContainer::AssetLinks& links) {
    for (const Modules::General::AssetLink& link : links) {
        // Links without a name are left out, and when two share a name, emplace keeps the first.
        if (std::string name = link.Name(); !name.empty()) assets.emplace(std::move(name), link);
    }
}

SoundConfig* AudioLoader::LoadConfig(const std::string& key) {
    const auto link = assets.find(key);
    return link == assets.end() ? nullptr : link->second.GetAsset<SoundConfig>();
}

SoundCategory::SoundCategory(MusicCategory category, const SoundConfigsContainer& configs, Engine::AudioGroup mixer,
                             AudioCache& audioCache, Engine::Node& parent, bool isMuted, AudioLimiter& audioLimiter)
    : category(category),
      audioLoader(configs.Links()),
      audioCache(audioCache),
      audioLimiter(audioLimiter),
      isMuted(isMuted) {
    Engine::Node& node = Engine::Node::Create("Player_" + Engine::NameOf(category), &parent);
    player = category == MusicCategory::Music ? &node.Add<MusicPlayer>() : &node.Add<SoundPlayer>();
    player->Initialize(mixer);
}

SoundCategory::Guid SoundCategory::PlaySound(const std::string& key, float volume, bool isLooping) {
    return Play(key, [&](const SoundConfig& config) { return player->PlaySound(config, volume, isLooping, isMuted); });
}

SoundCategory::Guid SoundCategory::PlayOneShot(const std::string& key, float volume) {
    return Play(key, [&](const SoundConfig& config) { return player->PlayOneShot(config, volume, isMuted); });
}

template <class F>
SoundCategory::Guid SoundCategory::Play(const std::string& key, F play) {
    // PlaySound and PlayOneShot differ only in the call they pass in, so the checks and the
    // bookkeeping are the same for both.
    const SoundConfig* config = GetConfig(key);
    if (!config || !audioLimiter.CanPlay(key)) {
        SoundManager::Debug(std::string("Cannot play. ") + (config ? "Delay not end. " : "Config is NULL. ") +
                            "Key = " + key);
        return {};
    }
    const Guid id = play(*config);
    // Registered only after the start, so a refused request doesn't lengthen the wait that is
    // already running.
    audioLimiter.RegisterSound(key, config->Delay());
    if (config->Hush() > 0) SoundManager::Instance()->HushMusic(config->Hush());
    return id;
}

SoundConfig* SoundCategory::GetConfig(const std::string& key) {
    const auto [place, isNew] = audioCache.try_emplace(key);
    // A failed load is stored as well, so a missing template is looked for once and not on each
    // request.
    if (isNew) place->second = audioLoader.LoadConfig(key);
    return place->second.Get();
}

void SoundCategory::Mute(bool value) {
    // The flag covers sounds that start later, the player's own call those that are playing now.
    isMuted = value;
    player->Plays().Mute(value);
}

}  // namespace Modules::Sound
