#include "levels/objects/base/ComponentLevelObject.h"

#include <nlohmann/json.hpp>

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

void ComponentLevelObject::SetData(const DataRef& data) {
    LevelObject::SetData(data);
    InitializeComponents();
}

void ComponentLevelObject::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    LevelObject::StartGame(mode, weapon, levelTransform);
    EnableComponents();
}

void ComponentLevelObject::FinishGame() {
    DisableComponents();
    LevelObject::FinishGame();
}

void ComponentLevelObject::OnShouldFinishReturnToInitialState() {
    if (!ShouldResetComponentsOnReturn()) return;
    DisableComponents();
    InitializeComponents();
    EnableComponents();
}

void ComponentLevelObjectColors::SetData(const DataRef& data) {
    ComponentLevelObject::SetData(data);
    if (!ShouldLoadColorData()) return;
    const auto record = nlohmann::json::parse(data->colorsInfo, nullptr, false);
    if (!record.is_object()) {
        loadedDataColors.reset();
        return CustomDebug::Log("Cannot load color data.");
    }
    const auto color = record.find("colorType");
    const bool hasColor = color != record.end() && color->is_number_integer();
    loadedDataColors = hasColor ? static_cast<ShooterColorType>(color->get<int>()) : ShooterColorType::None;
}

void ComponentLevelObjectColors::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    ComponentLevelObject::StartGame(mode, weapon, levelTransform);
    RefreshVisualColor();
}

void ComponentLevelObjectColors::FinishGame() {
    loadedDataColors.reset();
    ComponentLevelObject::FinishGame();
}

void ComponentLevelObjectColors::FinishReturnToInitialState() {
    ComponentLevelObject::FinishReturnToInitialState();
    RefreshVisualColor();
}

ShooterColorType ComponentLevelObjectColors::ColorType() const {
    if (!ShouldLoadColorData()) CustomDebug::Log("Attempt to use ColorType when color data should not be loaded");
    if (loadedDataColors) return *loadedDataColors;
    CustomDebug::Log("Attempt to get Color Type before data is loaded. Return default");
    return ShooterColorType::None;
}

}  // namespace Trazzle
