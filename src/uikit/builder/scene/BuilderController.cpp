#include "uikit/builder/scene/BuilderController.h"

#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<BuilderController> component("BuilderController");

namespace {

Engine::Ref<BuilderController> instance;

}  // namespace

BuilderController* BuilderController::Instance() { return instance.Get(); }

void BuilderController::Fields(Engine::FieldVisitor& visit) { FIELDS(locationUnlockVfx, fairCamera); }

void BuilderController::OnCreated() {
    instance = this;
    for (LocationController* location : Owner().GetAllBelow<LocationController>(true))
        locationItemsControllers.push_back(location);
}

Engine::Node* BuilderController::GameRoot() const { return BuilderService::Service()->Settings().Root.Get(); }

const Engine::Node& BuilderController::Home() const {
    return *FindLocationController(BuilderData::Instance().locationIdsUnlockedByDefault.at(0))->CameraAnchor();
}

std::optional<ItemQueryData> BuilderController::QueryItem(const std::string& itemId) const {
    for (const auto& location : locationItemsControllers) {
        if (ItemGroup* found = location->FindItemGroup(itemId)) return ItemQueryData{itemId, location.Get(), found};
    }
    return std::nullopt;
}

LocationController* BuilderController::FindLocationController(const std::string& locationId) const {
    for (const auto& location : locationItemsControllers) {
        if (location->LocationId() == locationId) return location.Get();
    }
    return nullptr;
}

}  // namespace Modules::UiKit::Builder
