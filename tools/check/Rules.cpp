/*
 * Collects broken rules and finds the template that stands behind the index of a level's record.
 */
#include "Rules.h"

#include "engine/scene/Template.h"

namespace Trazzle {

using Engine::Assets;

void Require(bool isRight, Problems& problems, const std::string& rule) {
    if (!isRight) problems.push_back(rule);
}

const LevelObject* FindKind(int index) {
    // Built at the first call and then kept, so the content must be ready by that time. When two
    // templates share a number, emplace keeps the first.
    static const auto kinds = [] {
        std::map<int, const LevelObject*> found;
        for (const char* folder : {"objects", "targets"}) {
            for (const Assets::Entry& entry : Assets::List(folder, "template")) {
                const auto* source = Assets::Load<Engine::Template>(entry.path);
                const auto* kind = source ? source->Root().Get<LevelObject>() : nullptr;
                if (kind && kind->Index() >= 0) found.emplace(kind->Index(), kind);
            }
        }
        return found;
    }();
    const auto found = kinds.find(index);
    return found == kinds.end() ? nullptr : found->second;
}

}  // namespace Trazzle
