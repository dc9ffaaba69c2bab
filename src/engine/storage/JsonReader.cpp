/*
 * Parses the text into a tree and lets the given function walk it with a reader that either drops
 * a misfit or throws on it.
 */
#include "engine/storage/JsonReader.h"

#include "engine/storage/JsonTree.h"

namespace Engine {

namespace {

class StrictReader final : public TreeReader {
public:
    using TreeReader::TreeReader;
    void Problem(const std::string& text) override {
        // A null is let through without a throw.
        if (!Current().is_null()) throw std::invalid_argument(std::string(frames.back().name) + ": " + text);
    }
};

}  // namespace

bool JsonReader::ReadFields(std::string_view json, const std::function<void(FieldVisitor&)>& read, bool isStrict) {
    if (json.empty()) return false;
    // With exceptions turned off, a broken text gives a discarded value.
    const Json tree = Json::parse(json, nullptr, false);
    if (tree.is_discarded()) return false;
    if (isStrict) {
        StrictReader reader(tree);
        read(reader);
        return true;
    }
    TreeReader reader(tree);
    read(reader);
    return !reader.IsRefused();
}

}  // namespace Engine
