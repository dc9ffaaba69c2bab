#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"

namespace Engine {

// Shows the chosen one of its options, and all of them in a list below while it is open.
class Dropdown final : public Selectable, public IPointerClickHandler {
public:
    // Raised with the index whenever it changes, by code as by the player.
    Event<int> OnValueChanged;

    const std::vector<std::string>& Options() const { return options; }
    // Keeps the chosen index if there is still such an option.
    void SetOptions(std::vector<std::string> texts);
    // -1: nothing is chosen.
    int Value() const { return value; }
    void SetValue(int index);

    bool IsOpen() const { return static_cast<bool>(list); }
    void Open();
    void Close();

    void OnPointerClick(PointerEventData& data) override;
    void Fields(FieldVisitor& visit) override;
    void OnDisabled() override;

private:
    void ShowValue();

    std::vector<std::string> options;
    int value = 0;
    Ref<UiText> caption;
    // Hidden; copied each time the list opens. The first button in it is copied for each option.
    Ref<RectTransform> listTemplate;
    Ref<Node> list;
};

}  // namespace Engine
