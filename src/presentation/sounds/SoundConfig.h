#pragma once

#include <vector>

#include "core/assets/AssetLink.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Component.h"
#include "engine/storage/SettingsAsset.h"

namespace Modules::Sound {

enum class MusicCategory { None = 0, Ui = 1, Ingame = 2, Music = 3 };
ENUM_NAMES(MusicCategory, None, Ui, Ingame, Music)

// Stands on the root of every sound template.
class SoundConfig final : public Engine::Component {
public:
    Engine::AudioClip* Clip() const { return audioClip.Get(); }
    float Volume() const { return Engine::Clamp01(volume); }
    float Pitch() const { return Engine::Clamp(pitch, -pitchLimit, pitchLimit); }
    // By how much of its pitch a play may be higher or lower, so that the same sound doesn't come again and again.
    float Spread() const { return spread; }
    // Seconds until it may play again.
    float Delay() const { return delay; }
    // Seconds for which the music makes room for it.
    float Hush() const { return hush; }

    void ApplyConfigs(Engine::AudioSource& source) const;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    static constexpr float pitchLimit = 3;

    Engine::Ref<Engine::AudioClip> audioClip;
    float volume = 1;
    float pitch = 1;
    float spread = 0;
    float delay = 0.04f;
    float hush = 0;
};

// All sound templates of one category.
class SoundConfigsContainer final : public Engine::SettingsAsset {
public:
    using AssetLinks = std::vector<Modules::General::AssetLink>;

    const AssetLinks& Links() const { return soundConfigsAssetsLink; }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(soundConfigsAssetsLink); }

private:
    AssetLinks soundConfigsAssetsLink;
};

}  // namespace Modules::Sound
