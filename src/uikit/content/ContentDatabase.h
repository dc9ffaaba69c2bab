#pragma once

#include "core/assets/AssetLink.h"
#include "core/ioc/FluentDescriptor.h"
#include "core/ioc/IRegisterable.h"
#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"

namespace Modules::UiKit {

// A linked picture: itself, or the whole of a linked texture. Nothing for any other asset.
struct ExtensionMethods {
    static Engine::Sprite* GetSprite(General::AssetLink& link);
    static void GetSpriteAsync(General::AssetLink& link, Engine::Action<Engine::Sprite*> callback);
};

// Something that the player can get, as screens show it.
class IContentItem {
public:
    virtual ~IContentItem() = default;
    virtual const std::string& Id() const = 0;
    virtual const std::string& DisplayName() const = 0;
    virtual Engine::Sprite* GetIcon() = 0;
    virtual Engine::Sprite* GetInactiveIcon() = 0;
    virtual Engine::Node* GetPreviewObject() = 0;
};

class ContentItem final : public IContentItem {
public:
    const std::string& Id() const override { return id; }
    // In the player's language, when a term was authored.
    const std::string& DisplayName() const override;
    Engine::Sprite* GetIcon() override { return ExtensionMethods::GetSprite(icon); }
    Engine::Sprite* GetInactiveIcon() override { return ExtensionMethods::GetSprite(inactiveIcon); }
    // Nothing when the link leads to something else.
    Engine::Node* GetPreviewObject() override;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(id, displayName, icon, inactiveIcon, previewObject); }

private:
    std::string id;
    std::string displayName;
    General::AssetLink icon;
    General::AssetLink inactiveIcon;
    General::AssetLink previewObject;
};

class IContentDatabase {
public:
    virtual ~IContentDatabase() = default;
    // Nothing for an unknown one.
    virtual IContentItem* Get(const std::string& id) = 0;
};

// An authored list of items, registered as the service that knows them.
template <class T>
class ContentDatabase : public Engine::SettingsAsset, public IContentDatabase, public General::IRegisterable {
public:
    const std::vector<T>& Items() const { return items; }
    IContentItem* Get(const std::string& id) override {
        for (T& item : items) {
            if (item.Id() == id) return &item;
        }
        return nullptr;
    }

    int Order() const override { return 690; }
    int ServiceId() const override { return 690; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, General::InitializationStatus>) override {
        Foundation::Ioc::CreateService<ContentDatabase>(container, Foundation::Ioc::ServiceRef(this))
            .template BindTo<IContentDatabase>()
            .AsSingleton();
        onCompleteCallback();
    }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(items); }

private:
    std::vector<T> items;
};

class DefaultContentDatabase final : public ContentDatabase<ContentItem> {};

}  // namespace Modules::UiKit
