/*
 * Loads a template file as a tree of nodes with components. A first pass walks the JSON, makes the
 * nodes and components and queues the components' fields; once the tree is known to Assets, a
 * second pass reads what is queued. A used template is built anew from its JSON into the node that
 * uses it. Later descriptions are laid over earlier ones: first the template, then the node's own,
 * then its overrides. The queue points into the parsed sources, so one builder must live through
 * both passes.
 */
#include <map>

#include "engine/base/Log.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"
#include "engine/storage/ContentTree.h"

namespace Engine {

namespace {

// Builds the tree of a template file, with the templates that it uses.
// All nodes and components are made first, then their fields are read, since any may refer to any.
class TemplateBuilder {
public:
    // Nothing when the file is unreadable.
    std::unique_ptr<Node> BuildTree(const std::string& path) {
        const Json* source = Source(path);
        if (!source) return nullptr;
        std::unique_ptr<Node> root = Node::CreatePrototype(LastPart(path));
        open.push_back(path);
        Build(*source, *root, {path, root.get()});
        return root;
    }

    void ReadFields() {
        // The order of the queue matters: a component's own fields come before the overrides for
        // it, so a speed of 3 in the template and 5 in the override ends as 5.
        for (const Work& work : works) {
            ContentTree reader(*work.fields, work.scope.file, work.place, work.scope.root);
            // The class name was read when the component was made; without this it would count as
            // unused here.
            reader.Allow({"type"});
            // Starts from the present state, so an override without "enabled" keeps what the
            // template set.
            bool isEnabled = work.component->IsEnabled();
            reader("enabled", isEnabled);
            work.component->SetEnabled(isEnabled);
            Guarded(work.scope.file + ": " + work.place, [&] { work.component->Fields(reader); });
            reader.CheckUnused();
        }
    }

private:
    // The file that something is written in, and the node that its "@" stands for.
    struct Scope {
        std::string file;
        Node* root;
    };
    struct Work {
        Component* component;
        const Json* fields;
        Scope scope;
        std::string place;
    };

    const Json* Source(const std::string& path) {
        // Failures are kept too: a path that gave nothing the first time is not read again.
        const auto [place, isNew] = sources.try_emplace(path);
        const Assets::Entry* entry = Assets::FindEntry(path);
        if (isNew && entry && entry->kind == "template")
            place->second = ParseContent(path, Assets::ReadFile(entry->file));
        return place->second && place->second->is_object() ? &*place->second : nullptr;
    }

    // Without a slash rfind gives npos, and npos + 1 is 0, so the whole path is the name.
    static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }
    static std::string PlaceOf(const Node& node, const Scope& scope) {
        if (&node == scope.root) return {};
        const std::string above = node.Parent() ? PlaceOf(*node.Parent(), scope) : std::string();
        return above + (above.empty() ? "" : "/") + node.Name();
    }
    // A SpriteRenderer on the node Head under Body is at "Body/Head/SpriteRenderer", one on the
    // root of the scope at "SpriteRenderer".
    static std::string PlaceOf(const Component& component, const Scope& scope) {
        const std::string above = PlaceOf(component.Owner(), scope);
        return above + (above.empty() ? "" : "/") + Classes<Component>::NameOf(component);
    }

    // A node that uses a template has several descriptions: its own and, below that, those of the templates' roots.
    void Build(const Json& description, Node& node, const Scope& scope) {
        if (const auto used = description.find("template"); used != description.end()) {
            BuildUsed(*used, node, scope);
        }
        ReadNode(description, node, scope);
        for (const Json& component : List(description, "components", node, scope)) AddComponent(component, node, scope);
        for (const Json& child : List(description, "children", node, scope)) {
            const auto name = child.is_object() ? child.find("name") : child.end();
            const bool isNamed = name != child.end() && name->is_string();
            Node& made = Node::Create(isNamed ? name->get<std::string>() : "", &node);
            // Taken over before the child is built, so that it stays on this layer unless its
            // description names another.
            made.SetLayer(node.Layer());
            Build(child, made, scope);
        }
        // Last, since an address may lead to children made just above or by the template.
        if (const auto overrides = description.find("overrides"); overrides != description.end()) {
            for (const auto& [address, fields] : overrides->items()) AddOverride(address, fields, node, scope);
        }
    }

    void BuildUsed(const Json& used, Node& node, const Scope& scope) {
        const std::string path = used.is_string() ? used.get<std::string>() : std::string();
        const Json* source = Source(path);
        const bool isCircle = std::find(open.begin(), open.end(), path) != open.end();
        if (!source || isCircle) {
            Report(node, scope, source ? "the template contains itself: " + path : "there is no template " + path);
            return;
        }
        // Open only while it is built: a template may be used twice side by side, but not inside
        // itself.
        open.push_back(path);
        if (node.Name().empty()) node.SetName(LastPart(path));
        // Within the template "@" stands for this node, not for the root of the outer file.
        Build(*source, node, {path, &node});
        open.pop_back();
    }

