#include "presentation/screens/UiScreenManager.h"

#include <algorithm>
#include <ranges>

#include "engine/input/Input.h"
#include "engine/text/Localization.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/content/Content.h"
#include "game/content/ContentStorage.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/OkayScreen.h"
#include "presentation/screens/ViewManager.h"

namespace Trazzle::Ui {

using Modules::General::CustomDebug;

static const Engine::ComponentClass<UiScreenManager> component("UiScreenManager");

// One that ends its hide may have opened its successor already: the later one counts.
AnimatorScreen* UiScreenManager::Find(ScreenType type) const {
    for (const auto& screen : activeScreens | std::views::reverse) {
        if (screen && screen->ScreenType() == type) return screen.Get();
    }
    return nullptr;
}

Engine::Node* UiScreenManager::ScreenBlueprintByType(ScreenType type) {
    return Content::Storage().BlueprintByType(type);
}

AnimatorScreen* UiScreenManager::ShowScreen(ScreenType type, Callback onShowed, Callback onHided, Callback onShowBegin,
                                            Callback onHideBegin, bool isForceHideIfExist) {
    if (AnimatorScreen* open = Find(type)) {
        if (!isForceHideIfExist) {
            CustomDebug::LogFormat("Trying to show already active screen with type {0}", type);
            return nullptr;
        }
        open->HideImmediately();
        // Its callback may have opened one, which is as old by now.
        if (AnimatorScreen* successor = Find(type); successor && successor != open) successor->HideImmediately();
    }
    const Engine::Node* blueprint = ScreenBlueprintByType(type);
    if (!blueprint) {
        CustomDebug::LogErrorFormat("Screen blueprint missing for type {0}", type);
        return nullptr;
    }
    auto& screen = *Engine::Instantiate(*blueprint).Get<AnimatorScreen>();
    screen.Owner().SetActive(false);
    activeScreens.push_back(&screen);
    const auto onHideEnd = [this, onHided = std::move(onHided)](AnimatorView& view) {
        onHided(view);
        RemoveScreenFromActiveList(view);
    };
    screen.Initialize(std::move(onShowed), {this, onHideEnd}, std::move(onShowBegin), std::move(onHideBegin));
    if (Find(type) != &screen) return nullptr;  // it was closed before it could open
    ViewManager::Instance()->AddViewInfo(screen);
    screen.Show();
    return &screen;
}

AnimatorScreen* UiScreenManager::ShowPopup(OkPopupType popupType, Callback onShowed, Callback onHided,
                                           bool isForceHideIfExist, Callback onShowBegin, Callback onHideBegin) {
    const auto fill = [onShowBegin = std::move(onShowBegin), popupType](AnimatorView& view) {
        onShowBegin(view);
        const auto& texts = IngameData::Settings().dialogPopupSettings;
        const auto* settings = texts ? texts->GetSettings(popupType) : nullptr;
        auto* screen = dynamic_cast<OkayScreen*>(&view);
        if (!settings || !screen) return;
        screen->ChangeText(Engine::Localization::Text(settings->contentText));
        screen->ChangeHeader(Engine::Localization::Text(settings->headerText));
        screen->ChangeSpeaker(settings->animation, settings->bubble.Get());
    };
    return ShowScreen(ScreenType::OkayScreen, std::move(onShowed), std::move(onHided), Callback(fill),
                      std::move(onHideBegin), isForceHideIfExist);
}

void UiScreenManager::HideScreen(ScreenType type, Callback callback) {
    if (AnimatorScreen* screen = Find(type)) screen->Hide(std::move(callback));
}

void UiScreenManager::HideScreenImmediately(ScreenType type, Callback callback) {
    if (AnimatorScreen* screen = Find(type)) screen->HideImmediately(std::move(callback));
}

void UiScreenManager::HideAll(bool isImmediately) {
    for (size_t i = activeScreens.size(); i-- > 0;) {
        if (i >= activeScreens.size()) continue;  // a callback has closed more than one
        const auto screen = activeScreens[i];
        if (!screen) continue;
        if (isImmediately) {
            screen->HideImmediately();
        } else {
            screen->Hide();
        }
    }
}

void UiScreenManager::RemoveScreenFromActiveList(AnimatorView& screen) {
    if (auto* manager = ViewManager::InstanceIfExist()) manager->RemoveLastViewInfo(screen);
    if (activeScreens.empty()) return;
    std::erase_if(activeScreens, [&](const auto& each) { return !each || each.Get() == &screen; });
    screen.Deinitialize();
    screen.Owner().Destroy(DefaultViewsDeletion);
}

void UiScreenManager::OnEnabled() {
    listening.To(SceneActorLifecycle::OnUpdate, this, &UiScreenManager::SceneActorLifecycle_OnUpdate);
}

void UiScreenManager::SceneActorLifecycle_OnUpdate(float) {
    if (Engine::Input::IsHeld(Engine::KeyCode::Escape)) OnBackKey.Raise();
}

}  // namespace Trazzle::Ui
