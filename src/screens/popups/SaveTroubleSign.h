#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiText.h"

namespace Trazzle::Ui {

// Tells the player, above everything else, that progress does not reach the disk. It comes for a while, and again
// when that goes on.
class SaveTroubleSign final : public Engine::Component {
public:
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Show(bool isDiskFull);

    Engine::Ref<Engine::CanvasGroup> body;
    Engine::Ref<Engine::UiText> text;
    double nextTime = 0;
};

}  // namespace Trazzle::Ui
