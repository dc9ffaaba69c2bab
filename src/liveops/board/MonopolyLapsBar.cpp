/*
 * Shows the laps done as a filled bar and a text. An animated change runs the fill beside a pulse
 * of the number, whose text is exchanged between the pulse's two halves. Initialize copies the
 * animation and duration that this needs.
 */
#include "liveops/board/MonopolyLapsBar.h"

#include "game/IngameData.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/board/MonopolyVisualSettings.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle {

static const Engine::ComponentClass<MonopolyLapsBar> component("MonopolyLapsBar");

namespace {

const MonopolySettings& Settings() { return *IngameData::Settings().monopoly.settings; }

}  // namespace

void MonopolyLapsBar::Fields(Engine::FieldVisitor& visit) { FIELDS(scaleLapsNumberRoot, lapsNumberText, barFillImage); }

void MonopolyLapsBar::Initialize() {
    const MonopolyVisualSettings& look = *IngameData::Settings().monopoly.visualSettings;
    lapsNumberScaleAnimation = look.laspScaleAnimation;
    lapsFillDuration = look.lapsFillDuration;
}

void MonopolyLapsBar::PlayAnimation(int lapsNumber, bool isImmediately) {
    const int goal = Settings().LapsOfEvent();
    // With 3 laps of 12 the bar is filled to 0.25; the casts keep the division from being cut to
    // 0. A goal of 0 gives an empty bar.
    const float fill = goal > 0 ? static_cast<float>(lapsNumber) / static_cast<float>(goal) : 0;
    if (isImmediately) {
        barFillImage->SetFillAmount(fill);
        return RefreshText(lapsNumber);
    }
    const Engine::Action<Engine::Vector3> scale(&scaleLapsNumberRoot->Owner(), &Engine::Node::SetLocalScale);
    // Runs when the first half has ended: plays the scale backwards and swaps the text at the
    // turning point.
    const auto change = [this, scale, lapsNumber] {
        lapsNumberScaleAnimation.Play(scale, this, nullptr, true);
        RefreshText(lapsNumber);
    };
    lapsNumberScaleAnimation.Play(scale, this, {this, change});
    Engine::Tweens::Fill(*barFillImage, fill, lapsFillDuration).Id(this);
}

void MonopolyLapsBar::RefreshText(int lapsNumber) {
    // Kept from the first call, because SetText overwrites the label and its places for the
    // numbers with it.
    if (textTemplate.empty()) textTemplate = lapsNumberText->Text();
    lapsNumberText->SetText(StringExtensions::SafeStringFormat(textTemplate, lapsNumber, Settings().LapsOfEvent()));
}

}  // namespace Trazzle
