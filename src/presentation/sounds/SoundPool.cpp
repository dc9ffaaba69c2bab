/*
 * Lends audio sources to plays and takes them back. A play lasts from RegisterSound until
 * ReleaseSource, which disables its source; the enabled flag is what GetEmptySource looks for, so
 * the two must change together. CustomUpdate has to run regularly to release the sounds that have
 * ended by themselves.
 */
#include "presentation/sounds/SoundPool.h"

#include "engine/animation/Tweens.h"

namespace Modules::Sound {

using Engine::Guid;

SoundPool::Source* SoundPool::GetEmptySource() {
    for (const auto& source : sourcePool) {
        if (!source->audio->IsEnabled()) return source.get();
    }
    if (playableSources.Count() >= SOURCES_LIMIT) return nullptr;
    auto& audio = Engine::Node::Create("", parent.Get()).Add<Engine::AudioSource>();
    // Each source has its own allocation, so the pointers in playableSources stay valid when the
    // vector grows.
    return sourcePool.emplace_back(std::make_unique<Source>(Source{&audio})).get();
}

Guid SoundPool::Find(const std::function<bool(const Source&)>& match) const {
    for (const auto& [id, source] : playableSources) {
        if (match(*source)) return id;
    }
    return {};
}

bool SoundPool::HandOver(Guid from, Guid to) {
    // Comes before the lookup, because the fade's callback may stop the play and leave nothing to
    // hand over.
    Engine::Tweens::Complete(from);
    // The new id is not among the paused ones, so a source left paused would look ended to
    // CustomUpdate unless it loops.
    PauseSound(from, false);
    Source* source = GetSource(from);
    if (!source) return false;
    playableSources.Set(to, source);
    // Only the old id goes; ReleaseSource would disable the source that the new play now holds.
    playableSources.Remove(from);
    return true;
}

void SoundPool::CustomUpdate() {
    for (const auto& [id, source] : playableSources) {
        const Engine::AudioSource& audio = *source->audio;
        // A paused source does not play either, but its play is not over.
        if (!audio.IsLooping() && !audio.IsPlaying() && !pausedGuids.contains(id)) ended.push_back(id);
    }
    // StopSound removes from the map, so it must wait until the loop over the map is done.
    for (const Guid id : ended) StopSound(id);
    ended.clear();
}

void SoundPool::StopSound(Guid id) {
    if (!playableSources.Contains(id)) return;
    // The callback may stop this same play, so ReleaseSource looks the id up once more.
    Engine::Tweens::Complete(id);
    ReleaseSource(id);
}

void SoundPool::ReleaseSource(Guid id) {
    Source* source = GetSource(id);
    if (!source) return;
    if (source->audio) {
        source->audio->SetEnabled(false);
        source->audio->SetClip(nullptr);
    }
    playableSources.Remove(id);
    pausedGuids.erase(id);
}

void SoundPool::StopAllSounds(const std::function<bool(const Source&)>& match) {
    std::vector<Guid> matching;
    for (const auto& [id, source] : playableSources) {
        if (match(*source)) matching.push_back(id);
    }
    for (const Guid id : matching) StopSound(id);
}

void SoundPool::PauseSound(Guid id, bool isPaused) {
    Source* source = GetSource(id);
    if (!source) return;
    if (isPaused) {
        pausedGuids.insert(id);
        source->audio->Pause();
    } else {
        pausedGuids.erase(id);
        source->audio->UnPause();
    }
}

void SoundPool::FadeOutSound(Guid id, float duration, const FadeFinished& callbackSoundFinishFadeOut) {
    Source* source = GetSource(id);
    if (!source) return;
    Engine::AudioSource& audio = *source->audio;
    // The tween carries the id of the play, by which StopSound and HandOver find and complete it.
    Engine::Tweens::Value(audio.Volume(), 0.0f, duration, {&audio, &Engine::AudioSource::SetVolume})
        .Id(id)
        .Unscaled()
        .OnComplete([callbackSoundFinishFadeOut, id] { callbackSoundFinishFadeOut(id); });
}

void SoundPool::SetVolume(float volume) {
    for (const auto& [id, source] : playableSources) source->audio->SetVolume(volume);
}

void SoundPool::Mute(bool isMuted) {
    for (const auto& [id, source] : playableSources) source->audio->SetMuted(isMuted);
}

}  // namespace Modules::Sound
