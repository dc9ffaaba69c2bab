#pragma once

#include <optional>

#include "engine/render/SpriteRenderer.h"
#include "engine/storage/SettingsAsset.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// What decals show, by the weapon of the level.
class CommonVisualObjectsSettings final : public Engine::SettingsAsset {
public:
    // Both nothing for a weapon without an entry, after a line in the log, or an index outside.
    Engine::Sprite* FindSprite(WeaponType weaponType, int index) const;
    const std::vector<Engine::Ref<Engine::Sprite>>* FindSprites(WeaponType weaponType) const;
    // Whether it lies on the ground.
    bool IsUaGroupSprite(WeaponType weaponType, int index) const;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(data); }

private:
    struct Data {
        WeaponType allowedWeaponType = WeaponType::None;
        std::vector<Engine::Ref<Engine::Sprite>> sprites;
        std::vector<int> uaSpriteIndexesToDisable;

        void Fields(Engine::FieldVisitor& visit);
    };
    const Data* FindData(WeaponType weaponType) const;

    std::vector<Data> data;
};

// A picture that decorates a level. Seen only when the developer menu says so.
class VisualLevelObject final : public LevelObject {
public:
    static inline bool ShouldShowMonolithDecalsUa = false;  // those on the ground
    static inline bool ShouldShowLevelDecalsUa = false;     // all others

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& data) override;
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void FinishReturnToInitialState() override;

private:
    // Of the record's additional information.
    struct SerializableData {
        int spriteIndex = 0;
        int sortingOrder = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    void RefreshVisibility();

    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    std::optional<SerializableData> loadedData;
};

}  // namespace Trazzle
