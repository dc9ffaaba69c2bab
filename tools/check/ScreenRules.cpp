/*
 * Holds the templates of screens against the code that uses them. The three checks go the same
 * way: they take a screen type, get its blueprint from the ContentStorage, and compare what is on
 * it with a class, a sound or the size of a pack. A missing blueprint is reported by CheckScreens
 * when a class asks for it, and passed over by the other two.
 */
#include "Rules.h"
#include "engine/scene/Node.h"
#include "game/IngameData.h"
#include "game/content/ContentStorage.h"
#include "game/types/ScreenType.h"
#include "meta/proposals/ProposalResultScreen.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/sounds/ButtonSound.h"

using namespace Engine;
using namespace Trazzle;

// Whoever opens a screen waits until it is closed.

namespace {

void CheckScreens(ContentStorage& storage, Problems& problems) {
    for (const auto& entry : Classes<Component>::All()) {
        // An instance is made only to ask it for its ScreenType, and is gone at the end of the
        // turn.
        const std::unique_ptr<Component> component = entry.make();
        const auto* screen = dynamic_cast<const AnimatorScreen*>(component.get());
        if (!screen) continue;
        const Node* blueprint = storage.BlueprintByType(screen->ScreenType());
        const auto* shown = blueprint ? blueprint->Get<AnimatorScreen>() : nullptr;
        // typeid asks for exactly this class, so a blueprint with a class derived from it fails,
        // too. shown is tested first, since typeid would throw on what a null pointer points to.
        Require(shown && typeid(*shown) == entry.type, problems,
                Format("guiScreens.{0} must be a template with {1}", screen->ScreenType(), entry.name));
    }
}

// A press that nobody hears seems to have missed.
void CheckButtons(ContentStorage& storage, Problems& problems) {
    for (const auto type : ValuesOf<Trazzle::ScreenType>()) {
        const Node* blueprint = storage.BlueprintByType(type);
        if (!blueprint) continue;
        for (const Button* button : blueprint->GetAllBelow<Button>(true)) {
            if (!button->Get<Helpers::ButtonSound>())
                problems.push_back(Format("{0}: the button {1} is silent", type, button->Name()));
        }
    }
}

// A pack that does not fit is never shown.
void CheckPlaces(ContentStorage& storage, Problems& problems) {
    const IngameData::SettingsGroup& settings = IngameData::Settings();
    const std::pair<ScreenType, const SingleRewardPackSettings*> shelves[] = {
        {ScreenType::ShopResult, settings.shopResultSettings.Get()},
        {ScreenType::PremiumShopResult, settings.premiumShopResultSettings.Get()}};
    for (const auto& [type, pack] : shelves) {
        const Node* blueprint = storage.BlueprintByType(type);
        const auto* screen = blueprint ? blueprint->Get<ProposalResultScreen>() : nullptr;
        // The numbers have to be equal: a pack of 3 is reported for 2 places as well as for 4.
        if (!pack || !screen || screen->PlacesCount() == pack->RewardCountInPack()) continue;
        problems.push_back(
            Format("{0} has {1} places, and its pack {2}", type, screen->PlacesCount(), pack->RewardCountInPack()));
    }
}

const ContentCheck checks[] = {ContentCheck(&CheckScreens), ContentCheck(&CheckButtons), ContentCheck(&CheckPlaces)};

}  // namespace
