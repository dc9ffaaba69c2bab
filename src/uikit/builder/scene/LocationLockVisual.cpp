#include "uikit/builder/scene/LocationLockVisual.h"

#include "engine/scene/Template.h"
#include "uikit/builder/BuilderData.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/CameraShakesContainer.h"

namespace Modules::UiKit::Builder {

using Engine::Ease;
using Engine::Tweens;

static const Engine::ComponentClass<LocationLockVisual> component("LocationLockVisual");

void LocationLockVisual::Fields(Engine::FieldVisitor& visit) {
    FIELDS(buildingIconTransform, terrainRoot, earthStaticRoots);
}

void LocationLockVisual::OnCreated() {
    savedBuildingIconLocalPosition = buildingIconTransform->LocalPosition();
    savedBuildingIconLocalRotation = buildingIconTransform->LocalRotation();
}

void LocationLockVisual::SetTerrainActive(bool isActive) {
    if (terrainRoot) terrainRoot->SetActive(isActive);
}
void LocationLockVisual::SetStaticRootsActive(bool isActive) {
    for (const auto& root : earthStaticRoots) root->SetActive(isActive);
}

void LocationLockVisual::SetLockedImmediately(bool isLocked) {
    Tweens::Kill(this);
    SetTerrainActive(isLocked);
    SetStaticRootsActive(!isLocked);
    Engine::Node& icon = *buildingIconTransform;
    icon.SetActive(isLocked);
    icon.SetLocalPosition(savedBuildingIconLocalPosition);
    icon.SetLocalRotation(savedBuildingIconLocalRotation);
    icon.SetLocalScale({1, 1, 1});
    if (!isLocked) return;
    Tweens::MoveLocal(icon, savedBuildingIconLocalPosition + Engine::Vector3(0, 1, 0), 1)
        .Id(this)
        .Unscaled()
        .Loops(Engine::Endless, Engine::LoopType::Yoyo);
}

Engine::Sequence LocationLockVisual::UnlockAnimated() {
    constexpr float seconds = 0.4f;
    constexpr float distance = 7;
    Tweens::Kill(this);
    const Engine::Node& rig =
        CameraShakesContainer::GetOrAddShakesContainer(*BuilderController::Instance()->BuilderCamera()).ShakesRoot();
    Engine::Node& icon = *buildingIconTransform;
    return Tweens::Sequence()
        .Unscaled()
        .Id(this)
        .Append(Tweens::Move(icon, rig.Position() + rig.Forward() * distance, seconds).Ease(Ease::OutCubic))
        .Join(Tweens::Rotate(icon, rig.Rotation(), seconds).Ease(Ease::OutCubic))
        .Append(Tweens::MoveLocal(icon, savedBuildingIconLocalPosition, seconds).Ease(Ease::InCubic))
        .Join(Tweens::RotateLocal(icon, savedBuildingIconLocalRotation, seconds).Ease(Ease::InCubic))
        .Join(Tweens::Scale(icon, 0, seconds))
        .Call(this, &LocationLockVisual::ShowUnlocked);
}

void LocationLockVisual::ShowUnlocked() {
    constexpr float secondsOfEffect = 3;
    SetTerrainActive(false);
    SetStaticRootsActive(true);
    buildingIconTransform->SetActive(false);
    if (const Engine::Node* effect = BuilderController::Instance()->LocationUnlockVfx())
        BuilderVfxData::EndAfter(Engine::Instantiate(*effect, &Owner()), secondsOfEffect);
}

}  // namespace Modules::UiKit::Builder
