#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Engine {
class AudioClip;
}

namespace Modules::General {

// A sound that is playing.
class IAudioSourceWrapper : public Engine::Tracked {};

// The sounds of modules that do not know the game's own. Without one registered they are silent.
class ISoundManager {
public:
    using Handle = Engine::Ref<IAudioSourceWrapper>;
    using Finished = Engine::Action<Handle>;

    virtual ~ISoundManager() = default;
    virtual bool ContainsSound(const std::string& key) const = 0;
    virtual void AddSound(const std::string& key, Engine::AudioClip* clip, bool replacesExisting = false,
                          int limiter = -1) = 0;
    virtual Handle Play(const std::string& key, Finished finishPlayCallback = nullptr) = 0;
    virtual Handle AddSoundAndPlay(const std::string& key, Engine::AudioClip* soundClip,
                                   Finished finishPlayCallback = nullptr) = 0;
    virtual bool Stop(const Handle& handle) = 0;
    virtual void SetMusicEnabled(bool isEnabled) = 0;
    virtual void SetSoundEnabled(bool isEnabled) = 0;
};

}  // namespace Modules::General
