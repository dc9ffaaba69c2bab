#include "uikit/content/ContentDatabase.h"

#include "engine/text/Localization.h"

namespace Modules::UiKit {

static const Engine::SettingsClass<DefaultContentDatabase> database("DefaultContentDatabase");

const std::string& ContentItem::DisplayName() const {
    return Engine::Localization::Has(displayName) ? Engine::Localization::Text(displayName) : displayName;
}

Engine::Node* ContentItem::GetPreviewObject() { return previewObject.GetAsset<Engine::Node>(); }

Engine::Sprite* ExtensionMethods::GetSprite(General::AssetLink& link) { return link.GetAsset<Engine::Sprite>(); }

void ExtensionMethods::GetSpriteAsync(General::AssetLink& link, Engine::Action<Engine::Sprite*> callback) {
    const auto give = [callback](Engine::Object* loaded) { callback(dynamic_cast<Engine::Sprite*>(loaded)); };
    link.GetAssetAsync(give);
}

}  // namespace Modules::UiKit
