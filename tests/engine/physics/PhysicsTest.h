#pragma once

#include "EngineTest.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"

// Writes down what a node is told of contacts, as "+floor" and "-floor", with a "t" behind triggers.
struct ContactLog : Engine::Component, Engine::IContactListener {
    std::string calls;
    std::function<void(Engine::Collider& other)> onEnter;
    size_t points = 0;

    std::string Take() { return std::exchange(calls, {}); }
    void Say(const char* sign, Engine::Collider& other, const char* end) {
        calls += (calls.empty() ? "" : " ") + std::string(sign) + other.Name() + end;
    }
    void OnTriggerEnter(Engine::Collider&, Engine::Collider& other) override {
        Say("+", other, "t");
        if (onEnter) onEnter(other);
    }
    void OnTriggerExit(Engine::Collider&, Engine::Collider& other) override { Say("-", other, "t"); }
    void OnCollisionEnter(const Engine::Collision& collision) override {
        points = collision.points.size();
        Say("+", collision.other, "");
        if (onEnter) onEnter(collision.other);
    }
    void OnCollisionExit(const Engine::Collision& collision) override { Say("-", collision.other, ""); }
};

// A world without gravity unless a test wants it.
class PhysicsTest : public EngineTest {
protected:
    using Vector2 = Engine::Vector2;

    PhysicsTest() { Engine::Physics::SetGravity({0, 0}); }

    static Engine::Node& At(std::string name, Vector2 position, Engine::Node* parent = nullptr) {
        Engine::Node& node = Engine::Node::Create(std::move(name), parent);
        node.SetPosition(position);
        return node;
    }
    static Engine::Node& Box(std::string name, Vector2 position, Vector2 size, bool isTrigger = false) {
        Engine::Node& node = At(std::move(name), position);
        auto& collider = node.Add<Engine::BoxCollider>();
        collider.SetSize(size);
        collider.SetTrigger(isTrigger);
        return node;
    }
    static Engine::Node& Disc(std::string name, Vector2 position, float radius, bool isTrigger = false) {
        Engine::Node& node = At(std::move(name), position);
        auto& collider = node.Add<Engine::CircleCollider>();
        collider.SetRadius(radius);
        collider.SetTrigger(isTrigger);
        return node;
    }
    static Engine::Rigidbody& Body(Engine::Node& node, Engine::BodyType type = Engine::BodyType::Dynamic) {
        auto& body = node.Add<Engine::Rigidbody>();
        body.SetType(type);
        return body;
    }
};
