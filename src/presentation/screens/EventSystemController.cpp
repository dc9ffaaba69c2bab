#include "presentation/screens/EventSystemController.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/ui/EventSystem.h"

namespace Trazzle {

void EventSystemController::SetupEventSystem(Engine::EventSystem* value) {
    eventSystem = value;
    if (value) value->SetHastyTapsIgnored(true);
    if (!value) Modules::General::CustomDebug::Log("No event system found");
}

void EventSystemController::EnableEventSystem() {
    if (eventSystem) eventSystem->SetEnabled(true);
}

bool EventSystemController::IsPointerOverSceneNode(int pointerId) {
    return eventSystem && (eventSystem->IsPointerOver(pointerId) || eventSystem->SelectedNode());
}

bool EventSystemController::IsPlaceOverSceneNode(Engine::Vector2 place) {
    return eventSystem && (eventSystem->SelectedNode() || !Engine::EventSystem::RaycastAll(place).empty());
}

bool EventSystemController::HasJustClicked() { return eventSystem && eventSystem->HasJustClicked(); }

bool EventSystemController::SetSelectedSceneNode(Engine::Node* node) {
    if (eventSystem) eventSystem->Select(node);
    return HasEventSystem();
}

std::optional<Engine::PointerEventData> EventSystemController::CurrentPointerEventData() {
    return eventSystem ? std::optional<Engine::PointerEventData>(std::in_place) : std::nullopt;
}

void EventSystemController::SetSystemEnabled(bool enable, const Engine::Ref<const Engine::Tracked>& target) {
    std::erase_if(pauseSenders, [&](const auto& sender) { return !sender || sender == target; });
    if (!enable && target) pauseSenders.push_back(target);
    if (eventSystem) eventSystem->SetEnabled(pauseSenders.empty());
}

}  // namespace Trazzle
