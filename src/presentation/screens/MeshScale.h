#pragma once

#include "presentation/screens/AnimatorView.h"

namespace Trazzle {

// The two halves of the transition from one level to the next. Without a view they end at once.
class MeshScale : public IAction {
public:
    explicit MeshScale(AnimatorView* transitionView) : view(transitionView) {}
    void Run(Engine::Action<> ended) override { callback = std::move(ended); }

protected:
    // False, with a line in the log, when there is nothing to play.
    bool HasView() const;
    AnimatorView::Callback Ended() const;

    Engine::Ref<AnimatorView> view;
    Engine::Action<> callback;
};

class MeshScaleIn final : public MeshScale {
public:
    using MeshScale::MeshScale;
    void Run(Engine::Action<> ended) override;
};

class MeshScaleOut final : public MeshScale {
public:
    using MeshScale::MeshScale;
    void Run(Engine::Action<> ended) override;
};

}  // namespace Trazzle
