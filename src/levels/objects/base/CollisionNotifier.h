#pragma once

#include "engine/physics/Contact.h"

namespace Trazzle {

// Passes the contacts of its colliders on to whoever asks, with the root of the object they belong to.
class CollisionNotifier final : public Engine::Component, public Engine::IContactListener {
public:
    Engine::Event<Engine::Node*, Engine::Collider&> OnCustomTriggerEnter2D;
    Engine::Event<Engine::Node*, Engine::Collider&> OnCustomTriggerExit2D;
    Engine::Event<Engine::Node*, const Engine::Collision&> OnCustomCollisionEnter2D;
    Engine::Event<Engine::Node*, const Engine::Collision&> OnCustomCollisionExit2D;

    void OnTriggerEnter(Engine::Collider&, Engine::Collider& other) override {
        OnCustomTriggerEnter2D.Raise(sceneNodeReference.Get(), other);
    }
    void OnTriggerExit(Engine::Collider&, Engine::Collider& other) override {
        OnCustomTriggerExit2D.Raise(sceneNodeReference.Get(), other);
    }
    void OnCollisionEnter(const Engine::Collision& collision) override {
        OnCustomCollisionEnter2D.Raise(sceneNodeReference.Get(), collision);
    }
    void OnCollisionExit(const Engine::Collision& collision) override {
        OnCustomCollisionExit2D.Raise(sceneNodeReference.Get(), collision);
    }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(sceneNodeReference); }

private:
    Engine::Ref<Engine::Node> sceneNodeReference;
};

}  // namespace Trazzle
