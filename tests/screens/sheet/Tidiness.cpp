#include "screens/sheet/Tidiness.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "engine/render/Graphics.h"
#include "engine/render/Image.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Mask.h"
#include "engine/ui/UiText.h"
#include "presentation/utility/CommonUtility.h"
#include "services/advertising/editor/BannerView.h"

using namespace Engine;

namespace {

std::string PathOf(const Component& part) { return Trazzle::CommonUtility::HierarchyPath(&part.Owner()); }

Rect Window() { return {0, 0, static_cast<float>(Graphics::Width()), static_cast<float>(Graphics::Height())}; }

Rect Common(const Rect& a, const Rect& b) {
    const Vector2 min(std::max(a.x, b.x), std::max(a.y, b.y));
    const Vector2 max(std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y));
    return {min.x, min.y, std::max(0.0f, max.x - min.x), std::max(0.0f, max.y - min.y)};
}

// From the node's own space to pixels of the window.
Matrix ToWindow(const Node& node) {
    const Canvas& canvas = *Canvas::Of(node);
    const auto seen = [&](Vector2 point) { return canvas.WorldToScreen(node.ToWorld({point.x, point.y, 0})); };
    const Vector2 origin = seen({0, 0}), right = (seen({100, 0}) - origin) / 100, up = (seen({0, 100}) - origin) / 100;
    Matrix matrix;
    matrix.right = {right.x, right.y, 0};
    matrix.up = {up.x, up.y, 0};
    matrix.origin = {origin.x, origin.y, 0};
    return matrix;
}

float FadingOf(const Node& node) {
    float alpha = 1;
    for (const Node* each = &node; each; each = each->Parent()) {
        if (const auto* group = each->Get<CanvasGroup>()) alpha *= group->Alpha();
    }
    return alpha;
}

// What the masks around a node leave of the window.
Rect ViewOf(const Node& node) {
    Rect view = Window();
    for (const Node* each = node.Parent(); each; each = each->Parent()) {
        if (each->Get<RectMask>() || each->Get<Mask>())
            view = Common(view, ToWindow(*each).Around(RectTransform::Of(*each).LocalRect()));
    }
    return view;
}

// What is dragged as one, below things that stay where they are; nothing for those.
const Node* SliderOf(const Node& node) {
    const Node* slider = nullptr;
    for (const Node* each = &node; each->Parent(); each = each->Parent()) {
        if (each->Parent()->Get<IDragHandler>()) slider = each;
    }
    return slider;
}

// A text or a button that a player sees, in pixels of the window.
template <class Part>
struct Shown {
    Part* part;
    Rect place;
    Rect seen;  // without what masks and the window cut off
    const Node* slider;
};

const Canvas& DrawnBy(const Node& node) {
    const Canvas* canvas = Canvas::Of(node);
    while (!canvas->DrawsItself()) canvas = Canvas::Of(*canvas->Owner().Parent());
    return *canvas;
}

bool IsBelow(const Canvas& a, const Canvas& b) {
    const Camera *eyeOfA = a.ViewCamera(), *eyeOfB = b.ViewCamera();
    if (eyeOfA != eyeOfB && eyeOfA && eyeOfB) return eyeOfA->Depth() < eyeOfB->Depth();
    return (a.Key() <=> b.Key()) < 0;
}

// Where the topmost screen begins. Whatever lies below it does not matter.
const Canvas* FindFront() {
    const Canvas* front = nullptr;
    for (const Vector2 corner : {Vector2(3, 3), Window().Max() - Vector2(3, 3)}) {
        const std::vector<RaycastResult> hits = EventSystem::RaycastAll(corner);
        if (hits.empty()) return nullptr;
        const Canvas& canvas = DrawnBy(*hits.front().node);
        if (!front || IsBelow(canvas, *front)) front = &canvas;
    }
    return front;
}

template <class Part, class Area>
std::vector<Shown<Part>> FindShown(Area area) {
    const Canvas* front = FindFront();
    std::vector<Shown<Part>> all;
    for (Part* part : Scene::FindAll<Part>()) {
        const Node& node = part->Owner();
        if (!Canvas::Of(node) || (front && IsBelow(DrawnBy(node), *front)) || FadingOf(node) < 0.3f) continue;
        const Rect place = ToWindow(node).Around(area(*part)), view = ViewOf(node);
        const Rect seen = Common(place, view);
        if (seen.width > 1 && seen.height > 1) all.push_back({part, place, seen, SliderOf(node)});
    }
    return all;
}

