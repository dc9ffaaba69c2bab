#pragma once

#include <functional>
#include <unordered_set>
#include <vector>

#include "engine/audio/AudioSource.h"
#include "engine/base/Guid.h"
#include "engine/base/OrderedMap.h"

namespace Modules::Sound {

// The audio sources of one player. A source is enabled exactly while a play holds it, and every play has an id of its
// own, so an ended play never touches the next one on its source.
class SoundPool final : public Engine::Tracked {
public:
    static constexpr size_t SOURCES_LIMIT = 25;

    struct Source {
        Engine::Ref<Engine::AudioSource> audio;
        bool isOneShot = false;
    };
    using FadeFinished = Engine::Action<Engine::Guid>;

    explicit SoundPool(Engine::Node& parent) : parent(&parent) {}

    // A free source, or nothing when all are held.
    Source* GetEmptySource();
    void RegisterSound(Engine::Guid id, Source& source) { playableSources.Set(id, &source); }
    // Nothing for a play that is over.
    Source* GetSource(Engine::Guid id) const { return playableSources.GetOr(id, nullptr); }

    // The play of a source that fits, or none.
    Engine::Guid Find(const std::function<bool(const Source&)>& match) const;
    // What plays goes on as another play; the one before is over. False when nothing goes on: whoever has faded it out
    // is told that it is complete, and may stop it.
    bool HandOver(Engine::Guid from, Engine::Guid to);

    // Frees what has ended.
    void CustomUpdate();
    // A running fade is told that it is complete.
    void StopSound(Engine::Guid id);
    void StopAllSounds() {
        StopAllSounds([](const Source&) { return true; });
    }
    void StopAllSounds(const std::function<bool(const Source&)>& match);
    void PauseSound(Engine::Guid id, bool isPaused);
    // To silence, in real time; the play goes on.
    void FadeOutSound(Engine::Guid id, float duration, const FadeFinished& callbackSoundFinishFadeOut);
    // Of everything that plays now.
    void SetVolume(float volume);
    void Mute(bool isMuted);
    bool IsAnyPlaybackActive() const { return !playableSources.IsEmpty(); }

private:
    void ReleaseSource(Engine::Guid id);

    Engine::Ref<Engine::Node> parent;
    std::vector<std::unique_ptr<Source>> sourcePool;  // only grows
    Engine::OrderedMap<Engine::Guid, Source*> playableSources;
    std::unordered_set<Engine::Guid> pausedGuids;
    std::vector<Engine::Guid> ended;  // kept for its room
};

}  // namespace Modules::Sound
