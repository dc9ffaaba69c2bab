#include "engine/input/Input.h"

#include "Gallery.h"
#include "engine/render/Camera.h"
#include "engine/text/TextRenderer.h"

using namespace Engine;

namespace {

// Writes beside each finger what it does, and below what is typed.
class InputView final : public Component {
public:
    void OnCreated() override {
        typed = &AddLine("type something", {0, -90});
        Input::OnText.Add(this, &InputView::Type);
        Input::OnKey.Add(this, &InputView::Press);
    }
    void OnUpdate() override {
        const std::vector<Touch>& touches = Input::Touches();
        while (fingers.size() < touches.size()) fingers.push_back(&AddLine("", {}));
        for (size_t i = 0; i < fingers.size(); ++i) {
            fingers[i]->Owner().SetActive(i < touches.size());
            if (i >= touches.size()) continue;
            const Vector2 at = touches[i].position;
            fingers[i]->SetText(Format("{0} {1}\n{2} {3}", touches[i].finger, touches[i].phase, at.x, at.y));
            fingers[i]->Owner().SetPosition(Owner().GetBelow<Camera>()->ScreenToWorld(Vector3(at, 100)));
        }
    }

private:
    TextRenderer& AddLine(const std::string& text, Vector2 place) {
        Node& node = Node::Create("line", &Owner());
        node.SetLocalPosition(place);
        auto& line = node.Add<TextRenderer>();
        line.SetStyle({.size = 7, .hasTags = false});
        line.SetText(text);
        return line;
    }
    void Type(const std::string& text) { typed->SetText(line += text); }
    void Press(KeyCode key) {
        if (key == KeyCode::Backspace) line.clear();
        typed->SetText(line);
    }

    std::vector<TextRenderer*> fingers;
    TextRenderer* typed = nullptr;
    std::string line;
};

const GalleryPage input("input", "Fingers and keys", [](Node& root) {
    root.Add<InputView>();
    Input::FeedTouch(0, TouchPhase::Began, {150, 600});
    Input::FeedTouch(1, TouchPhase::Began, {380, 400});
});

}  // namespace
