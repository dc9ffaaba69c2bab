#pragma once

#include "engine/ui/PointerEvents.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/tutorials/TutorialManager.h"

namespace Trazzle {

// Base of the screens that show the player a movement. They end when the player begins one.
class TutorialGuideScreen : public AnimatorScreen,
                            public Tutorial::ITutorialGuide,
                            public Engine::IBeginDragHandler,
                            public Engine::IDragHandler,
                            public Engine::IPointerDownHandler {
public:
    void SetCanvasSortingOrder(int order) override;
    void MarkShouldCloseOnDown() override { shouldCloseOnDown = true; }
    void RepositionInputCheckZone(Engine::Vector3 position) override {
        inputCheckTransform->SetAnchoredPosition3D(position);
    }
    void ResizeInputCheckZone(Engine::Vector2 size, Engine::Vector2 anchorMin, Engine::Vector2 anchorMax) override;
    virtual void SetFingerAnimatorTrigger(std::string_view) {}
    void EndTutorial();

    using AnimatorScreen::Initialize;
    using AnimatorScreen::Show;
    void Show() override;
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

    void OnBeginDrag(Engine::PointerEventData& touch) override;
    void OnDrag(Engine::PointerEventData& touch) override;
    void OnPointerDown(Engine::PointerEventData&) override;

protected:
    // Without anything to show the screen goes at once. Gives the copy.
    Engine::Node* ShowGuide(const Engine::Node* blueprint, Engine::Action<> completeTutorialCallback);

private:
    void EndWithDrawing(Engine::Vector2 start);
    void ShiftCanvas(int orders);

    int sortingOffset = 0;
    Engine::Ref<Engine::Node> fingerParent;
    Engine::Ref<Engine::RectTransform> inputCheckTransform;
    Engine::Ref<Engine::Node> guideObjects;
    Engine::Action<> completeTutorialCallback;
    bool shouldCloseOnDown = false;
    int savedAdditionalOrderOffset = 0;
};

// A finger that moves by itself.
class TutorialFingerScreen final : public TutorialGuideScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::TutorialFinger; }

    using TutorialGuideScreen::Initialize;
    void Initialize(TutorialType type, Engine::Action<> completeTutorialCallback) override;
    void SetFingerAnimatorTrigger(std::string_view trigger) override;
    using AnimatorScreen::Hide;
    void Hide() override;

private:
    Engine::Ref<Engine::Animator> fingerAnimator;
};

// Guides made for one level.
class TutorialLevelFingerScreen final : public TutorialGuideScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::TutorialLevelFinger; }

    // For the loaded level; most have none.
    static const Engine::Node* FindGuide(TutorialType type);

    using TutorialGuideScreen::Initialize;
    void Initialize(TutorialType type, Engine::Action<> completeTutorialCallback) override;
};

}  // namespace Trazzle
