#pragma once

#include "publisher/GameCtrl.h"

namespace Qe {

// A leftover of test builds: removes itself, and with it the pretended readiness of advertisements.
class AdDebug final : public SingletonSceneNode<AdDebug> {
public:
    void OnUpdate() override { Owner().Destroy(); }
    void OnDisabled() override { GameTest::useDebugAdReady = false; }
};

}  // namespace Qe
