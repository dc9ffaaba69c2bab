#pragma once

#include "engine/ui/RectTransform.h"

namespace Modules::Advertising {

// Lifts an element of a screen's lower edge above the banner, for as long as there is one.
class BannerRoom final : public Engine::Component {
public:
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    float Lift() const;

    float free = 0;   // units of the usual canvas below it that are free anyway
    float share = 1;  // of the way; what stands higher up moves less
    float lifted = 0;
};

}  // namespace Modules::Advertising
