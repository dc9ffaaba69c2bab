/*
 * Opens portals of two types in turn and sends objects and laser beams from one to the other. An
 * object that enters a portal comes out at the one of the other type; if that fails, it waits in
 * readyToTeleport until it leaves or the next portal opens. Closing runs from HidePortal through
 * the portal's own Hide back to RemovePortal, which ends the listening and destroys the object.
 */
#include "levels/objects/hazards/PortalController.h"

#include <algorithm>
#include <cmath>

#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/objects/hazards/LaserVisualSpreadComponent.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

PortalController::PortalController() { createType = firstType; }

void PortalController::Initialize() {
    listening.To(LaserVisualSpreadComponent::OnShouldTeleportLaser, this,
                 &PortalController::Laser_OnShouldTeleportLaser);
}

void PortalController::Deinitialize() {
    listening.End();
    // A copy, because hiding a portal erases it from portals during the loop.
    const auto open = portals;
    for (auto portal = open.rbegin(); portal != open.rend(); ++portal) {
        if (*portal) HidePortal(**portal);
    }
}

void PortalController::CreateNewPortal(Vector3 portalPosition, Vector3 left, Vector3 right) {
    const auto older =
        std::ranges::find_if(portals, [](const auto& portal) { return portal && portal->CurrentType() == createType; });
    // Hide calls back at once, so the older portal is already erased after this line and the
    // iterator must not be used again.
    if (older != portals.end()) HidePortal(**older);
    // The half turn makes the node's right axis run from left to right: borders at (-1, 0) and (1,
    // 0) give 180 + 180 = 360 degrees, with up at (0, 1). Swapped borders would turn the exit the
    // other way.
    const float angle = std::atan2(left.y - right.y, left.x - right.x) * Engine::RadiansToDegrees + 180;
    PortalObject* portal = Content::Management().CreatePortalObject(nullptr, portalPosition, angle, createType);
    // The type changes only after success, so a failed creation leaves the same type to open next.
    if (!portal) return;
    FitToEdge(*portal, portalPosition, left, right);
    ChangeCreatedType();
    portal->Show();
    listening.To(portal->OnPortalEnter, this, &PortalController::Portal_OnPortalEnter);
    listening.To(portal->OnPortalExit, this, &PortalController::Portal_OnPortalExit);
    portals.emplace_back(portal);
    // The new portal has to be in the list by now, as the search for an exit goes through it.
    TeleportWaiting();
    const auto sounds = SoundManager::Instance();
    if (!sounds->IsActive(portalIdleSoundGuid))
        portalIdleSoundGuid = sounds->PlaySound(AudioKeys::Ingame::WEAPON_PORTALGUN_IDLE, 1, true);
}

void PortalController::FitToEdge(PortalObject& portal, Vector3 position, Vector3 left, Vector3 right) {
    Engine::Node& node = portal.Owner();
    const float edge = (left - right).Length();
    if (edge < portal.Width()) node.SetLocalScale(node.LocalScale() * (edge / portal.Width()));
    // Width follows the scale, so half is measured after shrinking. With a half of 2 and a
    // position 1 from the left border, the portal moves 1 to the right and ends flush with the
    // border.
    const float half = portal.Width() / 2;
    const float toLeft = (position - left).Length();
    const float toRight = (position - right).Length();
    if (toLeft < half) {
        node.SetPosition(node.Position() + node.Right() * (half - toLeft));
    } else if (toRight < half) {
        node.SetPosition(node.Position() - node.Right() * (half - toRight));
    }
}

void PortalController::HidePortal(PortalObject& portal) {
    portal.Hide({this, [this, &portal] { RemovePortal(portal); }});
}

void PortalController::RemovePortal(PortalObject& portal) {
    std::erase(portals, Engine::Ref(&portal));
    listening.NoMoreTo(portal.OnPortalEnter);
    listening.NoMoreTo(portal.OnPortalExit);
    portal.Deinitialize();
    std::erase_if(readyToTeleport, [&portal](const Waiting& waiting) { return waiting.enteredPortal == &portal; });
    Content::Management().DestroyObject(&portal.Owner());
    if (portals.empty()) SoundManager::Instance()->StopSound(std::exchange(portalIdleSoundGuid, {}));
}

void PortalController::ChangeCreatedType() {
    createType = createType == firstType ? secondType : firstType;
    OnTypeChanged.Raise(createType);
}

// Whoever cannot go through even now is no longer waited for.
void PortalController::TeleportWaiting() {
    // A copy, so that a portal event raised while something goes through can change the list
    // without upsetting the loop.
    const std::vector<Waiting> waiting = readyToTeleport;
    for (const auto& [teleportable, enteredPortal] : waiting) {
        if (teleportable && enteredPortal) TryTeleportObject(*enteredPortal, *teleportable);
    }
    readyToTeleport.clear();
}

bool PortalController::TryTeleportObject(PortalObject& enteredPortal, ITeleportable& teleportable) {
    PortalObject* exitPortal = FindExitPortal(enteredPortal);
    if (!exitPortal || !teleportable.TryTeleport(enteredPortal, *exitPortal)) return false;
    for (const auto& portal : portals) {
        if (portal) portal->PlayTeleportedEffect();
    }
    return true;
}

PortalObject* PortalController::FindExitPortal(const PortalObject& enteredPortal) const {
    const auto found = std::ranges::find_if(portals, [&enteredPortal](const auto& portal) {
        return portal && portal->CurrentType() != enteredPortal.CurrentType() &&
               portal->CurrentType() != PortalObject::Type::None;
    });
    return found == portals.end() ? nullptr : found->Get();
}

void PortalController::Portal_OnPortalEnter(PortalObject& portal, ITeleportable& teleportable) {
    // A refusal by the object counts like a missing exit: either way it waits for the next portal.
    if (!TryTeleportObject(portal, teleportable)) readyToTeleport.push_back({&teleportable, &portal});
}

void PortalController::Portal_OnPortalExit(PortalObject&, ITeleportable& teleportable) {
    const auto found = std::ranges::find_if(
        readyToTeleport, [&teleportable](const Waiting& waiting) { return waiting.teleportable == &teleportable; });
    // One entry goes per exit: an object that entered twice in vain is still waited for until it
    // has left twice.
    if (found != readyToTeleport.end()) readyToTeleport.erase(found);
}

void PortalController::Laser_OnShouldTeleportLaser(PortalObject& portal, Vector2, Vector3, LaserLevelObject& laser) {
    const PortalObject* exitPortal = FindExitPortal(portal);
    if (!exitPortal) return;
    const float offset = IngameData::Settings().portalsSettings->laserPortalExitOffset;
    // The beam starts in front of the exit: from a portal at (3, 0) facing (0, 1), an offset of
    // 0.5 puts the start at (3, 0.5).
    OnAllowTeleportRay.Raise(laser, Vector3(CalculateEndObjectPosition(*exitPortal, offset)),
                             CalculateEndDirection(*exitPortal).Normalized());
}

Engine::Vector2 PortalController::CalculateEndObjectPosition(const PortalObject& exitPortal, float offset) {
    return exitPortal.Owner().Position().XY() + CalculateEndDirection(exitPortal) * offset;
}

Engine::Vector2 PortalController::CalculateEndDirection(const PortalObject& exitPortal) {
    return exitPortal.Owner().Up().XY();
}

}  // namespace Trazzle
