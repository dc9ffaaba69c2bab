#pragma once

#include <string_view>

#include "engine/animation/ShowHideStates.h"
#include "engine/ui/RectTransform.h"
#include "presentation/screens/IphoneXOffset.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Trazzle {

// Base of everything that shows and hides by the animator on its own node. While it does, the user interface takes no
// input. It goes on while the game is paused, and ends at once where nobody could see it.
class AnimatorView : public Engine::Component, public IDeinitializable, public IView {
public:
    using Callback = Engine::Action<AnimatorView&>;
    using Callbacks = Engine::Event<AnimatorView&>;

    Callbacks OnShowBegin;
    Callbacks OnShowEnd;
    Callbacks OnHideBegin;
    Callbacks OnHideEnd;

    // Leaves it inactive. The callbacks run once each and replace those of before.
    void Initialize(Callback onShowEndCallback = {}, Callback onHideEndCallback = {}, Callback onShowBeginCallback = {},
                    Callback onHideBeginCallback = {});
    void Deinitialize() override {
        reports.End();
        hasHideStates = false;
    }

    virtual void Show();
    virtual void Show(Callback onShowEnd, Callback onShowBegin = {});
    virtual void Hide();
    void Hide(Callback onHideEnd, Callback onHideBegin = {});
    // Without animation; everything has happened when this returns.
    virtual void HideImmediately();
    void HideImmediately(Callback callback);

    // Run once, after those that are there already.
    void AddShowBeginCallback(Callback callback) { showBeginCallback.Add(std::move(callback)); }
    void AddOnHiddenCallback(Callback callback) { hideEndCallback.Add(std::move(callback)); }

    // The triggers that start the two animations.
    virtual std::string_view ShowKey() const = 0;
    virtual std::string_view HideKey() const = 0;
    // The state to which it jumps before it hides, if any.
    virtual std::string_view IdleBeforeHideKey() const { return {}; }
    virtual std::string_view IdleAfterShowKey() const { return {}; }

    int SortingOrder() const override { return sortingOrder; }
    void SetSortingOrder(int value) override { sortingOrder = value; }
    float ZPosition() const override { return zPosition; }
    void SetZPosition(float value) override { zPosition = value; }
    Engine::RectTransform& Rect();
    Engine::Animator& MainAnimator() const { return *mainAnimator; }

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(monobrowOffsets); }
    void OnDestroyed() override { SetInputLocked(false); }

protected:
    // The end of Initialize. Overrides call that of their base first.
    virtual void OnInitialize() {}
    // Puts it into its resting layout.
    virtual void InitPosition() = 0;

    Engine::Ref<Engine::Animator> mainAnimator;
    std::vector<Engine::Ref<IphoneXOffset>> monobrowOffsets;

private:
    void ShowState_OnShowBegin() { RunOnce(showBeginCallback); }
    void ShowState_OnShowEnd();
    void HideState_OnHideBegin() { RunOnce(hideBeginCallback); }
    void FinishHide();
    void RunOnce(Callbacks& callbacks);

    void Listen();
    void SetInputLocked(bool isLocked);

    Callbacks showBeginCallback;
    Callbacks showEndCallback;
    Callbacks hideBeginCallback;
    Callbacks hideEndCallback;
    Engine::Listening reports;  // of its animator
    bool hasShowStates = false;
    bool hasHideStates = false;
    Engine::Ref<Engine::RectTransform> rect;
    int sortingOrder = 0;
    float zPosition = 0;
    bool isHiding = false;
};

}  // namespace Trazzle
