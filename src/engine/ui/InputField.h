#pragma once

#include "engine/input/KeyCode.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/UiText.h"

namespace Engine {

// A line that the player types. It takes the keyboard while it is selected.
class InputField final : public Selectable, public IPointerClickHandler, public ISubmitHandler {
public:
    enum class ContentType { Standard = 0, Integer = 1 };

    // All get the text. Raised when it changes, by typing or by code;
    Event<const std::string&> OnValueChanged;
    // when the field is selected and when it is left, however that happens;
    Event<const std::string&> OnSelected;
    Event<const std::string&> OnEditEnded;
    // and when the return key is pressed, which also leaves it.
    Event<const std::string&> OnSubmitted;

    const std::string& Text() const { return text; }
    void SetText(std::string value);
    ContentType Kind() const { return contentType; }
    void SetContentType(ContentType value) { contentType = value; }
    // That can be typed; 0: any number.
    void SetMostLetters(int value) { mostLetters = value; }
    bool IsEditing() const { return isEditing; }

    void OnSelect() override;
    void OnDeselect() override;
    void OnSubmit() override;
    void OnPointerClick(PointerEventData& data) override;
    void OnLateUpdate() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(FieldVisitor& visit) override;

private:
    void BeginEdit();
    void EndEdit();
    void Type(const std::string& typed);
    void Press(KeyCode key);
    void Replace(size_t from, size_t to, std::string_view by);
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    void ShowText();
    void ShowCaret();

    std::string text;
    ContentType contentType = ContentType::Standard;
    int mostLetters = 0;
    Ref<UiText> shownText;
    Ref<Node> placeholder;  // shown while the text is empty

    bool isEditing = false;
    size_t caret = 0;  // the byte it stands before
    float blinking = 0;
    Ref<UiImage> caretImage;
};
ENUM_NAMES(InputField::ContentType, Standard, Integer)

}  // namespace Engine
