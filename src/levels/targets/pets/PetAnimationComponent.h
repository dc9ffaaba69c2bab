#pragma once

#include <memory>
#include <string>

#include "game/types/LevelState.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/targets/pets/PetComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

class PetAnimationSettings;
class RewardData;

// Lets a pet come, go, and be glad with the player.
class PetAnimationComponent final : public PetComponent {
public:
    void Initialize(Pet& pet) override;
    void Deinitialize() override;

private:
    static constexpr int AnimationIndex = 0;
    using FxKey = std::string (PetSkinsSettings::*)(PetSkinType, ShooterColorType) const;

    void Level_OnLevelStateChanged(LevelState state);
    void Pet_OnPrepareSkinChanged();
    void Pet_OnSkinChanged();
    void Forcemeter_OnProgressFinishFill(int iterationIndex);
    void Roulette_OnShouldRewardReceive(const std::shared_ptr<RewardData>&);
    void ShopResult_OnShouldRewardReceive(const std::shared_ptr<RewardData>&);

    bool CanPlayAnimation() const;
    void PlayAppearAnimation();
    void WaitForAppearance();
    void PlayAppearance();
    void PlayStartAnimation();
    void PlayIdleAnimation();
    void PlayLevelStartAnimation();
    void PlayIngameAnimation();
    void GoIntoWeapon();
    void FinishLeaving();
    void PlayReaction(const std::string& name);

    // Ends whatever was going on.
    void Refresh();
    void SetAnimation(const std::string& name, const Engine::Action<>& callback);
    void AddAnimation(const std::string& name, bool isLoop, const Engine::Action<>& callback = nullptr);
    void SetRenderSeparator(const std::string& animationName) const;
    // Returns what plays there to its pool.
    void PlayFx(Effects::EffectLoan& slot, FxKey key, const Engine::Node* place, Engine::Node* root) const;
    void StopFxs();

    Engine::Ref<PetAnimationSettings> animationSettings;
    Engine::Ref<PetSkinsSettings> skinSettings;
    Effects::EffectLoan appearEffectHandler;
    Effects::EffectLoan idleEffectHandler;
    Engine::Listening scenes;  // until the level is over
    bool isLeaving = false;    // for another one, which comes when this one is gone
};

}  // namespace Trazzle
