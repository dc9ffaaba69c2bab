#pragma once

#include "engine/animation/Tweens.h"

namespace Modules::UiKit::Builder {

// How a closed location looks, and how it opens.
class LocationLockVisual final : public Engine::Component {
public:
    void SetLockedImmediately(bool isLocked);
    // More can be added to what it returns.
    Engine::Sequence UnlockAnimated();

    void OnCreated() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Modules::UiKit::Builder
