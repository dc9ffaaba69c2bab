#include "levels/looks/PetSkinLink.h"

#include "game/IngameData.h"
#include "levels/looks/PetAnimationSettings.h"
#include "levels/looks/PetSkinsSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<PetSkinLink> petSkinLink("PetSkinLink");

void PetSkinLink::Initialize(PetSkinType type, ShooterColorType colorType) {
    const IngameData::Pets& pets = IngameData::Settings().pets;
    skinType = type;
    if (Engine::AnimationState* state = skeletonAnimation->State()) state->ClearTracks();
    skeletonAnimation->SetData(pets.skinsSettings->GetSkeletonDataAsset(type));
    skeletonAnimation->SetInitialSkin("");
    skeletonAnimation->Initialize(true);
    if (Engine::Skeleton* pose = skeletonAnimation->Pose()) {
        pose->SetSkin(pets.skinsSettings->GetAssetSkin(type, colorType));
        pose->SetToSetupPose();
    }
    if (!pets.animationSettings) return;
    fxInOutBone->Follow(skeletonAnimation.Get(), pets.animationSettings->FxInOutBoneName(type));
    fxMagicBone->Follow(skeletonAnimation.Get(), pets.animationSettings->FxMagicBoneName(type));
}

void PetSkinLink::Fields(Engine::FieldVisitor& visit) { FIELDS(skeletonAnimation, fxInOutBone, fxMagicBone); }

}  // namespace Trazzle
