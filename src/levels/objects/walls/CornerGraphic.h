#pragma once

#include "engine/render/SpriteRenderer.h"

namespace Trazzle {

// A sharp turn of a wall's outline.
// PROVISIONAL: where to draw it, and what.
struct CornerInfo {
    Engine::Vector2 Position;
    float Rotation = 0;
    Engine::Ref<Engine::Sprite> CornerSprite;
};

// The small picture at such a turn.
class CornerGraphic final : public Engine::Component {
public:
    void Initialize(Engine::Sprite* newSprite, Engine::Color color) {
        if (!spriteRenderer) return;
        spriteRenderer->SetPicture(newSprite);
        spriteRenderer->SetTint(color);
    }

    void Fields(Engine::FieldVisitor& visit) override { visit("spriteRenderer", spriteRenderer); }

private:
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
};

}  // namespace Trazzle
