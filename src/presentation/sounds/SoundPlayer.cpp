/*
 * Gives a sound its play: LinkSound takes a source from the pool, sets it up and registers it
 * under a new id, and only then do the callers start it. With no free source the id stays empty.
 * MusicPlayer goes the same way, but first ends other music or takes over a loop that already
 * plays.
 */
#include "presentation/sounds/SoundPlayer.h"

#include "presentation/sounds/SoundManager.h"

namespace Modules::Sound {

SoundPlayer::Guid SoundPlayer::PlaySound(const SoundConfig& config, float volume, bool isLooping, bool isMuted) {
    const Link link = LinkSound(config, volume, isLooping, isMuted, false);
    if (link.source) link.source->Play();
    return link.id;
}

SoundPlayer::Guid SoundPlayer::PlayOneShot(const SoundConfig& config, float volume, bool isMuted) {
    // The caller's volume goes to PlayOneShot, so 1 is passed here and it is not counted twice.
    const Link link = LinkSound(config, 1, false, isMuted, true);
    if (link.source) link.source->PlayOneShot(volume);
    return link.id;
}

SoundPlayer::Link SoundPlayer::LinkSound(const SoundConfig& config, float volume, bool isLooping, bool isMuted,
                                         bool isOneShot) {
    SoundPool::Source* source = soundPool->GetEmptySource();
    if (!source) {
        SoundManager::Debug("All sources are in use. Key = " + config.Name() + ". Player = " + Name());
        return {};
    }
    Engine::AudioSource& audio = *source->audio;
    audio.SetEnabled(true);
    audio.SetLooping(isLooping);
    audio.SetMuted(isMuted);
    audio.SetGroup(output);
    config.ApplyConfigs(audio);
    // A pitch of 2 with a spread of 0.1 ends between 1.8 and 2.2.
    audio.SetPitch(config.Pitch() * variety.Range(1 - config.Spread(), 1 + config.Spread()));
    audio.SetVolume(config.Volume() * volume);
    // Comes after SetGroup, since MusicPlayer replaces the group for its short tunes.
    Prepare(audio, isOneShot);
    source->isOneShot = isOneShot;
    const Guid id = Guid::New();
    soundPool->RegisterSound(id, *source);
    return {id, &audio};
}

void SoundPlayer::SetSourceVolume(Guid id, float targetVolume) {
    if (SoundPool::Source* source = soundPool->GetSource(id)) source->audio->SetVolume(targetVolume);
}

MusicPlayer::Guid MusicPlayer::PlaySound(const SoundConfig& config, float volume, bool isLooping, bool isMuted) {
    // A request that does not loop fits nothing, so it stops all music but the one-shots and
    // starts anew.
    const auto isWanted = [&](const SoundPool::Source& source) {
        return isLooping && !source.isOneShot && source.audio->IsLooping() && source.audio->Clip() == config.Clip();
    };
    const Guid same = Plays().Find(isWanted);
    Plays().StopAllSounds([&](const SoundPool::Source& source) { return !source.isOneShot && !isWanted(source); });
    const Guid id = Guid::New();
    // The hand-over fails when a fade's callback stops the play; then the music starts afresh
    // under another id.
    if (same.IsEmpty() || !Plays().HandOver(same, id))
        return SoundPlayer::PlaySound(config, volume, isLooping, isMuted);
    // A completed fade has left the source at volume zero.
    SetSourceVolume(id, config.Volume() * volume);
    return id;
}

void MusicPlayer::Prepare(Engine::AudioSource& audio, bool isOneShot) const {
    if (!isOneShot) return audio.SetFade(SecondsToCome, SecondsToGo);
    SoundPlayer::Prepare(audio, isOneShot);
    audio.SetGroup(Engine::AudioGroup::Ui);
}

}  // namespace Modules::Sound
