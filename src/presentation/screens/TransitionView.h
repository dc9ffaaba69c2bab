#pragma once

#include "presentation/screens/AnimationKeys.h"
#include "presentation/screens/AnimatorView.h"

namespace Trazzle {

// Covers the whole screen while one level or scene turns into the next. It lies above all screens.
class TransitionView final : public AnimatorView {
public:
    ViewType Type() const override { return ViewType::TransitionView; }
    std::string_view ShowKey() const override { return AnimationKeys::Screen::Show; }
    std::string_view HideKey() const override { return AnimationKeys::Screen::Hide; }
    void SetVisualOrderSettings() override {}
    void ResetVisualOrderSettings() override {}

protected:
    void InitPosition() override { Owner().SetLocalScale({1, 1, 1}); }
};

namespace Ui::Transition {

class TransitionViewCreator final : public Interfaces::ICreate<AnimatorView> {
public:
    explicit TransitionViewCreator(Engine::Node* root) : root(root) {}

    // Nothing when there is no template.
    AnimatorView* CreatedObject() const override { return createdObject.Get(); }
    void Create() override;

private:
    Engine::Ref<Engine::Node> root;
    Engine::Ref<AnimatorView> createdObject;
};

}  // namespace Ui::Transition

}  // namespace Trazzle
