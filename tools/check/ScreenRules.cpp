#include "Rules.h"
#include "engine/scene/Node.h"
#include "game/content/ContentStorage.h"
#include "game/types/ScreenType.h"
#include "presentation/screens/AnimatorScreen.h"

using namespace Engine;
using namespace Trazzle;

// Whoever opens a screen waits until it is closed.

namespace {

void CheckScreens(ContentStorage& storage, Problems& problems) {
    for (const auto& entry : Classes<Component>::All()) {
        const std::unique_ptr<Component> component = entry.make();
        const auto* screen = dynamic_cast<const AnimatorScreen*>(component.get());
        if (!screen) continue;
        const Node* blueprint = storage.BlueprintByType(screen->ScreenType());
        const auto* shown = blueprint ? blueprint->Get<AnimatorScreen>() : nullptr;
        Require(shown && typeid(*shown) == entry.type, problems,
                Format("guiScreens.{0} must be a template with {1}", screen->ScreenType(), entry.name));
    }
}

const ContentCheck screens(CheckScreens);

}  // namespace
