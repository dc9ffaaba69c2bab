#include "screens/tutorials/CaptionPlace.h"

#include <utility>

#include "engine/ui/Canvas.h"
#include "levels/flow/FreePlace.h"
#include "levels/looks/IngameCamera.h"
#include "presentation/ui/ScreenChangesMonitor.h"

namespace Trazzle::Ui {

using Engine::Vector2;
using Engine::Vector3;

namespace {

// Two captions can come at once, such as a lesson's and the word of a hostage.
struct Shown {
    Engine::Ref<Engine::Node> caption;
    float scale;
    std::vector<Engine::Rect> taken;
    Engine::Rect area;  // in the level
};
std::vector<Shown> shown;
Engine::Listening resizes;

void SettleAgain(const std::vector<Shown>& captions) {
    for (const Shown& each : captions) {
        if (each.caption && each.caption->IsActive()) CaptionPlace::Settle(*each.caption, each.scale, each.taken);
    }
}
void SettleAll(Vector2) { SettleAgain(std::exchange(shown, {})); }

// What is written there for longer than the others, which make room for it.
class Caption final : public Engine::Component {
public:
    void OnEnabled() override {
        const std::vector<Shown> others = std::exchange(shown, {});
        CaptionPlace::Settle(Owner());
        SettleAgain(others);
    }
};
const Engine::ComponentClass<Caption> component("Caption");

}  // namespace

void CaptionPlace::Settle(Engine::Node& caption, float scale, std::vector<Engine::Rect> taken) {
    constexpr float headHeight = 330;  // of the buttons, in units of the canvas
    constexpr float footHeight = 10;
    constexpr float step = 40;
    const Engine::Canvas* canvas = Engine::Canvas::Of(caption);
    const Engine::Camera* camera = IngameCamera::HasFoundInstance() ? IngameCamera::Instance()->Camera() : nullptr;
    if (!canvas || !camera || !caption.Parent()) return;
    const Engine::Node& parent = *caption.Parent();
    const auto toLevel = [&](Vector3 place) {
        return camera->ScreenToWorld(canvas->WorldToScreen(parent.ToWorld(place))).XY();
    };
    const Vector2 size = Engine::RectTransform::Of(caption).Size() * scale;
    const Engine::Rect screen = canvas->Root().Box().WorldRect();
    const float top = parent.ToLocal(Vector3(screen.Max())).y - headHeight - size.y / 2;
    const float bottom = parent.ToLocal(Vector3(screen.Min())).y + footHeight + size.y / 2;
    const Vector3 own = caption.LocalPosition();
    std::vector<Vector2> places;
    for (float y = top; y > bottom; y -= step) places.push_back(toLevel({own.x, y, 0}));
    if (places.empty()) return;
    places.push_back(toLevel({own.x, bottom, 0}));
    std::erase_if(shown, [&caption](const Shown& other) {
        return !other.caption || other.caption == &caption || !other.caption->IsActive();
    });
    std::vector<Engine::Rect> covered = taken;
    for (const Shown& other : shown) covered.push_back(other.area);
    const Vector2 corner = toLevel(Vector3(size)) - toLevel({});
    const Vector2 sizeInLevel(std::abs(corner.x), std::abs(corner.y));
    const Vector2 found = FreePlace::Find(places, sizeInLevel, covered);
    const Engine::Rect area(found.x - sizeInLevel.x / 2, found.y - sizeInLevel.y / 2, sizeInLevel.x, sizeInLevel.y);
    shown.push_back({&caption, scale, std::move(taken), area});
    resizes.To(ScreenChangesMonitor::OnResolutionChange, &SettleAll);
    const Vector3 place = parent.ToLocal(canvas->ScreenToWorld(camera->WorldToScreen(Vector3(found)).XY()));
    caption.SetLocalPosition({own.x, place.y, own.z});
}

}  // namespace Trazzle::Ui
