#pragma once

#include "uikit/flow/FlowSequencer.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Kit {

// A world to build up between levels, with the hammers that these earn.
void AddBuilder(Modules::UiKit::FlowKit::ISequencer& flow);

// The hammers in the corner of the builder's screen.
class HammersCounter final : public Engine::Component {
public:
    void OnEnabled() override;
};

}  // namespace Kit
