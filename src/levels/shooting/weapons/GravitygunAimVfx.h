#pragma once

#include "engine/scene/Component.h"
#include "levels/objects/walls/LineFx.h"

namespace Trazzle {

enum class WeaponSkinType;

// The beam of the gravity gun: an effect whose parts stretch with the way to what it meets.
class GravitygunAimVfx final : public Engine::Component {
public:
    void Initialize(WeaponSkinType);
    void Deinitialize() { beam.Deinitialize(); }

    void Play() { beam.Play(); }
    void StopDrawing() { beam.StopDrawing(); }
    void RecalculateDistance(float rayDistance) { beam.RecalculateDistance(rayDistance); }

private:
    LineFx beam;
};

}  // namespace Trazzle
