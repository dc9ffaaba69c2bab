#include "engine/storage/JsonReader.h"

#include "engine/storage/JsonTree.h"

namespace Engine {

bool JsonReader::ReadFields(std::string_view json, const std::function<void(FieldVisitor&)>& read) {
    const Json tree = Json::parse(json, nullptr, false);
    if (tree.is_discarded()) return false;
    TreeReader reader(tree);
    read(reader);
    return !reader.IsRefused();
}

}  // namespace Engine
