#pragma once

#include <vector>

#include "engine/animation/ShowHideStates.h"
#include "engine/render/SpriteRenderer.h"

namespace Trazzle {

// One look of a bubble, with its own way to appear and to disappear.
class SpeechBubbleRuntimeHandler : public Engine::Component {
public:
    virtual void Initialize() { Hide(nullptr, true); }
    virtual void Deinitialize();
    virtual void Show();
    // Calls back when nothing is seen of it any more.
    virtual void Hide(const Engine::Action<>& onHided, bool isImmediately);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(mainAnimator); }

private:
    struct Keys {
        static constexpr const char* StartAnimation = "LoserBubbleShow";
        static constexpr const char* ShowTrigger = "Show";
        static constexpr const char* HideTrigger = "Hide";
    };
    void EndHiding(const Engine::Action<>& callback);
    void HideState_OnHideEnd();

    Engine::Ref<Engine::Animator> mainAnimator;
    Engine::Action<> delayedCallback;
};

// A hostage calls for help. It opens to the left where a narrow screen would cut it.
class SpeechBubbleHelpHandler final : public SpeechBubbleRuntimeHandler {
public:
    void Show() override;
};

// An enemy mocks a shot that did not hurt. It opens towards the middle of the screen.
class SpeechBubbleLoserHandler final : public SpeechBubbleRuntimeHandler {
public:
    void SetBubbleOrientation();
    void Fields(Engine::FieldVisitor& visit) override;

private:
    enum class FlipOrientation { None = 0, Right = 1, Left = 2 };
    void Flip(FlipOrientation orientation) { spriteRenderer->SetFlippedX(orientation == FlipOrientation::Left); }
    void UpdatePosition();

    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    Engine::Vector2 offset;  // when it opens to the right
    Engine::Vector2 direction;
};

// What a target says. It wears one of its looks at a time.
class SpeechBubble final : public Engine::Component {
public:
    void Initialize();
    void Deinitialize();
    // Nothing before one has been chosen.
    SpeechBubbleRuntimeHandler* CurrentHandler() const { return currentHandler.Get(); }
    // Keeps the present look, after a line in the log, when there is none of that kind.
    template <class T>
    T* SetRuntimeHandler() {
        for (const auto& handler : handlers) {
            if (T* found = dynamic_cast<T*>(handler.Get())) {
                currentHandler = found;
                ActivateSpeechBubble();
                return found;
            }
        }
        LogMissingHandler();
        return nullptr;
    }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(handlers); }

private:
    void ActivateSpeechBubble();
    void LogMissingHandler() const;

    std::vector<Engine::Ref<SpeechBubbleRuntimeHandler>> handlers;
    Engine::Ref<SpeechBubbleRuntimeHandler> currentHandler;
};

}  // namespace Trazzle
