/*
 * Clones a node tree with its components. TreeCopier first makes all objects and notes each source
 * with its copy, then replays the recorded fields and translates references through those pairs.
 * The finished tree has no parent and is asleep until Place attaches and wakes it. While a
 * ManyCopies stands, copies of prototypes share its tapes, so a component is recorded once for
 * many copies.
 */
#include "engine/scene/Template.h"

#include <algorithm>

#include "engine/scene/ManyCopies.h"

namespace Engine {

// Scopes nest like a stack: the newest one serves, and its end brings back the outer one. They
// must end in the reverse order of their making.
ManyCopies::ManyCopies() : outer(std::exchange(running, this)) {}
ManyCopies::~ManyCopies() { running = outer; }

// Copies a tree of nodes in two passes: first all objects, then their fields, since any may refer to any.
class TreeCopier {
public:
    // The copy belongs nowhere yet and has not run.
    Node& Copy(const Node& source) {
        // Tapes are kept for prototypes only, since a node in the scene may change between two
        // copies and an old tape would bring back its former fields.
        kept = source.IsPrototype() ? ManyCopies::running : nullptr;
        Node& root = CopyObjects(source, nullptr);
        // CopyOf searches by halving, so the pairs must be complete and in order of source before
        // any field is copied.
        std::ranges::sort(copies, {}, &Pair::source);
        CopyFields(source);
        return root;
    }
    // The placing runs before the copy wakes, so that its first callbacks see the right place.
    template <class F = void (*)()>
    static Node& Place(Node& copy, Node* parent, F&& place = [] {}) {
        // Attached first, because a world position can only be turned into local numbers under the
        // final parent.
        copy.Attach(parent);
        place();
        copy.RefreshActive();
        copy.TellHierarchyChanged();
        return copy;
    }

private:
    Node& CopyObjects(const Node& from, Node* parent) {
        Node& to = *new Node(from.name);
        to.layer = from.layer;
        to.isActiveSelf = from.isActiveSelf;
        to.localPosition = from.localPosition;  // a driver places the copy anew
        to.localRotation = from.localRotation;
        to.localScale = from.localScale;
        copies.push_back({&from, &to});
        for (const auto& component : from.components) {
            // A component left out here has no pair, so CopyFields passes it over and references
            // to it keep pointing to the source.
            if (component->isDestroying) continue;
            std::unique_ptr<Component> copy = component->traits->make();
            copy->isEnabled = component->isEnabled;
            copy->owner = &to;
            copies.push_back({component.get(), copy.get()});
            to.components.push_back(std::move(copy));
            // The copy already has its owner and its place in the list, but its fields are not
            // filled and the node's children do not exist yet.
            to.components.back()->OnAttached();
        }
        if (parent) to.Attach(parent);
        for (const Node* child : from.Children()) CopyObjects(*child, &to);
        return to;
    }

    void CopyFields(const Node& from) {
        // References inside the tree lead to the copies; all others stay.
        const FieldTape::Remap remap = [this](Object* target) {
            Object* copy = CopyOf(target);
            return copy ? copy : target;
        };
        for (const auto& component : from.components) {
            if (Object* copy = CopyOf(component.get()))
                Record(*component).Play(static_cast<Component&>(*copy), remap);
        }
        for (const Node* child : from.Children()) CopyFields(*child);
    }

    const FieldTape& Record(Component& source) {
        if (kept) {
            const auto [place, isNew] = kept->tapes.try_emplace(&source);
            if (isNew) place->second.Record(source);
            return place->second;
        }
        // One tape serves all components in turn, which works because each is played before the
        // next is recorded.
        tape.Record(source);
        return tape;
    }

    Object* CopyOf(const Object* source) const {
        // The search gives the first pair not before the source, so the comparison must tell a hit
        // from a neighbour. Null is in no pair and stays null.
        const auto found = std::ranges::lower_bound(copies, source, {}, &Pair::source);
        return found != copies.end() && found->source == source ? found->copy : nullptr;
    }

    struct Pair {
        const Object* source;
        Object* copy;
    };
    std::vector<Pair> copies;
    FieldTape tape;
    ManyCopies* kept = nullptr;
};

Node& Instantiate(const Node& source, Node* parent) { return TreeCopier::Place(TreeCopier().Copy(source), parent); }

Node& Instantiate(const Node& source, Vector3 position, Quaternion rotation, Node* parent) {
    Node& copy = TreeCopier().Copy(source);
    return TreeCopier::Place(copy, parent, [&] {
        copy.SetRotation(rotation);
        copy.SetPosition(position);
    });
}

}  // namespace Engine
