/*
 * Keeps the shooter's pet and swaps its figure when another type is asked for. Initialize stores
 * the shooter and the place, takes the type from the player data and then starts the components.
 * RefreshSkinLink runs the callback and then raises OnPostPetSkinChange on every path, whether the
 * figure is new, kept or removed.
 */
#include "levels/targets/pets/Pet.h"

#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/player/PlayerData.h"
#include "levels/targets/pets/PetAnimationComponent.h"
#include "levels/targets/pets/PetSkinComponent.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

Pet::Components Pet::CoreComponents() const {
    return {std::make_shared<PetSkinComponent>(), std::make_shared<PetAnimationComponent>()};
}

void Pet::Initialize(Trazzle::Shooter& value, Engine::Node* root) {
    shooter = &value;
    rootTransform = root;
    SetType(Player().CurrentPetSkin());
    petComponents = CoreComponents();
    listening.To(Player().OnPetSkinSetted, this, &Pet::PlayerData_OnPetSkinSetted);
    petComponents.Call(&PetComponent::Initialize, *this);
}

void Pet::Deinitialize() {
    StopListening();
    // Components end while the figure still exists, since effects may have been started on its
    // nodes.
    petComponents.End(&PetComponent::Deinitialize);
    DestroySkinLink();
}

void Pet::RefreshSkinLink(PetSkinType value, const Engine::Action<>& callback) {
    SetType(value);
    if (!IsPetExists()) {
        // The old figure is destroyed last, so the callback and the listeners still run while it
        // exists.
        callback();
        OnPostPetSkinChange.Raise();
        return DestroySkinLink();
    }
    const PetSkinLink* blueprint = IngameData::Settings().pets.skinsSettings->PetLink();
    if (!blueprint || (currentSkinLink && currentSkinLink->SkinType() == value)) {
        // A figure that is kept goes back to its place and loses its rotation instead of being
        // made anew.
        if (currentSkinLink) {
            currentSkinLink->Owner().SetPosition(rootTransform->Position());
            currentSkinLink->Owner().SetRotation({});
        } else {
            Engine::Log::Once(Engine::LogType::Warning, "There is no template for pets");
        }
        callback();
        return OnPostPetSkinChange.Raise();  // it may have taken its leave
    }
    DestroySkinLink();
    // It faces where the shooter does now, and does not turn with him later.
    currentSkinLink = Content::Management().Create(blueprint, rootTransform.Get());
    currentSkinLink->Owner().SetParent(rootTransform->Parent());
    callback();
    OnPostPetSkinChange.Raise();
}

void Pet::DestroySkinLink() {
    if (currentSkinLink) currentSkinLink->Owner().Destroy();
    currentSkinLink = nullptr;
}

}  // namespace Trazzle
