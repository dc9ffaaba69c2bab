/*
 * Finds looks that no settings offer. A LookVisitor walks the fields of some settings and
 * remembers the enum values it meets; CheckLooks then goes through the values of three look types
 * and asks the visitors for them. Which settings count differs: a pet needs an event, and a weapon
 * look depends on its weapon.
 */
#include <set>

#include "Rules.h"
#include "Texts.h"
#include "game/IngameData.h"
#include "game/player/PlayerData.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "liveops/aiming/BoltwingSettings.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/league/LeagueRewardSettings.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "liveops/season/SeasonEventSettings.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "meta/roulette/SpinRouletteSettings.h"

using namespace Engine;
using namespace Trazzle;

// Every costume, weapon look and pet has a home, where a player can win or buy it.

namespace {

class LookVisitor final : public TextVisitor {
public:
    void Value(std::string&) override {}
    // The table's address is a part of the key, so a pet and a weapon look with the same number
    // stay apart.
    void Enum(int64_t& value, const EnumTable& names) override { found.emplace(&names, value); }

    template <class T>
    bool Has(T look) const {
        return found.contains({&NamesOf(look), static_cast<int64_t>(look)});
    }

private:
    std::set<std::pair<const EnumTable*, int64_t>> found;
};

// Gathers the finds of several settings in one visitor; a place without settings adds nothing.
template <class... T>
LookVisitor LooksOf(const Ref<T>&... places) {
    LookVisitor looks;
    ((places ? places->Fields(looks) : void()), ...);
    return looks;
}

template <class T, class Condition>
void RequireHomes(Problems& problems, Condition hasHome) {
    for (const T look : ValuesOf<T>()) {
        // None is no look, so it needs no home.
        if (look != T::None) Require(hasHome(look), problems, Format("{0} can't be won or bought anywhere", look));
    }
}

void CheckLooks(IngameData&, Problems& problems) {
    const IngameData::SettingsGroup& all = IngameData::Settings();
    if (!all.weaponSkinSettings) return;
    const LookVisitor events =
        LooksOf(all.seasonEvent.seasonEventSettings, all.league.chestSettings, all.league.leagueRewardSettings,
                all.monopoly.settings, all.boltwing.settings, all.mansionRewardPackSettings);
    // These offer looks for the weapon that was just played.
    const LookVisitor betweenLevels =
        LooksOf(all.rouletteRewardSettings, all.shopResultSettings, all.premiumShopResultSettings,
                all.forceMeterRewardPackSettings, all.spinRouletteSettings,
                all.seasonEvent.spinRouletteSkinSeasonEventRewardPackSettings,
                all.seasonEvent.spinRouletteWaiponSeasonEventRewardPackSettings);
    const LookVisitor onTour =
        LooksOf(all.rouletteRewardSettings, all.premiumShopResultSettings, all.forceMeterRewardPackSettings);

    RequireHomes<ShooterSkinType>(problems, [&](ShooterSkinType look) {
        return look == PlayerData::DefaultShooterSkin || events.Has(look) || betweenLevels.Has(look);
    });
    RequireHomes<PetSkinType>(problems, [&](PetSkinType look) { return events.Has(look); });
    // A new record shows which weapon looks a player has from the start; these need no offer.
    const PlayerDataRecord beginner;
    RequireHomes<WeaponSkinType>(problems, [&](WeaponSkinType look) {
        const WeaponType weapon = all.weaponSkinSettings->GetWeaponType(look);
        const WeaponSkinType* first = beginner.currentWeaponSkins.Find(weapon);
        // What onTour holds is in betweenLevels, too, so the sniper has more offers: a look found
        // only in shopResultSettings is enough for him, but not for another weapon.
        const LookVisitor& offers = weapon == WeaponType::Sniper ? betweenLevels : onTour;
        return (first && *first == look) || events.Has(look) || offers.Has(look);
    });
}

const ContentCheck looks(&CheckLooks);

}  // namespace
