#include "levels/objects/visual/CommonBackgroundsSettings.h"

#include <algorithm>

#include "core/ext/CollectionExtensions.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonBackgroundsSettings> settings("CommonBackgroundsSettings");

const CommonBackgroundsSettings::BackgroundData* CommonBackgroundsSettings::Find(int backgroundIndex) const {
    const auto found = std::ranges::find(backgroundsData, backgroundIndex, &BackgroundData::backgroundIndex);
    return found == backgroundsData.end() ? nullptr : &*found;
}

Engine::Sprite* CommonBackgroundsSettings::FindBackgroundSprite(int backgroundIndex) const {
    const BackgroundData* found = Find(backgroundIndex);
    return found ? found->sprite.Get() : nullptr;
}

Engine::Sprite* CommonBackgroundsSettings::FindUiMainMenuProgressSprite(int backgroundIndex) const {
    const BackgroundData* found = Find(backgroundIndex);
    return found ? found->uiMainMenuProgressSprite.Get() : nullptr;
}

const Engine::Node* CommonBackgroundsSettings::FindScenery(int backgroundIndex) const {
    const BackgroundData* found = Find(backgroundIndex);
    return found ? found->scenery.Get() : nullptr;
}

Engine::Sprite* CommonBackgroundsSettings::RandomUiMainMenuProgressSprites(const Engine::Sprite* exceptedSprite) const {
    std::vector<Engine::Sprite*> sprites;
    for (const BackgroundData& data : backgroundsData) {
        if (data.uiMainMenuProgressSprite.Get() != exceptedSprite)
            sprites.push_back(data.uiMainMenuProgressSprite.Get());
    }
    return Modules::General::ArrayExtension::RandomObject(sprites);
}

std::vector<std::string> CommonBackgroundsSettings::BackgroundNames() const {
    std::vector<std::string> names;
    for (const BackgroundData& data : backgroundsData) names.push_back(std::to_string(data.backgroundIndex));
    return names;
}

void CommonBackgroundsSettings::BackgroundData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(backgroundIndex, sprite, scenery, uiMainMenuProgressSprite);
}

void CommonBackgroundsSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(whiteSprite, backgroundsData); }

}  // namespace Trazzle
