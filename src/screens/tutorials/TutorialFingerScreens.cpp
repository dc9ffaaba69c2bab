#include "screens/tutorials/TutorialFingerScreens.h"

#include "engine/scene/Template.h"
#include "game/ICommonStatisticsService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "presentation/input/TouchManager.h"
#include "presentation/tutorials/TutorialSettings.h"
#include "screens/tutorials/DrawingGuide.h"

namespace Trazzle {

static const Engine::ComponentClass<TutorialFingerScreen> fingerScreen("TutorialFingerScreen");
static const Engine::ComponentClass<TutorialLevelFingerScreen> levelFingerScreen("TutorialLevelFingerScreen");

// What both have

void TutorialGuideScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(sortingOffset, fingerParent, inputCheckTransform);
}

Engine::Node* TutorialGuideScreen::ShowGuide(const Engine::Node* blueprint, Engine::Action<> callback) {
    if (blueprint) {
        guideObjects = &Engine::Instantiate(*blueprint, fingerParent.Get());
    } else {
        HideImmediately();
    }
    completeTutorialCallback = std::move(callback);
    return guideObjects.Get();
}

void TutorialGuideScreen::EndTutorial() {
    std::exchange(completeTutorialCallback, nullptr)();
    HideImmediately();
}

void TutorialGuideScreen::OnBeginDrag(Engine::PointerEventData& touch) { EndWithDrawing(touch.pressPosition); }
void TutorialGuideScreen::OnDrag(Engine::PointerEventData& touch) { EndWithDrawing(touch.position); }

// The movement that ends it is the player's first drawing already.
void TutorialGuideScreen::EndWithDrawing(Engine::Vector2 start) {
    const auto* guide = guideObjects ? guideObjects->Get<DrawingGuide>() : nullptr;
    if (!Owner().IsActiveSelf() || (guide && !guide->CanBeginAt(start))) return;
    EndTutorial();
    if (TouchManager::HasFoundInstance()) TouchManager::Instance()->BeginLate(start);
}

void TutorialGuideScreen::OnPointerDown(Engine::PointerEventData&) {
    if (shouldCloseOnDown) EndTutorial();
}

void TutorialGuideScreen::Show() {
    AnimatorScreen::Show();
    ShiftCanvas(sortingOffset);
}

void TutorialGuideScreen::Deinitialize() {
    if (guideObjects) guideObjects->DestroyNow();
    ShiftCanvas(-sortingOffset - savedAdditionalOrderOffset);
    AnimatorScreen::Deinitialize();
}

void TutorialGuideScreen::SetCanvasSortingOrder(int order) {
    savedAdditionalOrderOffset = order - MainCanvas()->SortingOrder();
    MainCanvas()->SetSortingOrder(order);
}

void TutorialGuideScreen::ShiftCanvas(int orders) {
    MainCanvas()->SetSortingOrder(MainCanvas()->SortingOrder() + orders);
}

void TutorialGuideScreen::ResizeInputCheckZone(Engine::Vector2 size, Engine::Vector2 anchorMin,
                                               Engine::Vector2 anchorMax) {
    inputCheckTransform->SetAnchors(anchorMin, anchorMax);
    inputCheckTransform->SetSizeDelta(size);
}

// The finger

void TutorialFingerScreen::Initialize(TutorialType type, Engine::Action<> callback) {
    const FingersTutorialData* data = IngameData::Settings().tutorialSettings->FindFingerTutorialData(type);
    const Engine::Node* finger = ShowGuide(data ? &data->fingerAnimator->Owner() : nullptr, std::move(callback));
    if (!finger) return;
    fingerAnimator = finger->Get<Engine::Animator>();
    SetFingerAnimatorTrigger(AnimationKeys::TutorialFinger::Show);
}

void TutorialFingerScreen::SetFingerAnimatorTrigger(std::string_view trigger) {
    if (fingerAnimator) fingerAnimator->SetTrigger(trigger);
}

void TutorialFingerScreen::Hide() {
    SetFingerAnimatorTrigger(AnimationKeys::TutorialFinger::Hide);
    AnimatorScreen::Hide();
}

// The guides of levels

void TutorialLevelFingerScreen::Initialize(TutorialType type, Engine::Action<> callback) {
    ShowGuide(FindGuide(type), std::move(callback));
}

const Engine::Node* TutorialLevelFingerScreen::FindGuide(TutorialType type) {
    if (Context()->IsBossLevel()) return nullptr;  // it explains itself
    const int level = Statistics().GetLevelsFinishedCount(GameMode::Draw) + 1;
    const int sublevel = Context()->SublevelIndex() + 1;
    const auto* data = IngameData::Settings().tutorialSettings->FindLevelFingerTutorialData(type, level, sublevel);
    return data ? data->obj.Get() : nullptr;
}

}  // namespace Trazzle
