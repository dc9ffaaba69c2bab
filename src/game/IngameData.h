/*
 * Holds references to the game's settings assets in one tree: a singleton owns a SettingsGroup, in
 * which single assets stand beside nested groups for particular events and features. Readers take
 * the tree through Settings() as const and pick a member. Filling goes by visitor: every group
 * declares Fields, and a feature may add a Field object whose constructor puts a small function on
 * the shared list All(). Such a function ties a name to a member, so a feature's source file can
 * be the one place that knows the settings class. Those objects must be constructed before the
 * list is walked.
 */
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "core/init/ScriptableSingleton.h"

namespace Trazzle {

namespace Levels::Order {
class LevelsOrder;
}
namespace Ui {
class DialogPopupSettings;
}
class AdsSettings;
class AdsSkinPanelsSettings;
class AnnouncerSettings;
class BoltwingSettings;
class BoltwingVisualSettings;
class BonusLevelSettings;
class BossLevelSettings;
class BossLevelTargetSettings;
class BotSettings;
class CameraShakeSettings;
class ChestSettings;
class CoinLevelObjectSettings;
class ColorProfilesSettings;
class CommonBackgroundsSettings;
class CommonDynamicSettings;
class CommonLevelSettings;
class CommonLevelTargetSettings;
class CommonMonolithSettings;
class CommonPhysicalObjectsSettings;
class CommonRewardSettings;
class CommonSpikesSettings;
class CommonVisualObjectsSettings;
class CurrencyAnnouncerSettings;
class DynamiteSettings;
class ForceMeterRewardPackSettings;
class ForceMeterUiSettings;
class GameModesInfo;
class GoldenTicketOfferSettings;
class HappyHoursVisualSettings;
class IngameCameraSettings;
class LaserSettings;
class LeagueRewardSettings;
class LeagueSettings;
class LeagueVisualSettings;
class LevelBirdHuntSettings;
class LevelGraphicSettings;
class LevelTargetAnimationNamesSettings;
class LevelTargetSettings;
class LevelTargetSkinsSettings;
class LevelWinMotionSettings;
class LiquidSettings;
class MansionRewardPackSettings;
class MonopolySettings;
class MonopolyVisualSettings;
class PerfectsSettings;
class PetAnimationSettings;
class PetRenderSeparatorSettings;
class PetSkinsSettings;
class PetUiSettings;
class PortalsSettings;
class ProjectileSkinsSettings;
class ProjectileSmashSettings;
class ProjectileSmashShakeSettings;
class RocketLaunchDrawSettings;
class RouletteRewardPackSettings;
class SeasonEventSettings;
class SeasonEventVisualSettings;
class SequenceRewardPackSettings;
class ShooterAimingSettings;
class ShooterAnimationSettings;
class ShooterSettings;
class ShooterSkinsFxsSettings;
class ShooterSkinsSettings;
class ShooterTrajectoryDrawSettings;
class SingleRewardPackSettings;
class SkinsColorSettings;
class SkipAnimationSettings;
class SpinRouletteSettings;
class TransitionSettings;
class TutorialSettings;
class VibrationSettings;
class WeaponSkinSettings;

// The authored settings of the game, by the names that content gives them. Each settings class stands with the feature
// that reads it; whoever uses a field includes its class. A new class needs no field: see Settings.h.
class IngameData final : public Modules::General::ScriptableSingleton<IngameData> {
public:
    // May be empty: a Ref tests false until something is assigned to it, so test an optional asset
    // before following it.
    template <class T>
    using Asset = Engine::Ref<T>;

