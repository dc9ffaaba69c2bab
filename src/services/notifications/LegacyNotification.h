#pragma once

#include <string>

#include "core/init/ScriptableSingleton.h"
#include "engine/base/DateTime.h"
#include "engine/render/Texture.h"

// The interface that notifications had before. Only a phone's native layer would do anything with them.
namespace Modules::Notification::Obsolete {

struct NotificationData {
    std::string Key;
    std::string Id;
    std::string Title;
    std::string Description;
    Engine::DateTime FireDate;
    int DaysRepeat = 0;
    std::string CustomViewFactoryClassName;
};

// Key, id and title must be given.
class NotificationDataBuilder {
public:
    using Text = const std::string&;

    NotificationDataBuilder() { data.DaysRepeat = 1; }
    NotificationDataBuilder& SetKey(Text value) { return Set(data.Key, value); }
    NotificationDataBuilder& SetId(Text value) { return Set(data.Id, value); }
    NotificationDataBuilder& SetTitle(Text value) { return Set(data.Title, value); }
    NotificationDataBuilder& SetDescription(Text value) { return Set(data.Description, value); }
    NotificationDataBuilder& SetFireDate(Engine::DateTime value) { return Set(data.FireDate, value); }
    NotificationDataBuilder& SetDaysRepeat(int value) { return Set(data.DaysRepeat, value); }
    NotificationDataBuilder& SetCustomViewFactoryClassName(Text value) {
        return Set(data.CustomViewFactoryClassName, value);
    }
    // Throws std::invalid_argument with the name of the first one that is missing.
    NotificationData Build() const;

private:
    template <class T>
    NotificationDataBuilder& Set(T& field, const T& value) {
        field = value;
        return *this;
    }

    NotificationData data;
};

class LLNotificationSettings final : public General::ScriptableSingleton<LLNotificationSettings> {
public:
    Engine::Ref<Engine::Texture> notificationIconTexture;
    Engine::Ref<Engine::Texture> viewIconTexture;
    Engine::Ref<Engine::Texture> viewBackgroundTexture;
    Engine::Color titleColor{0, 0, 0, 1};
    Engine::Color descriptionColor{0, 0, 0, 1};

    void Fields(Engine::FieldVisitor& visit) override;
};

class LLNotificationManager {
public:
    static constexpr const char* MethodInit = "LLNotificationInit";
    static constexpr const char* MethodScheduleLocalNotification = "LLNotificationScheduleLocalNotification";
    static constexpr const char* MethodCancelAllLocalNotificationWithKey =
        "LLNotificationCancelAllLocalNotificationWithKey";

    // Takes the looks from the settings.
    static void Init();
    static void ScheduleLocalNotification(const NotificationData&) {}
    static void CancelAllLocalNotification(const std::string& /*notificationKey*/) {}

    static inline std::string notificationIconTextureName;
    static inline std::string viewIconTextureName;
    static inline std::string viewBackgroundTextureName;
    static inline int titleColor = 0;  // 0xAARRGGBB
    static inline int descriptionColor = 0;
};

}  // namespace Modules::Notification::Obsolete
