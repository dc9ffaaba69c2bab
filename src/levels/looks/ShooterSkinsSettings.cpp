/*
 * Answers what a shooter skin is made of by joining small tables: a skin leads to its skeleton
 * type, gender and colour skins, the skeleton type to an asset, and a separate table to the
 * pictures for the UI. It also picks the skins to offer for progress and decides whether a skin
 * can be worn. The second settings class lists effects by skin and colour; its lookups share
 * Matches, and a caller chooses between a silent test and one that logs a miss. Pointers to rows
 * lead into the settings' own tables.
 */
#include "levels/looks/ShooterSkinsSettings.h"

#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ShooterSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ShooterSkinsSettings> shooterSkinsSettings("ShooterSkinsSettings");
static const Engine::SettingsClass<ShooterSkinsFxsSettings> shooterSkinsFxsSettings("ShooterSkinsFxsSettings");
// The header of ShooterSettings defines all of its methods inline, so this object is all that it
// needs from a source file.
static const Engine::SettingsClass<ShooterSettings> shooterSettings("ShooterSettings");

using Modules::General::CustomDebug;

bool PlayerData::CanBeWorn(ShooterSkinType type) {
    const auto& looks = IngameData::Settings().shooterSkinsSettings;
    // None is refused even without settings; any other skin passes then. With settings the skin
    // needs a link for its skeleton type, and one without a row in skinsData is logged on the way
    // by FindSkinSkeletonType.
    return type != ShooterSkinType::None && (!looks || looks->GetSkinLink(type));
}

std::vector<ShooterSkinType> ShooterSkinsSettings::FindSkinsTypeForProgress(
    int showIndex, const std::vector<ShooterSkinType>& owned) const {
    // With three skins in the sequence, index 1 offers the second one alone, if it isn't owned.
    // Index 3, a negative index or a skin already owned falls through to the pool; the sequence is
    // not searched for a later skin.
    if (showIndex >= 0 && static_cast<size_t>(showIndex) < sequenceProgressReachInfo.size()) {
        const ShooterSkinType next = sequenceProgressReachInfo[static_cast<size_t>(showIndex)].skinType;
        if (!Engine::Contains(owned, next)) return {next};
    }
    std::vector<ShooterSkinType> candidates;
    for (const ProgressReachInfo& info : progressReachInfo) {
        if (!Engine::Contains(owned, info.skinType)) candidates.push_back(info.skinType);
    }
    // Keeps the order of the pool, and is empty once the player owns everything in it.
    return candidates;
}

Engine::SkeletonData* ShooterSkinsSettings::GetSkeletonDataAsset(ShooterSkinType skin) const {
    const Data* data = FindRecord(skinsData, &Data::type, skin);
    // Two steps: the skin's row names a skeleton type, and the type's row holds the asset, so
    // skins of one type share a skeleton. A skin without a row is looked up as None.
    const LinkInfo* link = FindRecord(linkInfo, &LinkInfo::type, data ? data->skeletonType : SkinSkeletonType::None);
    return link ? link->asset.Get() : nullptr;
}

std::string ShooterSkinsSettings::GetAssetSkin(ShooterSkinType skin, ShooterColorType colorType) const {
    const Data* data = FindRecord(skinsData, &Data::type, skin);
    return data ? SkinsColorsData::FindColorSkin(data->skinsData, colorType) : std::string();
}

Engine::Sprite* ShooterSkinsSettings::GetSkinUiSprite(ShooterSkinType skin) const {
    const VisualInfo* info = FindRecord(visualInfo, &VisualInfo::type, skin);
    return info ? info->uiSprite.Get() : nullptr;
}

Engine::Sprite* ShooterSkinsSettings::GetUiOutlineSprite(ShooterSkinType skin) const {
    const VisualInfo* info = FindRecord(visualInfo, &VisualInfo::type, skin);
    // Falls back both when the skin has no row and when its row leaves the outline empty. The
    // result can still be null if there is no plain picture either.
    return info && info->uiOutlineSprite ? info->uiOutlineSprite.Get() : GetSkinUiSprite(skin);
}

