#include "liveops/league/UiLeagueApplyScreen.h"

#include "engine/base/Utf8.h"
#include "engine/text/Localization.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/flow/FromLevelToLevel.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/LeagueVisualSettings.h"
#include "meta/rewards/SkinPictures.h"

namespace Trazzle {

static const Engine::ComponentClass<UiLeagueApplyScreen> component("UiLeagueApplyScreen");

// Keyboards have more blanks than one: a wide one, or one at which no line breaks.
static std::string Trim(std::string_view text) {
    constexpr std::u32string_view blanks =
        U" \t\n\v\f\r\u00A0\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200A\u2028\u2029\u202F"
        U"\u205F\u3000";
    size_t begin = 0, end = 0;
    for (size_t place = 0; place < text.size();) {
        const size_t start = place;
        if (blanks.find(Engine::NextCharacter(text, place)) != blanks.npos) continue;
        if (end == 0) begin = start;
        end = place;
    }
    return std::string(text.substr(begin, end - begin));
}

void UiLeagueApplyScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(userInputField, openButtonAvailable, openButtonDisable, enterNameText, figure);
}

void UiLeagueApplyScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    SkinPictures::Show(*figure, Player().CurrentSkin());
    userInputField->Initialize();
    listening.To(userInputField->OnInputSubmited, this, &UiLeagueApplyScreen::UserInputField_OnInputSubmited);
}

void UiLeagueApplyScreen::Deinitialize() {
    Engine::Tweens::Kill(this);
    listening.End();
    userInputField->Deinitialize();
    AnimatorScreen::Deinitialize();
}

// Who has never had a name gets one in his language.
void UiLeagueApplyScreen::SetupController(LeagueProposeController& league) {
    controller = &league;
    const std::string name = league.LeaderBoard().PlayerData().NickName();
    const bool isNew = name == PlayerLiveOpsLeagueDataRecord().nickName;
    userInputField->SetSubmitText(isNew ? Engine::Localization::Text("league/me") : name);
}

void UiLeagueApplyScreen::InitializeButtons() {
    buttons.To(openButtonAvailable->OnClick, this, &UiLeagueApplyScreen::OpenButtonAvailable_OnClick);
    buttons.To(openButtonDisable->OnClick, this, &UiLeagueApplyScreen::OpenButtonDisable_OnClick);
}

void UiLeagueApplyScreen::UserInputField_OnInputSubmited(const std::string& text) {
    const std::string name = Trim(text);
    controller->LeaderBoard().PlayerData().SetNickName(name);
    openButtonAvailable->Owner().SetActive(!name.empty());
    openButtonDisable->Owner().SetActive(name.empty());
}

// The field has submitted what stood in it. Who had wiped out his name reads that first, and finds the old one again.
void UiLeagueApplyScreen::OpenButtonAvailable_OnClick() {
    if (userInputField->IsRefused() || controller->LeaderBoard().PlayerData().NickName().empty())
        return OpenButtonDisable_OnClick();
    DeinitializeButtons();
    controller->SetBeingIntroduced(false);
    const auto open = [this] {
        const Engine::Ref<LeagueProposeController> league = controller;
        HideImmediately();
        league->ProposeLeaderBoard();
    };
    FromLevelToLevel::PlayTransition({this, open});
}

void UiLeagueApplyScreen::OpenButtonDisable_OnClick() {
    Engine::Tweens::Kill(this);
    const auto pulse = [this](const auto& animation, auto setter) {
        animation.Play(setter, this,
                       {this, [this, &animation, setter] { animation.Play(setter, this, nullptr, true); }});
    };
    const LeagueVisualSettings& looks = *controller->VisualSettings();
    pulse(looks.enterNameTextScaleAnimation,
          Engine::Action<Engine::Vector3>(&enterNameText->Owner(), &Engine::Node::SetLocalScale));
    pulse(looks.enterNameTextColorAnimation,
          Engine::Action<Engine::Color>(enterNameText.Get(), &Engine::UiText::SetTint));
}

}  // namespace Trazzle
