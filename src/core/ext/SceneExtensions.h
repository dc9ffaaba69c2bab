#pragma once

#include <algorithm>
#include <compare>
#include <string>

#include "engine/physics/Collider.h"
#include "engine/render/Material.h"
#include "engine/scene/Scene.h"
#include "engine/ui/RectTransform.h"

namespace Modules::General {

// Operations on nodes and their components. A missing node finds nothing and changes nothing.
struct SceneNodeExtension {
    // The node itself, then everything below it in depth, inactive nodes included.
    template <class T>
    static T* FindComponentInChildren(const Engine::Node* node) {
        return node ? node->GetBelow<T>(true) : nullptr;
    }
    // At most one for each node.
    template <class T>
    static void FindComponentsInChildren(const Engine::Node* node, std::vector<T*>& found) {
        if (!node) return;
        if (T* own = node->Get<T>()) found.push_back(own);
        for (const Engine::Node* child : node->Children()) FindComponentsInChildren(child, found);
    }
    template <class T>
    static T* FindComponentInParent(const Engine::Node* node) {
        return node ? node->GetAbove<T>() : nullptr;
    }
    template <class T>
    static bool TryGetComponentInChildren(const Engine::Node& node, T*& component) {
        component = node.GetBelow<T>();
        return component != nullptr;
    }
    // Above the node, and only on active nodes.
    template <class T>
    static T* GetComponentOnlyInParent(const Engine::Node& node) {
        for (const Engine::Node* parent = node.Parent(); parent; parent = parent->Parent()) {
            T* found = parent->IsActive() ? parent->Get<T>() : nullptr;
            if (found) return found;
        }
        return nullptr;
    }
    // What the reference holds, else the node's own one, else a new one; the reference keeps it.
    template <class T>
    static T& GetRequiredComponent(Engine::Node& node, Engine::Ref<T>& component) {
        if (!component) component = &node.GetOrAdd<T>();
        return *component;
    }
    static void SetLayerRecursively(Engine::Node* node, int newLayer) {
        if (node) node->SetLayerOfTree(newLayer);
    }
    // Every renderer and canvas; their orders stay without a new one.
    static void SetSortingLayerRecursively(Engine::Node* node, int newLayer,
                                           std::optional<int> newOrder = std::nullopt);
};

struct KilnClassesExtension {
    // The first one on an active node of the scene, else the first one of all.
    template <class T>
    static T* GetRootComponent() {
        if (T* active = Engine::Scene::Find<T>()) return active;
        const std::vector<T*> all = Engine::Scene::FindAll<T>(true);
        return all.empty() ? nullptr : all.front();
    }
    // At the end of the frame.
    template <class T>
    static void SafeDestroy(T* object) {
        if (object) object->Destroy();
    }
    // A copy of the template at the path; nothing when there is none.
    static Engine::Node* Instantiate(const std::string& path, Engine::Node* parent = nullptr);
    // Stretches a rectangle over its parent.
    static void FillParent(Engine::Node& transform);
    static void LocalReset(Engine::Node& transform, float z = 0);
    static void GlobalReset(Engine::Node& transform, float z = 0);
    static void SetGlobalScale(Engine::Node& transform, Engine::Vector3 scale);
};

struct TransformExtension {
    static void SetLocalPositionX(Engine::Node& node, float x) { Set(node, &Engine::Vector3::x, x); }
    static void SetLocalPositionY(Engine::Node& node, float y) { Set(node, &Engine::Vector3::y, y); }
    static void SetLocalPositionZ(Engine::Node& node, float z) { Set(node, &Engine::Vector3::z, z); }
    static void SetGlobalPositionX(Engine::Node& node, float x) { SetGlobal(node, &Engine::Vector3::x, x); }
    static void SetGlobalPositionY(Engine::Node& node, float y) { SetGlobal(node, &Engine::Vector3::y, y); }
    static void SetGlobalPositionZ(Engine::Node& node, float z) { SetGlobal(node, &Engine::Vector3::z, z); }
    // "/Root/Child"; empty for a missing node.
    static std::string FullTransformName(const Engine::Node* node);

private:
    static void Set(Engine::Node& node, float Engine::Vector3::*axis, float value) {
        Engine::Vector3 position = node.LocalPosition();
        position.*axis = value;
        node.SetLocalPosition(position);
    }
    static void SetGlobal(Engine::Node& node, float Engine::Vector3::*axis, float value) {
        Engine::Vector3 position = node.Position();
        position.*axis = value;
        node.SetPosition(position);
    }
};

// Everything that moves by itself on a node and its active descendants.
struct SceneNodeAnimationExtension {
    static void PlayFX(Engine::Node& node);
    static void StopFX(Engine::Node& node, bool cleanup);
    static void ResetFX(Engine::Node& node);
    static void SpeedFX(Engine::Node& node, float speed);
};

struct MaterialExtension {
    static bool IsAOMaterial(const Engine::Material& material) { return material.Has("_AO"); }
    static Engine::Texture* GetLightmapTexture(const Engine::Material& material);
    static void SetLightmapTexture(Engine::Material& material, Engine::Texture* texture);
};

struct ObjectExtension {
    // Missing, or destroyed by the engine.
    template <class T>
    static bool IsNull(const Engine::Ref<T>& object) {
        return !object;
    }
};

// Two to four numbers; the last ones are -1 when they are absent.
struct Version {
    int Major = 0;
    int Minor = 0;
    int Build = -1;
    int Revision = -1;
    auto operator<=>(const Version&) const = default;
};

struct BaseExtension {
    // In ascending order.
    template <Engine::NamedEnum E>
    static std::vector<E> GetEnumValues() {
        std::vector<E> values;
        for (const auto& entry : NamesOf(E()).Entries()) values.push_back(static_cast<E>(entry.value));
        std::sort(values.begin(), values.end());
        return values;
    }
    // Throws for a text that is no version.
    static Version ToVersion(std::string_view text);
};

// Keeps a box collider the size of its rectangle.
class Box2dColliderScaler final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Refresh();

    Engine::Ref<Engine::RectTransform> rootTransform;
    Engine::Ref<Engine::BoxCollider> rootCollider;
};

}  // namespace Modules::General
