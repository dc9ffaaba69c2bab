#pragma once

#include "engine/render/MeshRenderer.h"
#include "game/player/CurrencyType.h"
#include "levels/objects/base/CollisionNotifier.h"
#include "levels/objects/base/ComponentLevelObject.h"

namespace Trazzle {

// A spinning coin, for whatever projectile or target touches it first.
class CurrencyLevelObject final : public ComponentLevelObjectOf<CurrencyLevelObject> {
public:
    // Of the record's additional information.
    struct SerializableData {
        Trazzle::CurrencyType CurrencyType = Trazzle::CurrencyType::Simple;
        float CurrencyCount = 1;

        void Fields(Engine::FieldVisitor& visit);
    };

    Trazzle::CurrencyType CurrencyType() const { return data.CurrencyType; }
    float CurrencyCount() const { return data.CurrencyCount; }
    Engine::Collider* MainCollider2D() const { return mainCollider2D.Get(); }

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& record) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;

private:
    Engine::Ref<CollisionNotifier> collisionNotifier;
    Engine::Ref<Engine::Collider> mainCollider2D;
    Engine::Ref<Engine::MeshRenderer> mainRenderer;
    SerializableData data;
};

}  // namespace Trazzle
