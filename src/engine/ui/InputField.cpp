/*
 * Edits a UTF-8 text with keyboard and pointer. BeginEdit hooks Type and Press to the input
 * events; both change the text through Replace and SetText, which refreshes the looks and then
 * raises OnValueChanged. The caret is a byte offset that moves by whole letters. OnLateUpdate
 * blinks and places its image, and EndEdit unhooks the input and hides it.
 */
#include "engine/ui/InputField.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"

namespace Engine {

static const ComponentClass<InputField> inputField("InputField");

namespace {

constexpr float blinkTime = 1;
constexpr float caretWidth = 5;

bool IsContinuation(char byte) { return (static_cast<unsigned char>(byte) & 0xc0) == 0x80; }

}  // namespace

// The text

void InputField::SetText(std::string value) {
    if (value == text) return;
    text = std::move(value);
    // The new text may be shorter or have other letters here, so the caret is pulled back to the
    // end or to the first byte of a letter.
    caret = std::min(caret, text.size());
    while (caret > 0 && caret < text.size() && IsContinuation(text[caret])) --caret;
    ShowText();
    OnValueChanged.Raise(text);
}

void InputField::Replace(size_t from, size_t to, std::string_view by) {
    std::string changed = text;
    changed.replace(from, to - from, by);
    // Set before SetText: a handler of OnValueChanged may set yet another text, and the caret must
    // then be clamped to that one.
    caret = from + by.size();
    SetText(std::move(changed));
}

void InputField::Type(const std::string& typed) {
    std::string accepted;
    // Counts letters, since continuation bytes take no room. With mostLetters 3 and the text "ab",
    // room is 1, so typing "cd" adds only "c".
    auto room = mostLetters - std::ranges::count_if(text, std::not_fn(&IsContinuation));
    for (const char byte : typed) {
        if (mostLetters > 0 && !IsContinuation(byte) && room-- <= 0) break;
        const bool isDigit = byte >= '0' && byte <= '9';
        // For integers a minus counts only at the very front, and only if the text does not start
        // with one already.
        const bool isSign = byte == '-' && caret == 0 && accepted.empty() && !text.starts_with('-');
        if (contentType == ContentType::Standard || isDigit || isSign) accepted += byte;
    }
    if (!accepted.empty()) Replace(caret, caret, accepted);
}

// Steps back one byte, then on over continuation bytes: in "aé", where é takes two bytes, 3 leads
// to 1. Stays at 0.
size_t InputField::Before(size_t place) const {
    while (place > 0 && IsContinuation(text[--place])) {
    }
    return place;
}

// The mirror of Before: in the same text 1 leads to 3, and the end stays the end.
size_t InputField::After(size_t place) const {
    while (place < text.size() && ++place < text.size() && IsContinuation(text[place])) {
    }
    return place;
}

void InputField::Press(KeyCode key) {
    switch (key) {
        case KeyCode::Backspace:
            Replace(Before(caret), caret, {});
            break;
        case KeyCode::Delete:
            Replace(caret, After(caret), {});
            break;
        case KeyCode::LeftArrow:
            caret = Before(caret);
            break;
        case KeyCode::RightArrow:
            caret = After(caret);
            break;
        case KeyCode::Home:
            caret = 0;
            break;
        case KeyCode::End:
            caret = text.size();
            break;
        default:
            return;
    }
    blinking = 0;
}

// Editing

void InputField::OnSelect() {
    Selectable::OnSelect();
    BeginEdit();
}

void InputField::OnDeselect() {
    Selectable::OnDeselect();
    EndEdit();
}

void InputField::BeginEdit() {
    if (isEditing) return;
    isEditing = true;
    caret = text.size();
    blinking = 0;
    Input::OnText.Add(this, &InputField::Type);
    Input::OnKey.Add(this, &InputField::Press);
    OnSelected.Raise(text);
}

void InputField::EndEdit() {
    if (!isEditing) return;
    // Cleared before ShowCaret, which hides the image by it. Deselecting and disabling both come
    // here, and the check above lets OnEditEnded out only once.
    isEditing = false;
    Input::OnText.Remove(this, &InputField::Type);
    Input::OnKey.Remove(this, &InputField::Press);
    ShowCaret();
    OnEditEnded.Raise(text);
}

void InputField::OnSubmit() {
    if (!isEditing) return;
    OnSubmitted.Raise(text);
    EventSystem* system = EventSystem::Current();
    // A handler of OnSubmitted may have selected something else, which must not be undone here.
    if (system && system->SelectedNode() == &Owner()) system->Select(nullptr);
}

void InputField::OnPointerClick(PointerEventData& data) {
    const Canvas* canvas = Canvas::Of(Owner());
    if (!isEditing || !canvas || !shownText) return;
    const Vector3 point = shownText->Owner().ToLocal(canvas->ScreenToWorld(data.position));
    caret = shownText->Lines().SourceAt(point.XY() - shownText->Box().LocalRect().Min());
    blinking = 0;
}

void InputField::OnEnabled() {
    Selectable::OnEnabled();
    ShowText();
}

void InputField::OnDisabled() {
    EndEdit();
    Selectable::OnDisabled();
}

// Looks

void InputField::OnLateUpdate() {
    if (!isEditing) return;
    blinking = Repeat(blinking + Clock::UnscaledDeltaTime(), blinkTime);
    ShowCaret();
}

void InputField::ShowText() {
    if (shownText) shownText->SetText(text);
    if (placeholder) placeholder->SetActive(text.empty());
}

void InputField::ShowCaret() {
    if (!shownText) return;
    if (!caretImage) {
        if (!isEditing) return;
        Node& node = Node::Create("Caret", &shownText->Owner());
        auto& box = node.Add<RectTransform>();
        // Anchored to the lower left corner, so that the place from CaretAt can serve as the
        // position.
        box.SetAnchors({0, 0}, {0, 0});
        box.SetPivot({0.5f, 0});
        caretImage = &node.Add<UiImage>();
        caretImage->SetRaycastTarget(false);
        caretImage->SetTint(shownText->Tint());
    }
    // Visible in the first half of each blink; setting blinking to 0 therefore shows it at once.
    caretImage->SetEnabled(isEditing && blinking < blinkTime / 2);
    const Rect place = shownText->Lines().CaretAt(caret);
    caretImage->Box().SetAnchoredPosition(place.Min());
    caretImage->Box().SetSizeDelta({caretWidth, place.height});
}

void InputField::Fields(FieldVisitor& visit) {
    Selectable::Fields(visit);
    FIELDS(text, contentType, mostLetters, shownText, placeholder);
    if (visit.IsReading() && IsRunning()) ShowText();
}

}  // namespace Engine
