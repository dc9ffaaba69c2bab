#include "levels/objects/pickups/SellerLevelObject.h"

#include "core/ext/CollectionExtensions.h"
#include "levels/looks/SkelanimUtility.h"

namespace Trazzle {

static const Engine::ComponentClass<SellerLevelObject> seller("SellerLevelObject");

void SellerLevelObject::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    ComponentLevelObject::StartGame(mode, weapon, levelTransform);
    for (Effects::IdleEffect& effect : idleEffects) effect.CreateAndPlayEffect();
}

void SellerLevelObject::FinishGame() {
    for (Effects::IdleEffect& effect : idleEffects) effect.StopEffect();
    ComponentLevelObject::FinishGame();
}

SellerLevelObject::Components SellerLevelObject::CreateComponents() const {
    return {std::make_shared<SellerSkinComponent>(mainSkin, allowedWeaponSkins)};
}

void SellerLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(idleEffects, skeletonAnimation, mainSkin, allowedWeaponSkins);
}

void SellerSkinComponent::Enable() {
    Engine::SkeletonAnimation* skeleton = levelObject->SkeletonAnimation();
    if (!skeleton) return;
    const auto main = SkelanimUtility::FindSkin(mainSkin, *skeleton);
    const auto weapon =
        SkelanimUtility::FindSkin(Modules::General::ArrayExtension::RandomObject(allowedWeaponSkins), *skeleton);
    if (!main || !weapon) return Modules::General::CustomDebug::Log("No combined skins found in SellerSkinComponent");
    const auto both = std::make_shared<Engine::SkeletonSkin>("main_and_weapon_skin");
    both->Add(*main);
    both->Add(*weapon);
    skeleton->Initialize(true);
    skeleton->Pose()->SetSkin(both);
    skeleton->Pose()->SetToSetupPose();
}

}  // namespace Trazzle
