#include "levels/targets/shooters/ShooterSkinLink.h"

#include "core/store/CustomDebug.h"
#include "levels/looks/ShooterSkinsSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterSkinLink> shooterSkinLink("ShooterSkinLink");

void ShooterSkinLink::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonAnimation, forcemeterFxRoot, forcemeterHammerFxRoot, standColliders, ragdoll2D, limbsParts, limbs,
           aimingAnimation, skinSkeletonType);
}

ShooterSkinLink* ShooterSkinsSettings::GetSkinLink(SkinSkeletonType type) const {
    const LinkInfo* link = FindRecord(linkInfo, &LinkInfo::type, type);
    return link && link->linkData ? link->linkData->Get<ShooterSkinLink>() : nullptr;
}

SkinSkeletonType ShooterSkinsSettings::FindSkinSkeletonType(const ShooterSkinLink* link) const {
    for (const LinkInfo& info : linkInfo) {
        if (link && info.linkData == &link->Owner()) return info.type;
    }
    Modules::General::CustomDebug::LogFormat("No found data for link: {0} in {1}.", link ? link->Name() : std::string(),
                                             Name());
    return SkinSkeletonType::None;
}

}  // namespace Trazzle
