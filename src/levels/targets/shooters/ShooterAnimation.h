/*
 * Declares the component behind a shooter's greeting, fear, win and lose animations. StartGame
 * subscribes the private handlers, these choose an animation by name and start it through
 * PlayAnimation, and Deinitialize drops what is still pending.
 */
#pragma once

#include <string>

#include "engine/animation/skeleton/AnimationState.h"
#include "game/types/LevelState.h"
#include "levels/targets/shooters/ShooterComponent.h"

namespace Trazzle {

class ShooterAnimationSettings;
enum class WeaponSkinType;

// A shooter greets the player, is glad, sad, and afraid of bosses.
class ShooterAnimation final : public ShooterComponent {
public:
    // The same track as in ShooterAimingAnimation, so an animation set by either class replaces
    // the other's.
    static constexpr int AnimationIndex = 0;
    static constexpr const char* IdleEmptyAnimation = "idle_empty";
    static constexpr const char* DanceAnimations[] = {"dance_best_mates", "dance_dab", "dance_floss",
                                                      "dance_jubilation", "dance_take_the_l"};
    // Shared by all shooters and raised without an argument, so a listener can't tell from it
    // which shooter is meant.
    static inline Engine::Event<> OnShouldEnableAttachments;

    // For the shooters that other screens show.
    static std::string RandomDanceAnimation();

    ShooterAnimation(std::string greetingSound, float greetingSoundDelay)
        : greetingSound(std::move(greetingSound)), greetingSoundDelay(greetingSoundDelay) {}

    void StartGame() override;
    void Deinitialize() override;

private:
    void ShooterSkinComponent_OnWeaponSkinApplied(WeaponSkinType weaponSkinType);
    void Level_OnLevelStateChanged(LevelState state);
    void PlayGreetingAnimation(WeaponSkinType weaponSkinType);
    void PlayFearAnimation(WeaponSkinType weaponSkinType);
    void PlayWinAnimation();
    void PlayLoseAnimation();
    void PlayResultAnimation(const std::string& name);
    Engine::TrackEntry* PlayAnimation(int track, const std::string& name, bool loop) const;
    void GreetingTracker_OnEvent(Engine::TrackEntry&, const Engine::SkeletonEvent& event);
    void ForgetGreeting();

    std::string greetingSound;
    float greetingSoundDelay;  // seconds
    // Null while no greeting is listened to, also after one whose animation was not found.
    Engine::Ref<Engine::TrackEntry> greetingTracker;
    // Set in StartGame and possibly null; the fear, win and lose methods check it before use.
    Engine::Ref<ShooterAnimationSettings> animationSettings;
};

}  // namespace Trazzle
