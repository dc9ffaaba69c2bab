#pragma once

#include "engine/scene/Node.h"
#include "game/ManagerInterfaces.h"
#include "levels/looks/PetSkinLink.h"
#include "levels/objects/base/ComponentList.h"

namespace Trazzle {

class PetComponent;
class Shooter;

// Who keeps the shooter company. In a level it greets the player and dives into the weapon, in a scene it stays.
class Pet : public Engine::Listener, public IDeinitializable {
public:
    using Components = ComponentList<PetComponent>;

    // The player has chosen another pet, or none: the one that is there takes its leave.
    Engine::Event<> OnPreparePetSkinChange;
    // It has gone.
    Engine::Event<> OnPetSkinChange;
    // The next one is there, or none.
    Engine::Event<> OnPostPetSkinChange;

    // Before Initialize.
    void SetupColorType(ShooterColorType value) { colorType = value; }
    // The pet stands where the given node does.
    void Initialize(Trazzle::Shooter& value, Engine::Node* root);
    void Deinitialize() override;

    virtual PetSkinType Type() const { return type; }
    virtual void SetType(PetSkinType value) { type = value; }
    bool IsPetExists() const { return Type() != PetSkinType::None; }
    ShooterColorType ColorType() const { return colorType; }
    Trazzle::Shooter* Shooter() const { return shooter.Get(); }
    // Nothing without a pet.
    PetSkinLink* CurrentSkinLink() const { return currentSkinLink.Get(); }
    Engine::SkeletonAnimation* SkeletonAnimation() const {
        return currentSkinLink ? currentSkinLink->SkeletonAnimation() : nullptr;
    }

    void PetSkinChange() { OnPetSkinChange.Raise(); }
    void RefreshSkin(PetSkinType value, const Engine::Action<>& callback) { RefreshSkinLink(value, callback); }
    // Puts a figure for the pet into its place, or takes it away. The callback dresses it.
    void RefreshSkinLink(PetSkinType value, const Engine::Action<>& callback);

protected:
    // In the order in which they work, new ones for each level.
    virtual Components CoreComponents() const;

private:
    void PlayerData_OnPetSkinSetted() { OnPreparePetSkinChange.Raise(); }
    void DestroySkinLink();

    PetSkinType type = PetSkinType::None;
    ShooterColorType colorType = ShooterColorType::None;
    Engine::Ref<Trazzle::Shooter> shooter;
    Engine::Ref<Engine::Node> rootTransform;
    Engine::Ref<PetSkinLink> currentSkinLink;
    Components petComponents;
};

}  // namespace Trazzle
