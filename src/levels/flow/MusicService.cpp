#include "levels/flow/MusicService.h"

#include "engine/base/Clock.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

MusicService::MusicService(ILevelEnvironment& levelEnvironment) : levelEnvironment(levelEnvironment) {
    LevelEvents::OnLevelStateChanged.Add(this, &MusicService::Level_OnLevelStateChanged);
}

MusicService::Occasion MusicService::CurrentOccasion() const {
    const LevelContext* context = levelEnvironment.Context();
    if (!context || context->SceneMode() == GameMode::MenuScene) return Occasion::Menu;
    if (GameModeExtension::IsProposalSceneMode(context->SceneMode())) return Occasion::Level;
    return context->IsBossLevel() ? Occasion::Boss : context->IsBonusLevel() ? Occasion::Bonus : Occasion::Level;
}

MusicService::Place MusicService::CurrentPlace() const {
    const Occasion occasion = CurrentOccasion();
    if (occasion == Occasion::Menu) return {occasion};
    return {occasion, levelEnvironment.Context()->Mode(), levelEnvironment.Context()->LevelGlobalIndex()};
}

std::string MusicService::CurrentMusicKey() const {
    switch (CurrentOccasion()) {
        case Occasion::Menu:
            return AudioKeys::Music::MUSIC_MENU;
        case Occasion::Boss:
            return SoundGroupKeys::RandomBossLevelMusicKey();
        case Occasion::Bonus:
            return SoundGroupKeys::RandomBonusLevelMusicKey();
        case Occasion::Level:
            break;
    }
    return SoundGroupKeys::RandomLevelMusicKey();
}

void MusicService::RefreshMusic() {
    if (musicPlace != CurrentPlace()) InstantRefreshMusic();
}

std::string MusicService::ChooseMusic() {
    constexpr double shortestStay = 75;  // seconds
    if (CurrentOccasion() != Occasion::Level) return CurrentMusicKey();
    const double now = Engine::Clock::UnscaledTime();
    if (levelMusicKey.empty() || now - levelMusicTime > shortestStay) {
        levelMusicKey = CurrentMusicKey();
        levelMusicTime = now;
    }
    return levelMusicKey;
}

void MusicService::InstantRefreshMusic() {
    if (musicPlace != CurrentPlace()) musicKey = ChooseMusic();
    musicPlace = CurrentPlace();
    // Nothing when it has begun in this very frame.
    const auto id = SoundManager::Instance()->PlaySound(musicKey, 1, true);
    if (!id.IsEmpty()) currentMusicGuid = id;
}

void MusicService::SetMusicVolume(float volume) { SoundManager::Instance()->SetSoundVolume(currentMusicGuid, volume); }

void MusicService::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Unloaded) return;
    const LevelContext& context = *levelEnvironment.Context();
    const bool isEventBoss = context.IsBossLevel() && GameModeExtension::IsBoltwingLiveOps(context.Mode());
    // A screen with a music of its own may have ended that of the level before.
    const bool isSilent = !SoundManager::Instance()->IsActive(currentMusicGuid);
    if (state == LevelState::Initialized && (isEventBoss || isSilent)) return InstantRefreshMusic();
    RefreshMusic();
}

}  // namespace Trazzle
