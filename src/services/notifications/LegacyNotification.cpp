#include "services/notifications/LegacyNotification.h"

#include "core/ext/ValueExtensions.h"

namespace Modules::Notification::Obsolete {

static const Engine::SettingsClass<LLNotificationSettings> llNotificationSettings("LLNotificationSettings");

NotificationData NotificationDataBuilder::Build() const {
    for (const auto& [name, value] :
         {std::pair("Key", &data.Key), std::pair("Id", &data.Id), std::pair("Title", &data.Title)}) {
        if (value->empty()) throw std::invalid_argument(name);
    }
    return data;
}

void LLNotificationSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(notificationIconTexture, viewIconTexture, viewBackgroundTexture, titleColor, descriptionColor);
}

void LLNotificationManager::Init() {
    const auto& settings = LLNotificationSettings::Instance();
    const auto nameOf = [](const Engine::Ref<Engine::Texture>& texture) {
        return texture ? texture->Name() : std::string();
    };
    notificationIconTextureName = nameOf(settings.notificationIconTexture);
    viewIconTextureName = nameOf(settings.viewIconTexture);
    viewBackgroundTextureName = nameOf(settings.viewBackgroundTexture);
    titleColor = General::Color32Extension::ToInt(settings.titleColor);
    descriptionColor = General::Color32Extension::ToInt(settings.descriptionColor);
}

}  // namespace Modules::Notification::Obsolete
