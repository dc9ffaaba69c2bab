#pragma once

#include "engine/scene/Component.h"

namespace Qe {

// The block of a screen that advertises the publisher's other games: a video and an icon, as the configuration allows.
class AdHutui final : public Engine::Component {
public:
    bool isShowing = false;
    bool isWillRestore = false;  // it was hidden for a while and is to come back

    void Show();
    void Hide(bool willRestore);
    void Restore() {
        if (isShowing) Show();
    }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override { Hide(false); }

private:
    Engine::Ref<Engine::Node> hutuiVideo;
    Engine::Ref<Engine::Node> hutuiIcon;
};

}  // namespace Qe
