#include "levels/shooting/weapons/WeaponReload.h"

namespace Trazzle {

void WeaponReload::ReloadWeapon(Engine::Action<> onReloaded) {
    Engine::Routines::Stop(reloadRoutine);
    isReloadingNow = true;
    reloadRoutine = Engine::Routines::Start(Reload(std::move(onReloaded)), this);
}

Engine::Routine WeaponReload::Reload(Engine::Action<> onReloaded) {
    co_await Engine::NextFrame();
    OnWeaponReloadBegin.Raise();
    co_await Engine::RealSeconds(reloadTime);
    onReloaded();
    isReloadingNow = false;
    OnWeaponReloadEnd.Raise();
}

}  // namespace Trazzle
