#include "levels/objects/visual/VisualLevelObject.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "game/MazewickDevContentBase.h"

namespace Trazzle {

using Ua::MazewickDevContentBase;

static const Engine::ComponentClass<VisualLevelObject> visual("VisualLevelObject");
static const Engine::SettingsClass<CommonVisualObjectsSettings> settings("CommonVisualObjectsSettings");

const CommonVisualObjectsSettings::Data* CommonVisualObjectsSettings::FindData(WeaponType weaponType) const {
    const auto found = std::ranges::find(data, weaponType, &Data::allowedWeaponType);
    if (found != data.end()) return &*found;
    Modules::General::CustomDebug::LogFormat("No sprite for weapon {0} found in {1}", weaponType, Name());
    return nullptr;
}

const std::vector<Engine::Ref<Engine::Sprite>>* CommonVisualObjectsSettings::FindSprites(WeaponType weaponType) const {
    const Data* found = FindData(weaponType);
    return found ? &found->sprites : nullptr;
}

Engine::Sprite* CommonVisualObjectsSettings::FindSprite(WeaponType weaponType, int index) const {
    const auto* sprites = FindSprites(weaponType);
    const auto place = static_cast<size_t>(index);
    return sprites && place < sprites->size() ? sprites->at(place).Get() : nullptr;
}

bool CommonVisualObjectsSettings::IsUaGroupSprite(WeaponType weaponType, int index) const {
    const Data* found = FindData(weaponType);
    return found && Engine::Contains(found->uaSpriteIndexesToDisable, index);
}

void VisualLevelObject::SetData(const DataRef& data) {
    LevelObject::SetData(data);
    loadedData = data->Info<SerializableData>();
}

void VisualLevelObject::FinishReturnToInitialState() {
    LevelObject::FinishReturnToInitialState();
    if (!loadedData || !spriteRenderer) return;
    const auto& visuals = IngameData::Settings().commonVisualObjectsSettings;
    if (Engine::Sprite* sprite = visuals->FindSprite(WeaponType(), loadedData->spriteIndex))
        spriteRenderer->SetPicture(sprite);
    spriteRenderer->SetSortingOrder(loadedData->sortingOrder);
}

void VisualLevelObject::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    LevelObject::StartGame(mode, weapon, levelTransform);
    RefreshVisibility();
    listening.To(MazewickDevContentBase::OnDecalsShowChanged, this, &VisualLevelObject::RefreshVisibility);
}

void VisualLevelObject::RefreshVisibility() {
    const bool isOnGround = IngameData::Settings().commonVisualObjectsSettings->IsUaGroupSprite(
        WeaponType(), loadedData ? loadedData->spriteIndex : 0);
    if (spriteRenderer) spriteRenderer->SetEnabled(isOnGround ? ShouldShowMonolithDecalsUa : ShouldShowLevelDecalsUa);
}

void CommonVisualObjectsSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(allowedWeaponType, sprites, uaSpriteIndexesToDisable);
}

void VisualLevelObject::SerializableData::Fields(Engine::FieldVisitor& visit) { FIELDS(spriteIndex, sortingOrder); }

void VisualLevelObject::Fields(Engine::FieldVisitor& visit) {
    LevelObject::Fields(visit);
    FIELDS(spriteRenderer);
}

}  // namespace Trazzle
