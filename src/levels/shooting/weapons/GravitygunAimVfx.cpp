#include "levels/shooting/weapons/GravitygunAimVfx.h"

#include <algorithm>
#include <array>

#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

static const Engine::ComponentClass<GravitygunAimVfx> gravitygunAimVfx("GravitygunAimVfx");

namespace {

// Among the particle systems of the effect.
constexpr std::array<size_t, 3> effectIndexesToScale{1, 3, 5};
constexpr std::array<size_t, 1> effectIndexesToScaleShape{4};

constexpr float fxScalePerUnit = 0.02f;
constexpr float fxShapeScalePerUnit = 0.0002458988f;

template <class List>
bool Contains(const List& list, size_t index) {
    return std::ranges::find(list, index) != list.end();
}

}  // namespace

void GravitygunAimVfx::Initialize(WeaponSkinType) {
    effectHandler = EffectManager::Instance()->CreateSystem(EffectKeys::FxWeaponGraviGunAiming, true, {}, {}, &Owner(),
                                                            TransformMode::World, false);
}

void GravitygunAimVfx::Deinitialize() {
    if (effectHandler) EffectManager::Instance()->ReturnHandlerToPool(effectHandler);
    effectHandler = nullptr;
}

void GravitygunAimVfx::Play() {
    if (effectHandler) effectHandler->Play(true, true);
}

void GravitygunAimVfx::StopDrawing() {
    if (!effectHandler) return;
    effectHandler->Pause();
    effectHandler->Clear();
}

void GravitygunAimVfx::RecalculateDistance(float rayDistance) {
    if (!effectHandler) return;
    const auto& systems = effectHandler->ParticleSystems();
    for (size_t i = 0; i < systems.size(); ++i) {
        if (!systems[i]) continue;
        if (Contains(effectIndexesToScale, i)) {
            Engine::Node& node = systems[i]->Owner();
            const Engine::Vector3 scale = node.LocalScale();
            node.SetLocalScale({rayDistance * fxScalePerUnit, scale.y, scale.z});
        } else if (Contains(effectIndexesToScaleShape, i)) {
            Engine::EmissionShape& shape = systems[i]->Shape();
            shape.radius = rayDistance * fxShapeScalePerUnit;
            shape.position.x = rayDistance / 2;
        }
    }
}

}  // namespace Trazzle
