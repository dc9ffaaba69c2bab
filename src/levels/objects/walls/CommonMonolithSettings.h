#pragma once

#include "engine/render/ShapeProfile.h"
#include "engine/storage/SettingsAsset.h"
#include "levels/order/ColorProfilesSettings.h"

namespace Trazzle {

// Which way an outline turns at a corner.
enum class CornerFormType { None = 0, Outer = 1, Inner = 2 };
ENUM_NAMES(CornerFormType, None, Outer, Inner)

// What all walls are made of, and how hard they are.
class CommonMonolithSettings final : public Engine::SettingsAsset {
public:
    struct MonolithFillData {
        MonolithFillType fillType = MonolithFillType::None;
        Engine::Ref<Engine::Sprite> colorableFillTexture;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct CornerData {
        int angle = 0;  // degrees
        Engine::Ref<Engine::Sprite> innerSprite;
        Engine::Ref<Engine::Sprite> outerSprite;

        void Fields(Engine::FieldVisitor& visit);
    };

    float mass = 1;
    float damageConversionImpulsMultiplier = 1;

    // With another turf, if there is one.
    Engine::ShapeProfile CreateSpriteShape(Engine::Sprite* turf = nullptr) const;
    // These two give nothing, after a line in the log, when there is none. A degree more or less is the same angle.
    Engine::Sprite* GetCornerSprite(CornerFormType formType, int angle) const;
    Engine::Sprite* GetFillTexture(MonolithFillType fillType) const;
    // Its height is the distance from the outline to where the filling is drawn.
    Engine::Sprite* GetMonolithConturSprite() const { return conturMonolithSprite.Get(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<MonolithFillData> monolithFillDataList;
    Engine::Ref<Engine::Sprite> conturMonolithSprite;
    Engine::Ref<Engine::ShapeProfile> commonSpriteShape;
    std::vector<CornerData> colorableCorners;
};

}  // namespace Trazzle