// Most letters have nothing above and below them in their line.
Rect LettersOf(const UiText& text) {
    const Vector2 corner = text.Box().LocalRect().Min();
    const Rect lines = text.Lines().Bounds();
    const float air = 0.2f * text.Lines().Size();
    return {lines.x + corner.x, lines.y + corner.y + air, lines.width, lines.height - 2 * air};
}

using Texts = std::vector<Shown<UiText>>;
using Buttons = std::vector<Shown<Button>>;

bool IsCut(const Shown<UiText>& text) {
    return text.seen.width < text.place.width - 1 || text.seen.height < text.place.height - 1;
}

class Complaints {
public:
    template <class... Parts>
    void Add(const char* text, const Parts&... parts) {
        list.push_back(Format(text, parts...));
    }
    std::vector<std::string> list;
};

std::string NameOf(const UiText& text) { return Format("\"{0}\" ({1})", text.Text(), PathOf(text)); }

void CheckFrames(const Texts& texts, Complaints& complaints) {
    for (const auto& each : texts) {
        const auto& [text, place, seen, slider] = each;
        const Vector2 room = text->Box().Size();
        const Rect lines = text->Lines().Bounds();
        if (lines.width > room.x + 1 || lines.height > room.y + 1)
            complaints.Add("{0} takes {1} x {2} of {3} x {4}", NameOf(*text), lines.width, lines.height, room.x,
                           room.y);
        if (!slider && IsCut(each)) complaints.Add("{0} is cut", NameOf(*text));
    }
}

template <class Part>
bool Touch(const Shown<Part>& a, const Shown<Part>& b) {
    const Rect common = Common(a.seen, b.seen);
    return a.slider == b.slider && common.width > 1 && common.height > 1;
}

bool IsBelow(const Node& node, const Node& other) {
    for (const Node* each = &node; each; each = each->Parent()) {
        if (each == &other) return true;
    }
    return false;
}

void CheckPairs(const Texts& texts, const Buttons& buttons, Complaints& complaints) {
    for (size_t i = 0; i < texts.size(); ++i) {
        for (size_t j = 0; j < i; ++j) {
            const bool isTheSame = texts[i].part->Text() == texts[j].part->Text() && texts[i].place == texts[j].place;
            if (Touch(texts[i], texts[j]) && !isTheSame)
                complaints.Add("{0} touches {1}", NameOf(*texts[i].part), NameOf(*texts[j].part));
        }
    }
    for (size_t i = 0; i < buttons.size(); ++i) {
        for (size_t j = 0; j < i; ++j) {
            const Button &a = *buttons[i].part, &b = *buttons[j].part;
            if (Touch(buttons[i], buttons[j]) && !IsBelow(a.Owner(), b.Owner()) && !IsBelow(b.Owner(), a.Owner()))
                complaints.Add("the buttons {0} and {1} overlap", PathOf(a), PathOf(b));
        }
    }
}

// Pictures of the same moment: with the texts, without them, and with the texts above everything else.
class Ink {
public:
    explicit Ink(const Texts& texts) {
        shown = Graphics::Picture();
        std::vector<float> alphas;
        for (const auto& each : texts) {
            alphas.push_back(each.part->Alpha());
            each.part->SetAlpha(0);
        }
        without = Graphics::Picture();
        const Action<DrawList&> draw([&](DrawList& list) {
            for (size_t i = 0; i < texts.size(); ++i) Draw(*texts[i].part, alphas[i], list);
        });
        Graphics::OnDrawOverlay.Add(draw);
        above = Graphics::Picture();
        Graphics::OnDrawOverlay.Remove(draw);
        for (size_t i = 0; i < texts.size(); ++i) texts[i].part->SetAlpha(alphas[i]);
    }

