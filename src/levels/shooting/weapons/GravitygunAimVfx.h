#pragma once

#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

enum class WeaponSkinType;

// The beam of the gravity gun: an effect whose parts stretch with the way to what it meets.
class GravitygunAimVfx final : public Engine::Component {
public:
    void Initialize(WeaponSkinType);
    void Deinitialize();

    void Play();
    void StopDrawing();
    void RecalculateDistance(float rayDistance);

private:
    Effects::EffectLoan effectHandler;
};

}  // namespace Trazzle
