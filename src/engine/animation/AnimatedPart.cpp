#include "engine/animation/AnimatedPart.h"

namespace Engine {

namespace {

// Passes over the fields and touches only those that a slot names.
class SlotVisitor final : public FieldVisitor {
public:
    SlotVisitor(std::vector<AnimatedPart::Slot>& slots, bool isWriting) : slots(slots), isWriting(isWriting) {}

    bool IsReading() const override { return isWriting; }
    bool BeginField(std::string_view name) override {
        const size_t before = length;
        if (before + name.size() + 1 > sizeof buffer) return false;
        if (before > 0) buffer[length++] = '.';
        length += name.copy(buffer + length, name.size());
        for (const AnimatedPart::Slot& slot : slots) {
            if (IsWanted(slot) && (IsWithin(Path(), slot.field) || IsWithin(slot.field, Path()))) return true;
        }
        length = before;
        return false;
    }
    void EndField() override {
        const size_t dot = Path().rfind('.');
        length = dot == std::string_view::npos ? 0 : dot;
        if (length < ownedFrom) ownedFrom = nowhere;
    }

    void Value(float& value) override { Exchange(value); }
    void Value(double& value) override { Exchange(value); }
    void Value(int64_t& value) override { Exchange(value); }
    void Value(bool& value) override { Exchange(value); }
    void Enum(int64_t& value, const EnumTable&) override { Exchange(value); }
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}

    // What cannot be animated.
    void Value(std::string&) override {}
    void Value(DateTime&) override {}
    void Value(Guid&) override {}
    void Reference(ReferenceSlot&) override {}
    size_t BeginList(size_t) override { return Keep; }
    void EndList() override {}
    size_t BeginMap(size_t) override { return Keep; }
    bool Key(std::string&) override { return false; }
    bool Key(int64_t&, const EnumTable*) override { return false; }
    void EndMap() override {}
    // Writing would make a new record each time, so nothing below is found.
    bool Present(bool isPresent) override {
        ownedFrom = std::min(ownedFrom, length);
        return isPresent;
    }
    void ClassName(std::string&) override {}
    void Problem(const std::string&) override {}

private:
    static constexpr size_t nowhere = SIZE_MAX;

    std::string_view Path() const { return {buffer, length}; }
    // Whether one path is the other or leads through it.
    static bool IsWithin(std::string_view path, std::string_view outer) {
        return path.starts_with(outer) && (path.size() == outer.size() || path[outer.size()] == '.');
    }
    bool IsWanted(const AnimatedPart::Slot& slot) const { return !isWriting || slot.isDue; }

    template <class T>
    void Exchange(T& value) {
        for (AnimatedPart::Slot& slot : slots) {
            if (!IsWanted(slot) || !IsWithin(Path(), slot.field) || ownedFrom != nowhere) continue;
            if (!isWriting) {
                slot.isFound = true;
                slot.isSwitch = std::is_same_v<T, bool>;
                slot.value = static_cast<float>(value);
            } else if constexpr (std::is_same_v<T, bool>) {
                value = slot.value > 0.5f;
            } else if constexpr (std::is_integral_v<T>) {
                value = RoundToInt(slot.value);
            } else {
                value = slot.value;
            }
        }
    }

    std::vector<AnimatedPart::Slot>& slots;
    const bool isWriting;
    char buffer[128];  // the names down to the present field, with dots between
    size_t length = 0;
    size_t ownedFrom = nowhere;
};

// One field of a node, which has no record of its own.
template <class T, class Get, class Set>
void VisitProperty(SlotVisitor& visit, std::string_view name, Get get, Set set) {
    if (!visit.BeginField(name)) return;
    T value = get();
    visit.Visit(value);
    visit.EndField();
    if (visit.IsReading()) set(value);
}

}  // namespace

AnimatedPart::AnimatedPart(Node& root, std::string_view address)
    : object(FindPart(root, address)),
      node(dynamic_cast<Node*>(object.Get())),
      component(dynamic_cast<Component*>(object.Get())) {}

size_t AnimatedPart::Add(std::string_view field) {
    if (field == "rotation" && node) field = "rotation.z";
    for (size_t i = 0; i < slots.size(); ++i) {
        if (slots[i].field == field) return i;
    }
    slots.push_back({std::string(field)});
    return slots.size() - 1;
}

void AnimatedPart::Read() { Visit(false); }

void AnimatedPart::Write() {
    Visit(true);
    for (Slot& slot : slots) slot.isDue = false;
}

void AnimatedPart::Visit(bool isWriting) {
    if (!object) return;
    SlotVisitor visit(slots, isWriting);
    if (component) {
        component->Fields(visit);
        VisitProperty<bool>(
            visit, "enabled", [this] { return component->IsEnabled(); },
            [this](bool value) { component->SetEnabled(value); });
    } else {
        VisitProperty<Vector3>(
            visit, "position", [this] { return node->LocalPosition(); },
            [this](Vector3 v) { node->SetLocalPosition(v); });
        VisitProperty<Vector3>(
            visit, "rotation", [this] { return node->LocalEuler(); }, [this](Vector3 v) { node->SetLocalEuler(v); });
        VisitProperty<Vector3>(
            visit, "scale", [this] { return node->LocalScale(); }, [this](Vector3 v) { node->SetLocalScale(v); });
        VisitProperty<bool>(
            visit, "active", [this] { return node->IsActiveSelf(); }, [this](bool value) { node->SetActive(value); });
    }
}

}  // namespace Engine
