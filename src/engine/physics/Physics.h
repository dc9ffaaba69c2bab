#pragma once

#include <limits>
#include <vector>

#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"

namespace Engine {

struct CastHit {
    Ref<Collider> collider;
    Vector2 point;       // on the collider
    float distance = 0;  // 0 for a shape that was touched from the start
};

// The one physical world: its settings, and questions to it. Everything may be asked and changed at any time, also from
// a contact handler.
class Physics {
public:
    // Units per second squared.
    static Vector2 Gravity();
    static void SetGravity(Vector2 value);

    // Takes over at once what code has moved or changed. Steps and casts do so by themselves.
    static void SyncTransforms();

    static bool IsIgnored(int layer, int otherLayer);
    static void IgnoreLayers(int layer, int otherLayer, bool isIgnored = true);
    static void IgnorePair(const Collider& a, const Collider& b, bool isIgnored = true);

    // Makes the solver anew with all that is there now. In which order it meets things depends on all that it has ever
    // held, and so do their ways.
    static void Renew();

    static constexpr float Unlimited = std::numeric_limits<float>::infinity();

    // Fill the list with every collider on the way, triggers included, nearest first; equally near ones in order of
    // their creation. A direction without length finds what is there already.
    static void RayCast(Vector2 origin, Vector2 direction, std::vector<CastHit>& hits, float distance = Unlimited,
                        uint32_t layers = Layers::Everything);
    static void CircleCast(Vector2 origin, float radius, Vector2 direction, std::vector<CastHit>& hits,
                           float distance = Unlimited, uint32_t layers = Layers::Everything);
    // The box stays upright.
    static void BoxCast(Vector2 origin, Vector2 size, Vector2 direction, std::vector<CastHit>& hits,
                        float distance = Unlimited, uint32_t layers = Layers::Everything);
    // The nearest only; without a collider when there is none.
    static CastHit RayCast(Vector2 origin, Vector2 direction, float distance = Unlimited,
                           uint32_t layers = Layers::Everything);
    // In order of creation.
    static void CircleOverlap(Vector2 center, float radius, std::vector<Ref<Collider>>& found,
                              uint32_t layers = Layers::Everything);

    // Called by the application.
    static void Start();
    static void Stop();
};

}  // namespace Engine
