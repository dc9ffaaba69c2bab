#pragma once

#include "core/ioc/IRegisterable.h"
#include "core/platform/ISoundManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Guid.h"
#include "engine/base/OrderedMap.h"

namespace Modules::UiKit {

// Lets the kit's screens be heard through the game's sounds. They play the game's own keys, and clips of their own.
class SoundService final : public Engine::Tracked, public General::ISoundManager, public General::IRegisterable {
public:
    bool ContainsSound(const std::string& key) const override;
    void AddSound(const std::string& key, Engine::AudioClip* clip, bool replacesExisting, int limiter) override;
    Handle Play(const std::string& key, Finished finishPlayCallback) override;
    Handle AddSoundAndPlay(const std::string& key, Engine::AudioClip* soundClip, Finished finishPlayCallback) override;
    bool Stop(const Handle& handle) override;
    void SetMusicEnabled(bool isEnabled) override;
    void SetSoundEnabled(bool isEnabled) override;

    int Order() const override { return 0; }
    int ServiceId() const override { return 800; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, General::InitializationStatus> onErrorCallback) override;

private:
    class Sound;

    Engine::AudioSource& FreeSource();
    void Update();

    Engine::OrderedMap<std::string, Engine::Ref<Engine::AudioClip>> clips;
    Engine::Ref<Engine::Node> sources;
    std::vector<std::shared_ptr<Sound>> playing;
};

}  // namespace Modules::UiKit
