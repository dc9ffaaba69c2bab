/*
 * Writes the compact text first; the indented form is that text parsed again and dumped, which
 * keeps the members' order.
 */
#include "engine/storage/JsonWriter.h"

#include "engine/storage/JsonTree.h"
#include "engine/storage/TextWriter.h"

namespace Engine {

std::string JsonWriter::WriteFields(const std::function<void(FieldVisitor&)>& write, bool isIndented) {
    TextWriter writer({.isRecordText = false});
    write(writer);
    std::string text = writer.Take();
    return isIndented ? Json::parse(text).dump(2) : text;
}

}  // namespace Engine
