#pragma once

#include "engine/ui/Button.h"

namespace Qe {

// Opens the publisher's page of other games. Where there is none, the button goes away.
class BtnMoreGame final : public Engine::Component {
public:
    void OnClickMoreGame();
    void OnCreated() override;
};

}  // namespace Qe
