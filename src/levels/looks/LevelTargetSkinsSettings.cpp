#include "levels/looks/LevelTargetSkinsSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<LevelTargetSkinsSettings> levelTargetSkinsSettings("LevelTargetSkinsSettings");

const LevelTargetSkinsSettings::LevelTargetMaterialsColorsData* LevelTargetSkinsSettings::FindMaterials(
    const Engine::SkeletonData* skeleton) const {
    for (const auto& materials : materialsColorsData) {
        if (materials.key.Get() == skeleton) return &materials;
    }
    return nullptr;
}

Engine::Material* LevelTargetSkinsSettings::FindOriginalMaterial(const Engine::SkeletonData* skeleton) const {
    const auto* materials = FindMaterials(skeleton);
    return materials ? materials->originalMaterial.Get() : nullptr;
}

Engine::Material* LevelTargetSkinsSettings::FindOutlineMaterial(const Engine::SkeletonData* skeleton) const {
    const auto* materials = FindMaterials(skeleton);
    return materials ? materials->outlineMaterial.Get() : nullptr;
}

Engine::Color LevelTargetSkinsSettings::FindColor(const std::vector<ColorsData>& colors, ShooterColorType type) {
    for (const ColorsData& data : colors) {
        if (data.key == type) return data.color;
    }
    return {0, 0, 0, 0};
}

Engine::Sprite* LevelTargetSkinsSettings::FindMark(ShooterColorType type) const {
    const auto found = std::ranges::find(marksData, type, &MarksData::key);
    return found == marksData.end() ? nullptr : found->mark.Get();
}

void LevelTargetSkinsSettings::MarksData::Fields(Engine::FieldVisitor& visit) {
    BaseColorsData::Fields(visit);
    FIELDS(mark);
}

void LevelTargetSkinsSettings::ColorsData::Fields(Engine::FieldVisitor& visit) {
    BaseColorsData::Fields(visit);
    FIELDS(color);
}

void LevelTargetSkinsSettings::LevelTargetMaterialsColorsData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(originalMaterial, outlineMaterial);
}

void LevelTargetSkinsSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(colorsData, bossColorsData, marksData, skinsData, materialsColorsData, outlineResetOnShotDelay,
           skinWithBoundingBoxes, thresholdAnimation);
}

}  // namespace Trazzle
