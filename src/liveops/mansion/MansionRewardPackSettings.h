#pragma once

#include "engine/storage/SettingsAsset.h"
#include "game/player/PlayerRoomData.h"
#include "meta/rewards/Rewards.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

struct MansionRoomData {
    std::vector<MansionRoomObjectType> objectTypes;
    std::shared_ptr<ShooterSkinReward> shooterSkinReward = std::make_shared<ShooterSkinReward>();  // who moves in
    std::string musicKey;

    void Fields(Engine::FieldVisitor& visit);
};

// What the mansion gives and takes. Screens know its rewards by their identity, so nobody gets a copy.
class MansionRewardPackSettings final : public Engine::SettingsAsset {
public:
    using Currency = std::shared_ptr<CurrencyReward>;

    // The same in every room that has the object.
    struct RoomObjectsData {
        MansionRoomObjectType type = MansionRoomObjectType::None;
        int totalUpgrades = 0;
        Currency reward = std::make_shared<CurrencyReward>();  // for the finished object

        void Fields(Engine::FieldVisitor& visit);
    };
    struct PreviewIcon {
        ShooterSkinType skinType = ShooterSkinType::None;
        Engine::Ref<Engine::Sprite> previewIconSprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(skinType, previewIconSprite); }
    };

    Currency hammersForVideoData = std::make_shared<CurrencyReward>();
    Currency hammersForCurrencyData = std::make_shared<CurrencyReward>();
    Currency keysForVideoData = std::make_shared<CurrencyReward>();
    Currency freeKeysData = std::make_shared<CurrencyReward>();
    std::vector<MansionRoomData> mansionRoomData;
    std::vector<RoomObjectsData> roomObjectsData;
    std::vector<PreviewIcon> previewIconsList;
    FactorAnimation fadeAnimation;  // how the menu darkens while the player is led to an offer

    // In seconds, while the button in the menu presses itself.
    float beginInteractibleDelay = 0;
    float tapDelay = 0;
    float tapDuration = 0;
    float afterTapEndDelay = 0;
    MansionRoomObjectType mansionRoomObjectTypeForTutorial = MansionRoomObjectType::None;

    // 0, and nothing, for an object that no room has.
    int FindObjectTotalUpgrades(MansionRoomObjectType type) const;
    Currency FindObjectReward(MansionRoomObjectType type) const;
    // Nothing, or 0, and a line in the log, for an index without a room.
    MansionRoomData* FindMansionRoomData(int i);
    float GetCurrencyPassiveIncomeCooldown(int i) const;
    // Of who has not moved in yet.
    Engine::Sprite* GetPreviewSprite(ShooterSkinType skinType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const RoomObjectsData* FindObject(MansionRoomObjectType type) const;
};

}  // namespace Trazzle
