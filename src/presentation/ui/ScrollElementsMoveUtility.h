#pragma once

#include <vector>

#include "engine/ui/LayoutElement.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// Moves one row of a vertical list to another place in it: the gap closes where it was and opens where it goes.
class ScrollElementsMoveUtility final : public Engine::Tracked {
public:
    ScrollElementsMoveUtility(const VectorAnimation& animation, const FactorAnimation& factorAnimation)
        : animation(animation), factorAnimation(factorAnimation) {}

    void Initialize() {}
    // A row that is on its way stays where it is, outside the layout.
    void Deinitialize();
    // A move that is still running ends first. Tells each place on the way, and the end.
    void MoveLayoutElement(Engine::RectTransform& content, Engine::LayoutElement& targetLayoutElement,
                           int targetSiblingIndex, const Engine::Action<Engine::Vector3>& onMoving = nullptr,
                           const Engine::Action<>& callback = nullptr);

private:
    using Element = Engine::Ref<Engine::LayoutElement>;
    struct Move {
        Element element;
        Element oldGap;
        Element newGap;
        int targetIndex;
        float height;
        bool isDown;
        Engine::Action<Engine::Vector3> onMoving;
        Engine::Action<> callback;
    };

    Engine::LayoutElement& CreatePlaceHolder(Engine::RectTransform& content, float height, int siblingIndex);
    void Play(const Move& move);
    void Finish(const Move& move);

    VectorAnimation animation;
    FactorAnimation factorAnimation;
    std::vector<Element> placeHoldersElements;
};

}  // namespace Trazzle