    void ReadNode(const Json& description, Node& node, const Scope& scope) {
        ContentTree reader(description, scope.file, PlaceOf(node, scope));
        reader.Allow({"template", "components", "children", "overrides"});
        // The values start from what the node has now, so a key left out keeps what the template
        // gave.
        std::string name = node.Name();
        bool isActive = node.IsActiveSelf();
        std::string layer = Layers::NameOf(node.Layer());
        Vector3 position = node.LocalPosition();
        Vector3 rotation = node.LocalEuler();
        Vector3 scale = node.LocalScale();
        reader("name", name);
        reader("active", isActive);
        reader("layer", layer);
        reader("position", position);
        // One number turns about z, or scales evenly.
        if (IsNumber(description, "rotation")) {
            // Only z changes: 90 over {10, 0, 0} gives {10, 0, 90}.
            reader("rotation", rotation.z);
        } else {
            reader("rotation", rotation);
        }
        if (IsNumber(description, "scale")) {
            reader("scale", scale.x);
            scale = {scale.x, scale.x, scale.x};
        } else {
            reader("scale", scale);
        }
        reader.CheckUnused();

        node.SetName(name);
        node.SetActive(isActive);
        if (layer != Layers::NameOf(node.Layer())) ChangeLayer(node, node.Layer(), Layers::Find(layer));
        node.SetLocalPosition(position);
        if (rotation != node.LocalEuler()) node.SetLocalEuler(rotation);
        node.SetLocalScale(scale);
    }

    static bool IsNumber(const Json& description, const char* name) {
        const auto value = description.find(name);
        return value != description.end() && value->is_number();
    }

    // Nodes share the layer of their parent until they name their own.
    static void ChangeLayer(Node& node, int from, int to) {
        // A node with a layer of its own ends the walk, and what hangs below it stays as it is:
        // with layers 0, 0, 3 down a branch, changing the first from 0 to 5 gives 5, 5, 3.
        if (node.Layer() != from) return;
        node.SetLayer(to);
        for (Node* child : node.Children()) ChangeLayer(*child, from, to);
    }

    const Json& List(const Json& description, const char* name, const Node& node, const Scope& scope) {
        // Static, because it is returned by reference and the loops in Build run over it.
        static const Json none = Json::array();
        const auto list = description.find(name);
        if (list == description.end()) return none;
        if (list->is_array()) return *list;
        Report(node, scope, std::string("expected a list: ") + name);
        return none;
    }

    void AddComponent(const Json& fields, Node& node, const Scope& scope) {
        ContentTree reader(fields, scope.file, PlaceOf(node, scope));
        std::string name;
        reader.ClassName(name);
        std::unique_ptr<Component> made = Classes<Component>::Make(name);
        if (!made) return reader.Problem("there is no component \"" + name + "\"");
        Component& component = node.Add(std::move(made));
        // The scope is copied, as that of a used template ends with BuildUsed, before the fields
        // are read.
        works.push_back({&component, &fields, scope, PlaceOf(component, scope)});
    }

    // "Body/Head:SpriteRenderer" sets fields of a component; "Body/Head" describes the node further.
    void AddOverride(const std::string& address, const Json& fields, Node& node, const Scope& scope) {
        Object* part = FindPart(node, address);
        if (!part) return Report(node, scope, "there is nothing to override at \"" + address + "\"");
        // A node is described further at once; a component's fields wait for the second pass like
        // the others.
        if (auto* target = dynamic_cast<Node*>(part)) return Build(fields, *target, scope);
        auto& component = static_cast<Component&>(*part);
        works.push_back({&component, &fields, scope, PlaceOf(component, scope)});
    }

    static void Report(const Node& node, const Scope& scope, const std::string& problem) {
        ContentReader::Report(scope.file, PlaceOf(node, scope), problem);
    }

    // Entries of a map stay in place as others are added, which the pointers held by Build and the
    // queued work rely on.
    std::map<std::string, std::optional<Json>> sources;
    std::vector<std::string> open;  // the templates around the one in work
    std::vector<Work> works;
};

std::unique_ptr<Asset> LoadTemplate(const Assets::Entry& entry) {
    TemplateBuilder builder;
    std::unique_ptr<Node> root = builder.BuildTree(entry.path);
    if (!root) return nullptr;
    // Known before its fields are read, since what they refer to may refer back.
    Assets::Add(entry.path, std::make_unique<Template>(std::move(root)));
    // The move above passed on ownership only; the nodes keep their addresses, so the queued
    // pointers still hold.
    builder.ReadFields();
    return nullptr;
}

// Exists for its initializer, which registers the loader at program start.
[[maybe_unused]] const bool isKnown = (Assets::AddLoader("template", LoadTemplate), true);

}  // namespace

}  // namespace Engine
