#include "uikit/builder/scene/LocationController.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/LocationLockVisual.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;

static const Engine::ComponentClass<LocationController> component("LocationController");

void LocationController::Fields(Engine::FieldVisitor& visit) { FIELDS(locationId, cameraAnchor, decorRoot); }

void LocationController::OnCreated() {
    for (ItemGroup* group : Owner().GetAllBelow<ItemGroup>(true)) itemGroups.push_back(group);
    FindInitialRoots(Owner());
}

void LocationController::FindInitialRoots(Engine::Node& node) {
    std::string name = node.Name();
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    if (name.ends_with("_initial")) {
        InitialRoot& root = initialRoots.emplace_back(InitialRoot{&node, {}});
        for (Engine::Node* child : node.Children()) {
            if (child->IsActiveSelf()) root.pieces.push_back({child, child->LocalPosition(), child->LocalScale()});
        }
    }
    for (Engine::Node* child : node.Children()) FindInitialRoots(*child);
}

void LocationController::OnEnabled() {
    listening.To(BuilderService::Service()->Events().LocationVisualUnlockStarted, this,
                 &LocationController::Events_OnLocationVisualUnlockStarted);
    InitializeDecor();
}

void LocationController::InitializeDecor() const {
    if (!decorRoot) return;
    const std::vector<DecorObject*> objects = decorRoot->GetAllBelow<DecorObject>(true);
    for (DecorObject* each : objects) each->Initialize(locationId);
    if (!objects.empty()) BuilderService::Service()->DecorService().SetObjects(objects);
}

void LocationController::OnDisabled() { EndReveal(); }

// What was falling stands in its place.
void LocationController::EndReveal() {
    Tweens::Kill(this);
    for (const InitialRoot& root : initialRoots) {
        for (const Piece& piece : root.pieces) {
            if (!piece.node) continue;
            piece.node->SetLocalPosition(piece.position);
            piece.node->SetLocalScale(piece.scale);
        }
    }
}

void LocationController::InitializeLockedState(bool isLocked) {
    EndReveal();
    if (LocationLockVisual* visual = GetLockVisual()) visual->SetLockedImmediately(isLocked);
    for (const InitialRoot& root : initialRoots) root.node->SetActive(!isLocked);
}

void LocationController::ShowUnlockedItemsImmediately(const std::function<std::string(const std::string&)>& provider) {
    for (const auto& group : itemGroups) {
        const std::string variantId = provider(group->ItemId());
        if (!variantId.empty()) group->TryShowVariantImmediately(variantId);
    }
}

std::vector<std::string> LocationController::GetItemGroupIds() const {
    std::vector<std::string> ids;
    for (const auto& group : itemGroups) ids.push_back(group->ItemId());
    return ids;
}

ItemGroup* LocationController::FindItemGroup(const std::string& itemId) const {
    for (const auto& group : itemGroups) {
        if (group->ItemId() == itemId) return group.Get();
    }
    return nullptr;
}

LocationLockVisual* LocationController::GetLockVisual() const { return Get<LocationLockVisual>(); }

void LocationController::Events_OnLocationVisualUnlockStarted(const std::string& id) {
    if (id != locationId) return;
    const auto finish = [this] { BuilderService::Service()->Events().FinishUnlockLocationVisual(locationId); };
    if (initialRoots.empty()) return finish();
    constexpr float height = 20;
    constexpr float fall = 0.3f;
    Tweens::Kill(this);
    Engine::Sequence reveal = Tweens::Sequence().Unscaled().Id(this);
    for (const InitialRoot& root : initialRoots) {
        root.node->SetActive(true);
        float start = 0;
        for (const Piece& piece : root.pieces) {
            if (!piece.node || !piece.node->IsActiveSelf()) continue;
            const auto [x, y, z] = piece.position;
            piece.node->SetLocalPosition({x, y + height, z});
            piece.node->SetLocalScale(piece.scale);
            reveal.Insert(start, Tweens::MoveLocal(*piece.node, piece.position, fall));
            reveal.Insert(start + 0.2f, Tweens::PunchScale(*piece.node, {0, -0.4f * piece.scale.y, 0}, 0.3f));
            start += 0.1f;
        }
    }
    reveal.Call(this, finish);
}

}  // namespace Modules::UiKit::Builder