Engine::Sprite* ShooterSkinsSettings::GetUiOutlineDisabledSprite(ShooterSkinType skin) const {
    const VisualInfo* info = FindRecord(visualInfo, &VisualInfo::type, skin);
    return info && info->uiOutlineDisabledSprite ? info->uiOutlineDisabledSprite.Get() : GetSkinUiSprite(skin);
}

SkinSkeletonType ShooterSkinsSettings::FindSkinSkeletonType(ShooterSkinType skin) const {
    if (const Data* data = FindRecord(skinsData, &Data::type, skin)) return data->skeletonType;
    CustomDebug::LogFormat("Could not find data. For ShooterSkinType: {0}", skin);
    return SkinSkeletonType::None;
}

LevelTargetGenderType ShooterSkinsSettings::GetSkinGenderType(ShooterSkinType skin) const {
    const Data* data = FindRecord(skinsData, &Data::type, skin);
    // Male is also what a row holds until content sets it, so a missing row and an unset gender
    // look the same to the caller.
    return data ? data->genderType : LevelTargetGenderType::Male;
}

std::string ShooterSkinsSettings::FindIdleFxsKey(ShooterColorType colorType) const {
    // FindFxsData has already logged a missing colour, so only the empty key is left to return.
    const FxData* data = FindFxsData(colorType);
    return data ? data->idleFxKey : std::string();
}

const ShooterSkinsSettings::FxData* ShooterSkinsSettings::FindFxsData(ShooterColorType colorType) const {
    for (const FxData& data : fxData) {
        if (data.key == colorType) return &data;
    }
    CustomDebug::LogFormat("No data found for colorType {0} in {1}", colorType, Name());
    return nullptr;
}

void ShooterSkinsSettings::FxData::Fields(Engine::FieldVisitor& visit) {
    // FIELDS names just the member added here, so the inherited part has to be visited by its own
    // call.
    BaseColorsData::Fields(visit);
    FIELDS(idleFxKey);
}

void ShooterSkinsSettings::LinkInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(type, linkData, asset); }

void ShooterSkinsSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, skeletonType, genderType, skinsData);
}

void ShooterSkinsSettings::VisualInfo::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, uiSprite, uiOutlineSprite, uiOutlineDisabledSprite);
}

void ShooterSkinsSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(linkInfo, skinsData, visualInfo, progressReachInfo, sequenceProgressReachInfo, fxData);
}

// Collects every row that fits, in table order, because one look may wear several effects at once.
// It logs nothing and leaves that to FindFxsData.
std::vector<const ShooterSkinsFxsSettings::Data*> ShooterSkinsFxsSettings::Matches(ShooterSkinType skin,
                                                                                   ShooterColorType colorType) const {
    std::vector<const Data*> found;
    for (const Data& data : fxData) {
        // A row for Red and Blue serves its skin in either colour but not in Green. A row with an
        // empty colour list matches nothing.
        if (data.skinType == skin && std::ranges::find(data.colorTypes, colorType) != data.colorTypes.end())
            found.push_back(&data);
    }
    return found;
}

bool ShooterSkinsFxsSettings::IsAnyDataExists(ShooterSkinType skin, ShooterColorType colorType) const {
    // Goes to Matches directly, so that asking about a look without effects doesn't write to the
    // log.
    return !Matches(skin, colorType).empty();
}

std::vector<const ShooterSkinsFxsSettings::Data*> ShooterSkinsFxsSettings::FindFxsData(
    ShooterSkinType skin, ShooterColorType colorType) const {
    const std::vector<const Data*> found = Matches(skin, colorType);
    if (found.empty())
        CustomDebug::LogFormat("No data found for colorType {0} and skinType {1} in {2}", colorType, skin, Name());
    return found;
}

std::vector<ShooterSkinsFxsSettings::KeyAndBone> ShooterSkinsFxsSettings::FindFxsKeyAndBoneName(
    ShooterSkinType skin, ShooterColorType colorType) const {
    std::vector<KeyAndBone> pairs;
    // The key and bone name are copied, so unlike the rows from FindFxsData the pairs don't depend
    // on the table staying in place.
    for (const Data* data : FindFxsData(skin, colorType)) pairs.push_back({data->fxKey, data->boneName});
    return pairs;
}

void ShooterSkinsFxsSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(colorTypes, fxKey, boneName, skinType);
}

}  // namespace Trazzle
