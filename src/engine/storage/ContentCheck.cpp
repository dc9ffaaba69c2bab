/*
 * Puts the registered checks to an asset and, when it is a template, to every component in its
 * tree, and reports each problem with its place.
 */
#include "engine/storage/ContentCheck.h"

#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"

namespace Engine {

std::vector<ContentCheck::Check>& ContentCheck::All() {
    // Made on first use, since checks register while static objects are constructed, in no fixed
    // order between files.
    static std::vector<Check> checks;
    return checks;
}

void ContentCheck::Run(Asset& asset) {
    const auto ask = [&](Object& object, const std::string& place) {
        Problems problems;
        for (const Check& check : All()) check(object, problems);
        for (const std::string& problem : problems) ContentReader::Report(asset.Path(), place, problem);
    };
    const std::function<void(Node&, const std::string&)> askBelow = [&](Node& node, const std::string& place) {
        // The root adds no name, so a SpriteRenderer on Head below Body is reported at
        // "Body/Head/SpriteRenderer".
        const std::string before = place.empty() ? "" : place + "/";
        for (const auto& component : node.Components())
            ask(*component, before + Classes<Component>::NameOf(*component));
        for (Node* child : node.Children()) askBelow(*child, before + child->Name());
    };
    ask(asset, {});
    if (auto* tree = dynamic_cast<Template*>(&asset)) askBelow(tree->Root(), {});
}

}  // namespace Engine
