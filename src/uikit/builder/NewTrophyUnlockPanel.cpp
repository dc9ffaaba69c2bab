/*
 * Puts a message about a trophy over the active BuilderScreen and lets the caller run it. Create
 * makes the panel and sets its header from the trophy's level, so the level must already be raised
 * by then. After that the caller uses Show, waits for Continue and calls Hide, which reports back
 * when the panel is gone.
 */
#include "uikit/builder/NewTrophyUnlockPanel.h"

#include "core/ioc/Services.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/text/Localization.h"
#include "uikit/builder/BuilderScreen.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<NewTrophyUnlockPanel> component("NewTrophyUnlockPanel");
// For clips that tell of it.
static const Engine::ComponentMethods<NewTrophyUnlockPanel> methods{
    {"Animator_OnItemShow_Internal", &NewTrophyUnlockPanel::Animator_OnItemShow_Internal}};

NewTrophyUnlockPanel* NewTrophyUnlockPanel::Create(const std::string& trophyType) {
    const auto manager = General::Services::GetService<IUiManager>();
    // Without a manager there is no screen either, so one check below covers both cases.
    BuilderScreen* screen = manager ? manager->ScreenManager().GetActiveScreen<BuilderScreen>() : nullptr;
    if (!screen) return nullptr;
    auto& panel = Engine::Instantiate(*screen->NewTrophyUnlockPanel(), &screen->Owner());
    panel.Owner().SetActive(true);
    panel.Initialize(trophyType);
    return &panel;
}

void NewTrophyUnlockPanel::Initialize(const std::string& trophyType) {
    // Level 1 is a new trophy and other levels count as an upgrade. The data can be read without a
    // check because GetLevelTrophy gives 0 for a type that has none.
    if (BuilderService::Service()->TrophiesService().GetLevelTrophy(trophyType) == 1) {
        const std::string& title = BuilderData::Instance().GetTrophyData(trophyType)->title;
        // The prefix is used as it stands, while title and postfix are looked up as terms.
        headerLabel->SetText(headerLabelPrefix + Translated(title) + Translated(headerLabelPostfix));
    } else {
        headerLabel->SetText(Translated(headerLabelUpgrade));
    }
}

// Each of them may also be a term.
std::string NewTrophyUnlockPanel::Translated(const std::string& text) {
    return Engine::Localization::Has(text) ? Engine::Localization::Text(text) : text;
}

void NewTrophyUnlockPanel::Hide(Engine::Action<NewTrophyUnlockPanel&> callback) {
    screenAnimations->Hide({this, [this, callback](ScreenAnimations&) {
                                // Runs after the hide animation, and the callback comes last, so
                                // it finds the panel already switched off.
                                Owner().SetActive(false);
                                callback(*this);
                            }});
}

void NewTrophyUnlockPanel::OnEnabled() {
    listening.To(continueButton->OnClick, this, [this] { Continue.Raise(*this); });
}

void NewTrophyUnlockPanel::Fields(Engine::FieldVisitor& visit) {
    FIELDS(headerLabelPrefix, headerLabelPostfix, headerLabelUpgrade, headerLabel, continueButton);
}

}  // namespace Modules::UiKit::Builder
