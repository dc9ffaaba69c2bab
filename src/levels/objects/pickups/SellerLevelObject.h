#pragma once

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "levels/looks/IdleEffect.h"
#include "levels/objects/base/ComponentLevelObject.h"

namespace Trazzle {

// Somebody who stands in a shop, each time with another weapon.
class SellerLevelObject final : public ComponentLevelObjectOf<SellerLevelObject> {
public:
    Engine::SkeletonAnimation* SkeletonAnimation() const { return skeletonAnimation.Get(); }

    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;

private:
    std::vector<Effects::IdleEffect> idleEffects;
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    std::string mainSkin;
    std::vector<std::string> allowedWeaponSkins;
};

// Dresses the seller.
class SellerSkinComponent final : public LevelObjectComponentTemplate<SellerLevelObject> {
public:
    SellerSkinComponent(std::string mainSkin, std::vector<std::string> allowedWeaponSkins)
        : mainSkin(std::move(mainSkin)), allowedWeaponSkins(std::move(allowedWeaponSkins)) {}

    void Enable() override;

private:
    std::string mainSkin;
    std::vector<std::string> allowedWeaponSkins;
};

}  // namespace Trazzle
