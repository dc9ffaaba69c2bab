#include "screens/popups/SaveTroubleSign.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Clock.h"
#include "engine/storage/PreferenceStore.h"

namespace Trazzle::Ui {

using Engine::PreferenceStore;

static const Engine::ComponentClass<SaveTroubleSign> component("SaveTroubleSign");

namespace {

constexpr float fadeDuration = 0.25f;
constexpr float shownFor = 6;
constexpr double pause = 60;

}  // namespace

void SaveTroubleSign::OnEnabled() {
    listening.To(PreferenceStore::OnNotSaved, this, &SaveTroubleSign::Show);
    if (PreferenceStore::IsInTrouble()) Show(PreferenceStore::IsDiskFull());
}

void SaveTroubleSign::Show(bool isDiskFull) {
    if (Engine::Clock::UnscaledTime() < nextTime) return;
    nextTime = Engine::Clock::UnscaledTime() + pause;
    text->SetTerm(isDiskFull ? "trouble/disk_full" : "trouble/not_saved");
    body->Owner().SetActive(true);
    body->SetAlpha(0);
    Engine::Tweens::Fade(*body, 1, fadeDuration).Unscaled().Id(this);
    Engine::Tweens::Fade(*body, 0, fadeDuration).Delay(shownFor).Unscaled().Id(this).OnComplete([this] {
        body->Owner().SetActive(false);
    });
}

void SaveTroubleSign::Fields(Engine::FieldVisitor& visit) { FIELDS(body, text); }

}  // namespace Trazzle::Ui
