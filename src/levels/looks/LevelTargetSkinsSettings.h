#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/render/Material.h"
#include "engine/render/Sprite.h"
#include "game/content/SettingsAssetData.h"
#include "levels/looks/SkinsColorsData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How targets wear their colour, and how those stand out that the player can hit now.
class LevelTargetSkinsSettings final : public Engine::SettingsAsset {
public:
    struct ColorsData : BaseColorsData {
        Engine::Color color;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct MarksData : BaseColorsData {
        Engine::Ref<Engine::Sprite> mark;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct LevelTargetMaterialsColorsData : Levels::SettingsAssetBaseData<Engine::Ref<Engine::SkeletonData>> {
        Engine::Ref<Engine::Material> originalMaterial;  // nothing: the plain one
        Engine::Ref<Engine::Material> outlineMaterial;

        void Fields(Engine::FieldVisitor& visit);
    };

    float outlineResetOnShotDelay = 0;  // seconds from the end of a drawing
    FactorAnimation thresholdAnimation;

    // Nothing for a skeleton without a row.
    Engine::Material* FindOriginalMaterial(const Engine::SkeletonData* skeleton) const;
    Engine::Material* FindOutlineMaterial(const Engine::SkeletonData* skeleton) const;
    // Transparent for a colour without a row.
    Engine::Color FindOutlineColor(ShooterColorType type) const { return FindColor(colorsData, type); }
    Engine::Color FindBossOutlineColor(ShooterColorType type) const { return FindColor(bossColorsData, type); }
    // Stands for a colour wherever players who can't tell the colours apart have to know it. Plain ones have none.
    Engine::Sprite* FindMark(ShooterColorType type) const;
    // Empty for a colour without a row.
    std::string FindColorSkin(ShooterColorType type) const { return SkinsColorsData::FindColorSkin(skinsData, type); }
    // What a falling figure is made of.
    const std::string& SkinWithBoundingBoxes() const { return skinWithBoundingBoxes; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    static Engine::Color FindColor(const std::vector<ColorsData>& colors, ShooterColorType type);
    const LevelTargetMaterialsColorsData* FindMaterials(const Engine::SkeletonData* skeleton) const;

    std::vector<ColorsData> colorsData;
    std::vector<ColorsData> bossColorsData;
    std::vector<MarksData> marksData;
    std::vector<SkinsColorsData> skinsData;
    std::vector<LevelTargetMaterialsColorsData> materialsColorsData;
    std::string skinWithBoundingBoxes;
};

}  // namespace Trazzle
