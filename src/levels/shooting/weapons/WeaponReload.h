#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

namespace Trazzle {

// A pause between two shots, in real time: no slow motion makes it longer.
class WeaponReload final : public Engine::Tracked {
public:
    static inline Engine::Event<> OnWeaponReloadBegin;
    static inline Engine::Event<> OnWeaponReloadEnd;

    explicit WeaponReload(float reloadTime) : reloadTime(reloadTime) {}

    bool IsReloadingNow() const { return isReloadingNow; }
    // Begins in the next frame. Called again, it begins anew, and the first one never ends.
    void ReloadWeapon(Engine::Action<> onReloaded = nullptr);

private:
    Engine::Routine Reload(Engine::Action<> onReloaded);

    float reloadTime;
    bool isReloadingNow = false;
    Engine::RoutineHandle reloadRoutine;
};

}  // namespace Trazzle
