#pragma once

#include "engine/ui/Button.h"
#include "game/player/CurrencyType.h"

namespace Trazzle {

// Greys the button on its node while the player cannot pay its price. It answers all the same, and says what is
// missing.
class PriceLook final : public Engine::Component {
public:
    // For a button without one nothing changes.
    static void SetPrice(const Engine::Button& button, CurrencyType currency, float price);

    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(poorSprite, poorPressedSprite); }

private:
    void Refresh();

    Engine::Ref<Engine::Sprite> poorSprite;
    Engine::Ref<Engine::Sprite> poorPressedSprite;
    Engine::Ref<Engine::Sprite> usualSprite;
    Engine::Ref<Engine::Sprite> usualPressedSprite;
    CurrencyType currency = CurrencyType::Simple;
    float price = 0;
    bool isPoor = false;
};

}  // namespace Trazzle
