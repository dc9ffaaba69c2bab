#pragma once

#include <optional>

#include "engine/render/SpriteRenderer.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

class LevelContext;

// The place behind a level, by the level's colours: a picture, and what stands and moves in front of it.
class BackgroundVisualObject final : public LevelObject {
public:
    // Nothing changes for an index without a picture.
    void InitializeSprite(int backgroundIndex);
    // For the developer menu. What it has chosen stays for all levels, once it is refreshed.
    void ChangeBackgroundColor(Engine::Color color, Engine::Vector2 spriteSize);
    void RefreshUaData();

    void SetData(const DataRef& data) override;
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct UaData {
        Engine::SpriteMode mode;
        Engine::Ref<Engine::Sprite> sprite;
        Engine::Color color;
        Engine::Vector2 size;
        Engine::Ref<const Engine::Node> scenery;
    };
    void Show(const UaData& look);
    void ShowScenery(const Engine::Node* blueprint);
    void Travel(const LevelContext& context);
    void RefreshScale(bool isPortraitOrientation);
    void MazewickDevContent_OnShouldResetLevelVisual();

    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;  // on a node of its own, which also carries the scenery
    Engine::Ref<Engine::Node> scenery;
    Engine::Ref<const Engine::Node> shownBlueprint;
    static inline std::optional<UaData> uaData;  // of all levels, whichever background they take from the pool
    int profileBackgroundIndex = 0;
    bool isMirrored = false;
};

namespace Objects {

// An unseen mark in a level.
class Marker final : public LevelObject {
public:
    enum class MarkerType { None = 0 };

    MarkerType Type() const { return type; }
    void SetData(const DataRef& data) override;

private:
    MarkerType type = MarkerType::None;
};
ENUM_NAMES(Marker::MarkerType, None)

}  // namespace Objects

}  // namespace Trazzle