    // How much of a text lies behind something else.
    float Hidden(const Rect& area) const {
        int ink = 0, hidden = 0;
        ForEach(area, [&](int x, int y) {
            const int full = Difference(above, without, x, y);
            if (full < 90) return;
            ++ink;
            hidden += Difference(shown, without, x, y) < full / 3;
        });
        return ink == 0 ? 0 : static_cast<float>(hidden) / static_cast<float>(ink);
    }

private:
    static void Draw(const UiText& text, float alpha, DrawList& list) {
        Matrix place = ToWindow(text.Owner());
        place.origin = place.Point(Vector3(text.Box().LocalRect().Min()));
        const Color tint = text.Tint().WithAlpha(alpha * FadingOf(text.Owner()));
        text.Lines().Emit(list, {}, {}, place, TextLook::Of(text.SharedMaterial(), tint));
    }
    static int Difference(const Image& a, const Image& b, int x, int y) {
        const uint8_t *one = a.At(x, y), *other = b.At(x, y);
        int sum = 0;
        for (int i = 0; i < 3; ++i) sum += std::abs(one[i] - other[i]);
        return sum;
    }
    template <class F>
    void ForEach(const Rect& area, F f) const {
        const Rect seen = Common(area, Window());
        for (int y = static_cast<int>(seen.y); y < static_cast<int>(seen.Max().y); ++y) {
            for (int x = static_cast<int>(seen.x); x < static_cast<int>(seen.Max().x); ++x) f(x, shown.height - 1 - y);
        }
    }

    Image shown, without, above;
};

// Takes things out of the picture for as long as it lives.
class Hiding {
public:
    ~Hiding() {
        for (const auto& show : undo) show();
    }
    void Hide(Graphic& graphic) {
        undo.emplace_back([&graphic, alpha = graphic.Alpha()] { graphic.SetAlpha(alpha); });
        graphic.SetAlpha(0);
    }
    void Hide(ParticleSystem& sparks) {
        undo.emplace_back([&sparks, color = sparks.StartColor()] { sparks.SetStartColor(color); });
        sparks.SetStartColor({0, 0, 0, 0});
    }

private:
    std::vector<std::function<void()>> undo;
};

// Leaves out what is not seen at all. Only what lies on the same slider can hide a text there; the rest is passed by.
void CheckInk(Texts& texts, Complaints& complaints) {
    std::map<const Node*, Texts> groups;
    for (const auto& each : std::exchange(texts, {})) groups[each.slider].push_back(each);
    Hiding passing;
    for (auto* sparks : Scene::FindAll<ParticleSystem>()) passing.Hide(*sparks);
    for (const auto& [slider, group] : groups) {
        Hiding around;
        for (auto* graphic : Scene::FindAll<Graphic>()) {
            if (slider && !IsBelow(graphic->Owner(), *slider)) around.Hide(*graphic);
        }
        const Ink ink(group);
        for (const auto& each : group) {
            const float hidden = IsCut(each) ? 0 : ink.Hidden(each.seen);
            if (hidden > 0.8f) continue;
            texts.push_back(each);
            if (hidden > 0.2f) complaints.Add("{0} is hidden, {1} %", NameOf(*each.part), std::round(100 * hidden));
        }
    }
}

Texts ShownTexts() {
    Texts texts = FindShown<UiText>(&LettersOf);
    std::erase_if(texts, [](const auto& each) { return each.part->Alpha() < 0.3f; });
    return texts;
}

Buttons ShownButtons() {
    Buttons buttons =
        FindShown<Button>([](const Button& button) { return RectTransform::Of(button.Owner()).LocalRect(); });
    std::erase_if(buttons, [](const auto& each) { return !each.part->IsInteractable(); });
    return buttons;
}

}  // namespace

std::vector<std::string> Tidiness::Problems() {
    Complaints complaints;
    Texts texts = ShownTexts();
    const Buttons buttons = ShownButtons();
    if (Graphics::HasCard()) CheckInk(texts, complaints);
    CheckFrames(texts, complaints);
    CheckPairs(texts, buttons, complaints);
    return complaints.list;
}

std::vector<std::string> Tidiness::CoveredBelow(float height) {
    Complaints complaints;
    const auto check = [&](const auto& all) {
        for (const auto& each : all) {
            const bool isBanner = each.part->Owner().template GetAbove<Modules::Advertising::BannerView>();
            if (!isBanner && !each.slider && each.seen.y < height - 1)
                complaints.Add("{0} is covered by {1} pixels", PathOf(*each.part), std::round(height - each.seen.y));
        }
    };
    check(ShownTexts());
    check(ShownButtons());
    return complaints.list;
}
