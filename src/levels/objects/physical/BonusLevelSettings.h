#pragma once

#include "engine/render/Material.h"
#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"
#include "levels/repository/PhysicalLevelObjectData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

enum class CurrencyType;

// The bonus level: its times, and how its objects look while they hang in the air.
class BonusLevelSettings final : public Engine::SettingsAsset {
public:
    struct VisualSpriteData {
        Engine::Ref<Engine::Sprite> sprite;
        Engine::Vector3 spriteScale{1, 1, 1};
        std::vector<PhysicalLevelObjectType> type;
        PhysicalLevelObjectShapeType shapeType{};
        PhysicalLevelObjectSizeType sizeType{};

        void Fields(Engine::FieldVisitor& visit);
    };
    struct VisualFxData {
        std::string fxKey;
        std::vector<PhysicalLevelObjectShapeType> shapeType;
        std::vector<PhysicalLevelObjectSizeType> sizeType;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct DestroyFxData {
        CurrencyType currencyType{};
        std::string fxKey;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct FrozenLook {
        Engine::Ref<Engine::Sprite> sprite;
        Engine::Vector3 scale;
    };

    // The stages. All in seconds.
    float spawnDelay = 0;            // before the objects of a stage are thrown
    float decelerationDelay = 0;     // from then until time slows down
    float decelerationDuration = 0;  // in which a thrown object stops rising
    float timeScaleChangeDuration = 0;
    Engine::Curve timeScaleCurve;
    float minTimeScale = 0;    // at the end of the slow-down
    float spawnYPosition = 0;  // where objects wait for their stage
    float levelEndDelay = 0;   // from the end of the last stage

    // Frozen objects.
    float commonOutlineWidth = 0;
    float pinataOutlineWidth = 0;
    Engine::Ref<Engine::Material> outlineMaterial;
    Engine::Color outlineColor;
    FactorAnimation outlineThresholdAnimation;
    VectorAnimation spriteScaleAnimation;  // of the ice around an object

    FactorAnimation scaleAnimation;  // of a thing that a projectile breaks
    // The balance at the top follows a reward so many seconds after it dropped, for so long.
    float delayBeforeCurrencyUpdate = 0;
    float currencyUpdateDuration = 0;
    float lineClearDuration = 0;                 // of the drawn line, when the objects fall
    VectorAnimation projectileDestroyAnimation;  // before the next objects come

    FrozenLook FindFrezeeSpriteAndScale(const PhysicalLevelObjectData& data, CurrencyType currencyType) const;
    float FindOutlideWidth(const PhysicalLevelObjectData& data, CurrencyType currencyType) const;
    // Both are empty, after a line in the log, for something without an effect.
    std::string FindFrezeeFx(const PhysicalLevelObjectData& data) const;
    std::string FindDestroyFx(CurrencyType currencyType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Sprite> diceFrozenSprite;
    Engine::Ref<Engine::Sprite> pinataFrozenSprite;
    std::vector<VisualSpriteData> visualSpritesData;
    std::vector<VisualFxData> visualFxData;
    std::vector<DestroyFxData> destroyFxData;
};

}  // namespace Trazzle
