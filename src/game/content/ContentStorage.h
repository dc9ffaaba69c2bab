#pragma once

#include <vector>

#include "core/assets/AssetLink.h"
#include "engine/storage/SettingsAsset.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

class UiRewardItem;
enum class ScreenType;

enum class CustomBlueprintType {
    None = 0,
    ShotLineRenderer = 2,
    ShooterScope = 3,
    ArcPoint = 4,  // one dot of a trajectory
    JointMarker = 5,
    Corner = 7,
    AcidDrop = 9,
    GravyShotLineRenderer = 10,
    RopeSegment = 11,
    TransitionView = 12,
    SpeechBubble = 13,
    PortalObject = 14,
    BonusView = 15,
    SkinBundleShopCell = 16,
    CurrencyBundleShopCell = 17,
    NoAdsShopCell = 18,
    MansionLock = 19,
    CurrencyObjectAnnouncer = 20,
    CurrencyMonopolyAnnouncer = 21,
    DirectShotLineRenderer = 22,
    RewardPassElement = 23,
    RewardSimpleElement = 24,
    UiSeasonEventLevelElement = 25,
    UiLeagueLeaderBoardElement = 26,
    RewardBonusElement = 27,
    RewardMainElement = 28
};
ENUM_NAMES(CustomBlueprintType, None, ShotLineRenderer, ShooterScope, ArcPoint, JointMarker, Corner, AcidDrop,
           GravyShotLineRenderer, RopeSegment, TransitionView, SpeechBubble, PortalObject, BonusView,
           SkinBundleShopCell, CurrencyBundleShopCell, NoAdsShopCell, MansionLock, CurrencyObjectAnnouncer,
           CurrencyMonopolyAnnouncer, DirectShotLineRenderer, RewardPassElement, RewardSimpleElement,
           UiSeasonEventLevelElement, UiLeagueLeaderBoardElement, RewardBonusElement, RewardMainElement)

enum class MultipleRewardType { None = 0, ShooterSkin = 1, WeaponSkin = 2, Pet = 3, Currency = 4 };
ENUM_NAMES(MultipleRewardType, None, ShooterSkin, WeaponSkin, Pet, Currency)

// A template that is loaded when somebody asks for it, and whether its copies come from a pool.
struct AssetLinkWrapper {
    Modules::General::AssetLink link;
    bool shouldUsePool = false;
    int preInstantiateCount = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(link, shouldUsePool, preInstantiateCount); }
};

// Every template that the game makes copies of, by its key.
class ContentStorage final : public Engine::SettingsAsset {
public:
    struct LevelObjectItem {
        int Index = 0;  // as the records of levels name it
        Modules::General::AssetLink Link;
        bool shouldUsePool = false;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(Index, Link, shouldUsePool); }
    };

    // Nothing for a key without a template.
    AssetLinkWrapper* LinkWrapperByType(CustomBlueprintType type) { return blueprints.Find(type); }
    AssetLinkWrapper* LinkWrapperByType(ProjectileType type) { return projectileBlueprints.Find(type); }
    AssetLinkWrapper* LinkWrapperByType(ScreenType type) { return guiScreens.Find(type); }
    template <class T>
    Engine::Node* BlueprintByType(T type) {
        AssetLinkWrapper* wrapper = LinkWrapperByType(type);
        return wrapper ? wrapper->link.GetAsset<Engine::Node>() : nullptr;
    }

    std::vector<LevelObjectItem>& LevelObjects() { return levelObjects; }
    Engine::OrderedMap<ProjectileType, AssetLinkWrapper>& Projectiles() { return projectileBlueprints; }

    // A copy of the row that shows such a reward, at the middle of the root. Defined beside these rows.
    UiRewardItem* CreateRewardItem(MultipleRewardType type, Engine::Node& root) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<LevelObjectItem> levelObjects;
    Engine::OrderedMap<CustomBlueprintType, AssetLinkWrapper> blueprints;
    Engine::OrderedMap<ProjectileType, AssetLinkWrapper> projectileBlueprints;
    Engine::OrderedMap<ScreenType, AssetLinkWrapper> guiScreens;
    Engine::OrderedMap<MultipleRewardType, Engine::Ref<Engine::Node>> multipleRewardItems;
};

}  // namespace Trazzle
