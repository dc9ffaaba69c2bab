#include "engine/ui/Dropdown.h"

#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"

namespace Engine {

static const ComponentClass<Dropdown> dropdown("Dropdown");

namespace {

constexpr int orderAboveAll = 30000;

// Covers the whole canvas above everything else; a touch beside the list ends it.
Node& MakeCover(Canvas& root) {
    Node& cover = Node::Create("Dropdown list", &root.Owner());
    cover.SetLayer(root.Owner().Layer());
    auto& box = cover.Add<RectTransform>();
    box.SetAnchors({0, 0}, {1, 1});
    box.SetSizeDelta({0, 0});
    auto& canvas = cover.Add<Canvas>();
    canvas.SetOverridesSorting(true);
    canvas.SetSortingLayer(root.SortingLayer());
    canvas.SetSortingOrder(orderAboveAll);
    cover.Add<GraphicRaycaster>();
    cover.Add<UiImage>().SetAlpha(0);
    return cover;
}

}  // namespace

void Dropdown::SetOptions(std::vector<std::string> texts) {
    options = std::move(texts);
    Close();
    if (value >= static_cast<int>(options.size())) value = options.empty() ? -1 : 0;
    ShowValue();
}

void Dropdown::SetValue(int index) {
    index = std::clamp(index, -1, static_cast<int>(options.size()) - 1);
    if (index == value) return;
    value = index;
    ShowValue();
    OnValueChanged.Raise(value);
}

void Dropdown::ShowValue() {
    const bool isChosen = value >= 0 && value < static_cast<int>(options.size());
    if (caption) caption->SetText(isChosen ? options[static_cast<size_t>(value)] : "");
}

void Dropdown::Open() {
    Canvas* canvas = Canvas::Of(Owner());
    if (list || !canvas || !listTemplate) return;
    Node& cover = MakeCover(canvas->Root());
    list = &cover;
    cover.Add<Button>().OnClick.Add(this, &Dropdown::Close);

    auto& shown = Instantiate(*listTemplate, listTemplate->Owner().Parent());
    const Vector2 size = shown.Size();
    Vector3 place = shown.Owner().Position();
    place.y += std::max(0.0f, cover.Get<RectTransform>()->WorldRect().y - shown.WorldRect().y);
    shown.Owner().SetParent(&cover);
    shown.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    shown.SetSizeDelta(size);
    shown.Owner().SetPosition(place);
    // The copy has an item of its own, the pattern for all others.
    Button* pattern = shown.Owner().GetBelow<Button>(true);
    for (int i = 0; pattern && i < static_cast<int>(options.size()); ++i) {
        Button& item = Instantiate(*pattern, pattern->Owner().Parent());
        if (auto* text = item.Owner().GetBelow<UiText>(true)) text->SetText(options[static_cast<size_t>(i)]);
        item.Owner().SetActive(true);
        item.OnClick.Add(this, [this, i] {
            Close();
            SetValue(i);
        });
    }
    if (pattern) pattern->Owner().SetActive(false);
    shown.Owner().SetActive(true);
}

void Dropdown::Close() {
    if (list) list->Destroy();
    list = nullptr;
}

void Dropdown::OnPointerClick(PointerEventData&) {
    if (IsInteractable()) Open();
}

void Dropdown::OnDisabled() {
    Selectable::OnDisabled();
    Close();
}

void Dropdown::Fields(FieldVisitor& visit) {
    Selectable::Fields(visit);
    FIELDS(options, value, caption);
    visit("list", listTemplate);
    if (visit.IsReading()) ShowValue();
}

}  // namespace Engine
