#pragma once

#include <string>
#include <vector>

#include "presentation/effects/EffectHandler.h"

namespace Trazzle::Utils {

// An effect along a line: some of its particle systems are stretched to the length that is asked for.
//
//     fx.Initialize(settings.rayLineFxSettings, &Owner());
//     fx.Play();
//     fx.RecalculateDistance(distance);  // whenever it changes
class LineFx {
public:
    // Particle systems are named by their place in the effect. One that is scaled by its node is not by its shape.
    struct Settings {
        std::string effectKey;
        float fxScalePerUnit = 0.02f;
        float fxShapeScalePerUnit = 0.0002458988f;
        std::vector<int> effectIndexesToScale;
        std::vector<int> effectIndexesToScaleShape;

        void Fields(Engine::FieldVisitor& visit);
    };

    // Takes the effect from its pool, without playing it. It stands in the origin of the world until it is moved.
    void Initialize(const std::string& effectKey, Engine::Node* parent) { Initialize(effectKey, {}, {}, parent); }
    void Initialize(const std::string& effectKey, std::vector<int> indexesToScale, std::vector<int> indexesToScaleShape,
                    Engine::Node* parent);
    void Initialize(const Settings& settings, Engine::Node* parent);
    void Deinitialize();

    // These do nothing without an effect.
    void Play();
    void StopDrawing();
    void RecalculateDistance(float rayDistance);

    void SetFxScalePerUnit(float value) { fxScalePerUnit = value; }
    // Nothing without an effect.
    Engine::Node* EffectHandlerTransform() const;

private:
    void Stretch(Engine::ParticleSystem& system, int index, float rayDistance) const;

    float fxScalePerUnit = Settings().fxScalePerUnit;
    float fxShapeScalePerUnit = Settings().fxShapeScalePerUnit;
    std::vector<int> effectIndexesToScale;
    std::vector<int> effectIndexesToScaleShape;
    Effects::EffectLoan effectHandler;
};

}  // namespace Trazzle::Utils

namespace Trazzle {
using Utils::LineFx;
}
