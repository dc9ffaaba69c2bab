/*
 * Answers lookups in two kinds of settings: body animations of a shooter, by chance or by index,
 * and attachment names of a skeleton's slots by colour. An index or a colour without an entry
 * gives an empty string, so callers have to be ready for one.
 */
#include "levels/targets/shooters/ShooterAnimationSettings.h"

#include "core/ext/CollectionExtensions.h"

namespace Trazzle {

static const Engine::SettingsClass<ShooterAnimationSettings> shooterAnimationSettings("ShooterAnimationSettings");
static const Engine::SettingsClass<SkinsColorSettings> skinsColorSettings("SkinsColorSettings");

using Modules::General::ArrayExtension;

std::string ShooterAnimationSettings::RandomWinName() const { return ArrayExtension::RandomObject(winNames); }
std::string ShooterAnimationSettings::RandomLoseName() const { return ArrayExtension::RandomObject(loseNames); }
std::string ShooterAnimationSettings::RandomFearAnimation() const {
    return ArrayExtension::RandomObject(fearAnimations);
}

std::string ShooterAnimationSettings::GetForcemeterAnimation(int index) const {
    // The sign is tested before the cast to an unsigned type. With three names, 0 to 2 are valid,
    // while -1 and 3 are logged and give an empty string.
    if (index >= 0 && static_cast<size_t>(index) < forcemeterNames.size())
        return forcemeterNames[static_cast<size_t>(index)];
    Modules::General::CustomDebug::LogFormat("No animation for index {0} in forcemeterNames", index);
    return {};
}

void ShooterAnimationSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(dataAsset, winNames, loseNames, forcemeterIdleName, forcemeterNames, hammerLightingEvent,
           ragdollAnimationName, fearAnimations);
}

std::string SkinsColorData::AttachmentsGroups::FindAttachmentName(ShooterColorType colorType) const {
    // The first entry wins if a colour is listed twice.
    for (const AttachmentsColors& colors : attachmentsData) {
        if (colors.colorType == colorType) return colors.attachmentName;
    }
    return {};
}

void SkinsColorData::AttachmentsColors::Fields(Engine::FieldVisitor& visit) { FIELDS(colorType, attachmentName); }

void SkinsColorData::AttachmentsGroups::Fields(Engine::FieldVisitor& visit) { FIELDS(slotName, attachmentsData); }

void SkinsColorData::Fields(Engine::FieldVisitor& visit) {
    // The override replaces the base version, so the base's own fields are visited only through
    // this call.
    SettingsAssetBaseData::Fields(visit);
    FIELDS(attachmentsGroups);
}

}  // namespace Trazzle
