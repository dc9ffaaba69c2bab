#pragma once

#include <optional>

#include "engine/render/SpriteRenderer.h"
#include "engine/render/SpriteShape.h"
#include "levels/objects/base/CollisionNotifier.h"
#include "levels/objects/base/ComponentLevelObject.h"
#include "levels/objects/hazards/LiquidSettings.h"

namespace Trazzle {

class LiquidComponent;

// A pool of acid or lava. It slows down and destroys what falls in; its surface moves.
class LiquidLevelObject final : public ComponentLevelObjectOf<LiquidLevelObject, LiquidComponent> {
public:
    // Of the record's additional information.
    struct SerializableData {
        Engine::Vector2 size;
        LiquidLevelObjectType type = LiquidLevelObjectType::None;

        void Fields(Engine::FieldVisitor& visit);
    };

    Engine::SpriteShape* SpriteShapeRenderer() const { return spriteShapeController.Get(); }
    Trazzle::CollisionNotifier* CollisionNotifier() const { return collisionNotifier.Get(); }
    Engine::BoxCollider* MainCollider2D() const { return mainCollider2D.Get(); }
    // May be missing.
    Engine::Spline* Spline() const { return spriteShapeController ? &spriteShapeController->Outline() : nullptr; }
    // Missing before the first record.
    const std::optional<SerializableData>& LoadedData() const { return loadedData; }

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& data) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;

private:
    Engine::Ref<Engine::SpriteRenderer> gradientSpriteRenderer;
    Engine::Ref<Engine::BoxCollider> mainCollider2D;
    Engine::Ref<Trazzle::CollisionNotifier> collisionNotifier;
    Engine::Ref<Engine::SpriteShape> spriteShapeController;
    std::optional<SerializableData> loadedData;
};

// One concern of a pool.
class LiquidComponent : public LevelObjectComponent {
public:
    virtual void Initialize(LiquidLevelObject& owner) { liquid = &owner; }

protected:
    LiquidLevelObject* liquid = nullptr;
};

}  // namespace Trazzle
