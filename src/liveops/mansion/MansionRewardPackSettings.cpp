#include "liveops/mansion/MansionRewardPackSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/storage/ContentCheck.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/CurrencyType.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

static const Engine::SettingsClass<MansionRewardPackSettings> settings("MansionRewardPackSettings");

static const Engine::ContentCheck check([](MansionRewardPackSettings& settings,
                                           Engine::ContentCheck::Problems& problems) {
    const CurrencyReward& bought = *settings.hammersForCurrencyData;
    const CurrencyReward& earned = *settings.hammersForVideoData;
    if (bought.currencyType != CurrencyType::MansionHammers || earned.currencyType != CurrencyType::MansionHammers)
        problems.emplace_back("both offers of hammers must give hammers");
    if (!bought.IsPurchasable() || bought.priceType != CurrencyType::Premium)
        problems.emplace_back("hammers are sold for gems");
    if (!earned.IsForVideo() || !settings.keysForVideoData->IsForVideo())
        problems.emplace_back("what is given for a video must say so");
});

void MansionRoomData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(objectTypes);
    visit("shooterSkinReward", *shooterSkinReward);
    FIELDS(musicKey);
}

void MansionRewardPackSettings::RoomObjectsData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, totalUpgrades);
    visit("reward", *reward);
}

void MansionRewardPackSettings::Fields(Engine::FieldVisitor& visit) {
    visit("hammersForVideoData", *hammersForVideoData);
    visit("hammersForCurrencyData", *hammersForCurrencyData);
    visit("keysForVideoData", *keysForVideoData);
    visit("freeKeysData", *freeKeysData);
    FIELDS(mansionRoomData, roomObjectsData, previewIconsList, fadeAnimation, beginInteractibleDelay, tapDelay,
           tapDuration, afterTapEndDelay, mansionRoomObjectTypeForTutorial);
}

const MansionRewardPackSettings::RoomObjectsData* MansionRewardPackSettings::FindObject(
    MansionRoomObjectType type) const {
    const auto found = std::ranges::find(roomObjectsData, type, &RoomObjectsData::type);
    return found == roomObjectsData.end() ? nullptr : &*found;
}

int MansionRewardPackSettings::FindObjectTotalUpgrades(MansionRoomObjectType type) const {
    const RoomObjectsData* object = FindObject(type);
    return object ? object->totalUpgrades : 0;
}

MansionRewardPackSettings::Currency MansionRewardPackSettings::FindObjectReward(MansionRoomObjectType type) const {
    const RoomObjectsData* object = FindObject(type);
    return object ? object->reward : nullptr;
}

MansionRoomData* MansionRewardPackSettings::FindMansionRoomData(int i) {
    if (CommonUtility::IsIndexCorrect(mansionRoomData, i)) return &mansionRoomData[static_cast<size_t>(i)];
    Modules::General::CustomDebug::LogFormat("No data for room with number {0}", i);
    return nullptr;
}

float MansionRewardPackSettings::GetCurrencyPassiveIncomeCooldown(int i) const {
    return CommonUtility::SafeGet(RemoteValues().mansionIncomeCooldown, i);
}

Engine::Sprite* MansionRewardPackSettings::GetPreviewSprite(ShooterSkinType skinType) const {
    const auto found = std::ranges::find(previewIconsList, skinType, &PreviewIcon::skinType);
    return found == previewIconsList.end() ? nullptr : found->previewIconSprite.Get();
}

}  // namespace Trazzle
