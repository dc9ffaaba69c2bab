#pragma once

#include <string>
#include <vector>

#include "engine/render/Sprite.h"
#include "engine/scene/Node.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// The pictures behind the levels, and those that stand for them in the main menu.
class CommonBackgroundsSettings final : public Engine::SettingsAsset {
public:
    Engine::Sprite* WhiteSprite() const { return whiteSprite.Get(); }
    // These give nothing for an index without an entry.
    Engine::Sprite* FindBackgroundSprite(int backgroundIndex) const;
    Engine::Sprite* FindUiMainMenuProgressSprite(int backgroundIndex) const;
    // What stands and moves in front of the picture.
    const Engine::Node* FindScenery(int backgroundIndex) const;
    // Any other one; nothing when there is none.
    Engine::Sprite* RandomUiMainMenuProgressSprites(const Engine::Sprite* exceptedSprite) const;
    // The indexes as texts.
    std::vector<std::string> BackgroundNames() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct BackgroundData {
        int backgroundIndex = 0;
        Engine::Ref<Engine::Sprite> sprite;
        Engine::Ref<Engine::Node> scenery;
        Engine::Ref<Engine::Sprite> uiMainMenuProgressSprite;

        void Fields(Engine::FieldVisitor& visit);
    };
    const BackgroundData* Find(int backgroundIndex) const;

    Engine::Ref<Engine::Sprite> whiteSprite;
    std::vector<BackgroundData> backgroundsData;
};

}  // namespace Trazzle
