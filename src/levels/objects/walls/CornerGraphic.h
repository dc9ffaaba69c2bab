#pragma once

#include "engine/render/SpriteRenderer.h"
#include "levels/objects/walls/CommonMonolithSettings.h"

namespace Trazzle {

// A sharp turn of a wall's outline, and the picture that belongs there. All of it in the wall's space.
class CornerInfo {
public:
    CornerInfo(CornerFormType formType, Engine::Vector2 parentPosition, float parentAngle, float cornerAngle,
               float tileOffset);

    CornerFormType FormType() const { return formType; }
    // On the drawn outline.
    Engine::Vector2 ParentPosition() const { return parentPosition; }
    // The way of the edge that arrives here, and how far the outline turns; degrees.
    float ParentAngle() const { return parentAngle; }
    float CornerAngle() const { return cornerAngle; }
    // From the outline to the drawn one.
    float TileOffset() const { return tileOffset; }
    // May be missing.
    Engine::Sprite* CornerSprite() const { return cornerSprite.Get(); }

    float Rotation() const;
    Engine::Vector2 Offset() const;
    Engine::Vector2 Position() const { return parentPosition + Offset(); }

private:
    CornerFormType formType;
    Engine::Vector2 parentPosition;
    float parentAngle;
    float cornerAngle;
    float tileOffset;
    Engine::Ref<Engine::Sprite> cornerSprite;
};

// The small picture at such a turn.
class CornerGraphic final : public Engine::Component {
public:
    void Initialize(Engine::Sprite* newSprite, Engine::Color color) {
        if (!spriteRenderer) return;
        spriteRenderer->SetPicture(newSprite);
        spriteRenderer->SetTint(color);
    }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(spriteRenderer); }

private:
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
};

}  // namespace Trazzle
