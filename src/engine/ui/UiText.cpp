/*
 * Keeps a text, lays it out in its rectangle when asked, and paints it with an optional outline
 * behind. Setters only mark a change; AnnounceChanges later tells the listeners of the watched
 * texts, once for however many changes came in between. A separate set of all living texts lets a
 * language change reach each one through its term.
 */
#include "engine/ui/UiText.h"

#include <unordered_set>

#include "engine/base/Log.h"
#include "engine/storage/ContentCheck.h"
#include "engine/text/Localization.h"
#include "engine/ui/TextOutline.h"

namespace Engine {

static const ComponentClass<UiText> uiText("UiText");

static const ContentCheck check([](UiText& text, ContentCheck::Problems& problems) {
    if (!text.Term().empty() && !Localization::Has(text.Term()))
        problems.push_back("there is no text \"" + text.Term() + "\"");
});

namespace {

std::vector<Ref<UiText>> watched;

// Templates included, so that later copies speak the right language.
std::unordered_set<UiText*>& All() {
    // Allocated and never freed, so that texts destroyed while the program ends can still take
    // themselves out of it.
    static std::unordered_set<UiText*>& texts = *new std::unordered_set<UiText*>;
    return texts;
}

}  // namespace

UiText::UiText() {
    isRaycastTarget = false;
    SetSharedMaterial(&TextLook::DefaultMaterial());
    All().insert(this);
}

UiText::~UiText() { All().erase(this); }

void UiText::SetText(std::string value) {
    if (value == text) return;
    text = std::move(value);
    MarkChanged();
}

void UiText::SetTerm(std::string value) {
    term = std::move(value);
    // An empty term leaves the present text standing, so Translate passes over texts that code has
    // filled in.
    if (!term.empty()) SetText(Localization::Text(term));
}

void UiText::Translate() {
    for (UiText* text : All()) text->SetTerm(text->term);
}

void UiText::SetStyle(const TextStyle& value) {
    if (value == style) return;
    style = value;
    MarkChanged();
}

void UiText::SetFontSize(float value) {
    TextStyle changed = style;
    changed.size = value;
    SetStyle(changed);
}

void UiText::MarkChanged() {
    isChanged = true;
    MarkLayout();
}

const TextLayout& UiText::Lines() const {
    layout.Set(text, style, Box().Size());
    return layout;
}

LayoutSize UiText::SizeAlong(Axis axis) {
    if (axis == Axis::X) return {0, PreferredSize().x, -1};
    // The height depends on where lines break, so the box must have its final width before this
    // axis is asked for.
    return {0, TextLayout::PreferredSize(text, style, Box().Width()).y, -1};
}

void UiText::Paint(const CanvasPen& pen) {
    if (text.empty() || tint.a <= 0) return;
    Matrix place = Owner().World();
    // Lines are measured from the lower left corner of the rectangle, so the origin moves there
    // first.
    place.origin = place.Point(Vector3(Box().LocalRect().Min()));
    if (const auto* outline = Get<TextOutline>(); outline && outline->IsRunning()) {
        const Color color = outline->Tint();
        // The alphas multiply: an outline of 0.5 on a text of 0.5 under a pen of 1 is drawn with
        // 0.25.
        const TextLook behind{.face = color.WithAlpha(color.a * tint.a * pen.alpha)};
        // Four copies, one shifted along each diagonal, go out before the text itself and so lie
        // beneath it.
        for (const Vector2 corner : {Vector2(1, 1), {1, -1}, {-1, 1}, {-1, -1}}) {
            Matrix moved = place;
            moved.origin = place.Point(Vector3(outline->Distance() * corner));
            Lines().Emit(pen.list, pen.key, pen.state, moved, behind);
        }
    }
    const TextLook look = TextLook::Of(pen.state.material, tint.WithAlpha(tint.a * pen.alpha));
    Lines().Emit(pen.list, pen.key, pen.state, place, look);
}

Rect UiText::PaintedArea() const {
    const Rect lines = Lines().Bounds();
    const Vector2 corner = Box().LocalRect().Min() + lines.Min();
    const float margin = style.size * 0.3f;  // outlines and shadows
    return {corner.x - margin, corner.y - margin, lines.width + 2 * margin, lines.height + 2 * margin};
}

Event<>& UiText::OnPreRender() {
    // Watching starts with the first request for the event; the flag keeps a text from being
    // listed twice.
    if (!isWatched) watched.push_back(this);
    isWatched = true;
    return onPreRender;
}

void UiText::AnnounceChanges() {
    // Handlers may ask for another text's event and so lengthen the list, hence the index and the
    // copied Ref instead of iterators.
    for (size_t i = 0; i < watched.size(); ++i) {
        const Ref<UiText> text = watched[i];
        // A text that isn't running keeps its mark, and is announced once it runs again.
        if (!text || !text->IsRunning()) continue;
        const Vector2 size = text->Box().Size();
        if (!text->isChanged && size == text->announcedSize) continue;
        // Cleared before the handlers run, so that a change made by one of them is announced at
        // the next call.
        text->isChanged = false;
        text->announcedSize = size;
        Guarded("OnPreRender", [&] { text->onPreRender.Raise(); });
    }
    std::erase_if(watched, [](const Ref<UiText>& text) { return !text; });
}

void UiText::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    // Remembered to tell afterwards which of the two the visitor has replaced: a new term with the
    // old text has to be looked up.
    const std::string formerText = text;
    const std::string formerTerm = term;
    FIELDS(text, term, style);
    if (!visit.IsReading()) return;
    // A copy of a text that code has filled in brings both, and keeps it.
    if (term != formerTerm && text == formerText) SetTerm(term);
    MarkChanged();
}

}  // namespace Engine
