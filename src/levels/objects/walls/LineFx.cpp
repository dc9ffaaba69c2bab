/*
 * Borrows a pooled particle effect and stretches chosen systems of it to a given length.
 * Initialize takes the loan and the lists of systems to stretch, RecalculateDistance applies a
 * length to them, and Deinitialize gives the loan back. The lists refer to systems by position, so
 * they fit one particular effect.
 */
#include "levels/objects/walls/LineFx.h"

#include "engine/base/Contains.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle::Utils {

void LineFx::Settings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(effectKey, fxScalePerUnit, fxShapeScalePerUnit, effectIndexesToScale, effectIndexesToScaleShape);
}

void LineFx::Initialize(const std::string& effectKey, std::vector<int> indexesToScale,
                        std::vector<int> indexesToScaleShape, Engine::Node* parent) {
    Deinitialize();  // a second effect would never go back
    effectHandler =
        EffectManager::Instance()->CreateSystem(effectKey, false, {}, {}, parent, TransformMode::World, false);
    effectIndexesToScale = std::move(indexesToScale);
    effectIndexesToScaleShape = std::move(indexesToScaleShape);
}

void LineFx::Initialize(const Settings& settings, Engine::Node* parent) {
    Initialize(settings.effectKey, settings.effectIndexesToScale, settings.effectIndexesToScaleShape, parent);
    // The overload called above leaves both scales alone, so an object used again with a bare key
    // keeps the scales of its earlier settings.
    fxScalePerUnit = settings.fxScalePerUnit;
    fxShapeScalePerUnit = settings.fxShapeScalePerUnit;
}

void LineFx::Deinitialize() { EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {})); }

void LineFx::Play() {
    if (effectHandler) effectHandler->Play(true, true);
}

void LineFx::StopDrawing() {
    if (!effectHandler) return;
    effectHandler->Pause();
    effectHandler->Clear();
}

void LineFx::RecalculateDistance(float rayDistance) {
    if (!effectHandler) return;
    int index = 0;
    for (const auto& system : effectHandler->ParticleSystems()) {
        if (system) Stretch(*system, index, rayDistance);
        // Counted for empty entries too, or the systems after a gap would answer to the wrong
        // index.
        ++index;
    }
}

void LineFx::Stretch(Engine::ParticleSystem& system, int index, float rayDistance) const {
    if (Engine::Contains(effectIndexesToScale, index)) {
        Engine::Vector3 scale = system.Owner().LocalScale();
        // Replaced rather than multiplied, so repeated calls don't add up: at 0.02 per unit, a
        // distance of 50 gives a scale of 1.
        scale.x = fxScalePerUnit * rayDistance;
        system.Owner().SetLocalScale(scale);
    } else if (Engine::Contains(effectIndexesToScaleShape, index)) {
        system.Shape().radius = fxShapeScalePerUnit * rayDistance;
        // The shape is centred halfway along the line: for a distance of 10 it sits at 5.
        system.Shape().position.x = rayDistance * 0.5f;
    }
}

Engine::Node* LineFx::EffectHandlerTransform() const { return effectHandler ? &effectHandler->Owner() : nullptr; }

}  // namespace Trazzle::Utils
