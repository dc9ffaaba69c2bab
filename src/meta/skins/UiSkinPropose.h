#pragma once

#include "engine/base/Listening.h"
#include "engine/scene/Node.h"

namespace Trazzle {

enum class WeaponType;
class AdsSkinPanelsSettings;
class IProposable;

// The mark on a button of the main menu that says: here is a look to be had for a video.
class UiSkinPropose : public Engine::Listener {
public:
    void SetupSettings(AdsSkinPanelsSettings* value, const IProposable& skinProposal) {
        settings = value;
        proposal = &skinProposal;
    }
    // It follows the offer from now on.
    void Initialize();
    void Deinitialize() { StopListening(); }
    // Only looks of this weapon count, and only once its mode is open.
    void SetupAvailableWeaponType(WeaponType weaponType);

    void Fields(Engine::FieldVisitor& visit) { FIELDS(alertImage); }

private:
    void Refresh(float = 0);

    Engine::Ref<Engine::Node> alertImage;
    AdsSkinPanelsSettings* settings = nullptr;
    bool isModeOpen = false;
    const IProposable* proposal = nullptr;
};

}  // namespace Trazzle