    struct Monopoly {
        Asset<MonopolySettings> settings;
        Asset<MonopolyVisualSettings> visualSettings;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct Boltwing {
        // Separate from SettingsGroup::levelsOrder though of the same class; code that is handed a
        // LevelsOrder cannot tell from the type which of the two it got.
        Asset<Levels::Order::LevelsOrder> liveOpsLevelsOrder;
        Asset<CurrencyAnnouncerSettings> currencyAnnouncerSettings;
        Asset<BoltwingSettings> settings;
        Asset<BoltwingVisualSettings> visualSettings;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct SeasonEvent {
        Asset<SeasonEventSettings> seasonEventSettings;
        Asset<SeasonEventVisualSettings> seasonEventVisualSettings;
        Asset<SequenceRewardPackSettings> forceMeterSeasonEventRewardPackSettings;
        // Three assets of one class, with a fourth in SettingsGroup::spinRouletteSettings. Only
        // the member tells them apart, so a lookup by class alone, as the unnamed Settings
        // template does, cannot replace these fields.
        Asset<SpinRouletteSettings> spinRouletteCashSeasonEventRewardPackSettings;
        Asset<SpinRouletteSettings> spinRouletteSkinSeasonEventRewardPackSettings;
        Asset<SpinRouletteSettings> spinRouletteWaiponSeasonEventRewardPackSettings;
        Asset<HappyHoursVisualSettings> happyHoursVisualSettings;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct League {
        Asset<LeagueSettings> leagueSettings;
        Asset<LeagueVisualSettings> leagueVisualSettings;
        Asset<LeagueRewardSettings> leagueRewardSettings;
        Asset<BotSettings> botSettings;
        Asset<ChestSettings> chestSettings;
        // Not the same member as SeasonEvent::happyHoursVisualSettings: each group has its own
        // reference, so replacing one leaves the other as it was.
        Asset<HappyHoursVisualSettings> happyHoursVisualSettings;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct Offers {
        Asset<GoldenTicketOfferSettings> goldenTicketOfferSettings;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct Pets {
        Asset<PetSkinsSettings> skinsSettings;
        Asset<PetAnimationSettings> animationSettings;
        Asset<PetRenderSeparatorSettings> renderSeparatorSettings;
        Asset<PetUiSettings> uiSettings;
        void Fields(Engine::FieldVisitor& visit);
    };
    // The nested groups at the end are held by value, so a path such as
    // Settings().league.botSettings has just one reference that can be empty, the last.
    struct SettingsGroup {
        Asset<GameModesInfo> modesInfo;
        Asset<ShooterSettings> shooter;
        Asset<CommonLevelSettings> level;
        Asset<CommonPhysicalObjectsSettings> physicalObject;
        Asset<CommonVisualObjectsSettings> commonVisualObjectsSettings;
        Asset<CommonLevelTargetSettings> levelTarget;
        Asset<CommonMonolithSettings> monolith;
        Asset<DynamiteSettings> dynamiteSettings;
        Asset<LevelTargetSettings> levelTargetSettings;
        Asset<LiquidSettings> liquidSettings;
        Asset<CommonSpikesSettings> commonSpikesSettings;
        // The class is PerfectsSettings, whatever the member's name suggests; that is the
        // definition a reader has to include.
        Asset<PerfectsSettings> currencySettings;
        Asset<VibrationSettings> vibrationSettings;
        Asset<AnnouncerSettings> announcerSettings;
        Asset<AnnouncerSettings> skullAnnouncerSettings;
        Asset<AdsSettings> adsSettings;
        Asset<TutorialSettings> tutorialSettings;
        Asset<ShooterSkinsSettings> shooterSkinsSettings;
        Asset<WeaponSkinSettings> weaponSkinSettings;
        Asset<LevelWinMotionSettings> levelWinMotionSettings;
        Asset<CommonBackgroundsSettings> commonBackgroundsSettings;
        Asset<RouletteRewardPackSettings> rouletteRewardSettings;
        Asset<SingleRewardPackSettings> shopResultSettings;
        // Same class as shopResultSettings. A Field that names the wrong one of the two still
        // compiles, because T is deduced from the member.
        Asset<SingleRewardPackSettings> premiumShopResultSettings;
        Asset<CameraShakeSettings> cameraShakeSettings;
        Asset<Levels::Order::LevelsOrder> levelsOrder;
        Asset<TransitionSettings> transitionSettings;
        Asset<ShooterAimingSettings> shooterAimingSettings;
        Asset<ColorProfilesSettings> colorProfilesSettings;
        Asset<BossLevelSettings> bossLevelSettings;
        Asset<CommonRewardSettings> commonRewardSettings;
        Asset<BossLevelTargetSettings> bossLevelTargetSettings;
        Asset<ProjectileSkinsSettings> projectileSkinsSettings;
        Asset<Ui::DialogPopupSettings> dialogPopupSettings;
        Asset<PortalsSettings> portalsSettings;
        Asset<IngameCameraSettings> ingameCameraSettings;
        Asset<LaserSettings> laserSettings;
        Asset<SpinRouletteSettings> spinRouletteSettings;
        Asset<ForceMeterRewardPackSettings> forceMeterRewardPackSettings;
        Asset<LevelBirdHuntSettings> levelBirdHuntSettings;
        Asset<AdsSkinPanelsSettings> shooterSkinPanelsSettings;
        Asset<AdsSkinPanelsSettings> weaponSkinPanelsSettings;
        Asset<CommonDynamicSettings> commonDynamicSettings;
        Asset<ForceMeterUiSettings> forceMeterUiSettings;
        Asset<ShooterAnimationSettings> shooterAnimationSettings;
        Asset<MansionRewardPackSettings> mansionRewardPackSettings;
        Asset<CoinLevelObjectSettings> coinLevelObjectSettings;
        Asset<ProjectileSmashSettings> projectileSmashSettings;
        Asset<ShooterTrajectoryDrawSettings> trajectoryDrawSettings;
        Asset<RocketLaunchDrawSettings> rocketLaunchDrawSettings;
        Asset<SkinsColorSettings> skinsColorSettings;
        Asset<LevelTargetSkinsSettings> levelTargetSkinsSettings;
        Asset<LevelGraphicSettings> levelGraphicSettings;
        Asset<ProjectileSmashShakeSettings> projectileSmashShakeSettings;
        Asset<LevelTargetAnimationNamesSettings> levelTargetAnimationNamesSettings;
        Asset<BonusLevelSettings> bonusLevelSettings;
        Asset<SkipAnimationSettings> skipAnimationSettings;
        Asset<ShooterSkinsFxsSettings> shooterSkinsFxsSettings;
        Monopoly monopoly;
        Boltwing boltwing;
        SeasonEvent seasonEvent;
        League league;
        Offers offers;
        Pets pets;
        void Fields(Engine::FieldVisitor& visit);
    };

    // The line by which a feature reads what is its own of them, so that nobody else has to know its settings:
    //     static const IngameData::Field field("laserSettings", &IngameData::SettingsGroup::laserSettings);
    struct Field {
        // T is deduced from the member pointer: for laserSettings it is Engine::Ref of
        // LaserSettings. The constructor is instantiated where the Field object is defined, so the
        // full class belongs in that file and not in this header. The Field itself keeps nothing,
        // and destroying it does not take the entry back.
        template <class T>
        Field(std::string_view name, T SettingsGroup::*field) {
            // The name is captured as a view, not as text of its own, so its characters must
            // outlive the list, as those of a string literal do; a view of a temporary std::string
            // would dangle when the function runs. Nothing looks for duplicates: a member
            // registered twice is visited twice on each walk of the list.
            All().push_back(
                [name, field](Engine::FieldVisitor& visit, SettingsGroup& group) { visit(name, group.*field); });
        }
        // Field objects at namespace scope in different source files are constructed in no fixed
        // order, so the list has to be ready on the first call, whichever file makes it. The
        // functions take the group as an argument, so registering needs no IngameData object.
        static std::vector<std::function<void(Engine::FieldVisitor&, SettingsGroup&)>>& All();
    };

    // Readers get the group as const, while the functions in Field::All() take it mutable, because
    // they hand its members to the visitor that way.
    static const SettingsGroup& Settings();
    // Starts the timers of the two panels that offer looks for a video.
    static void Initialize();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    SettingsGroup settings;
};

}  // namespace Trazzle
