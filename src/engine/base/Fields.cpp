/*
 * Gives visitors default handling of the widest unsigned numbers and of colours, built on their
 * simpler visits.
 */
#include "engine/base/Fields.h"

namespace Engine {

void FieldVisitor::Unsigned(uint64_t& value) {
    // The largest uint64_t travels as -1 and returns unchanged.
    int64_t bits = static_cast<int64_t>(value);
    Value(bits);
    value = static_cast<uint64_t>(bits);
}

void FieldVisitor::Value(Color& value) {
    if (!BeginRecord({})) return;
    (*this)("r", value.r);
    (*this)("g", value.g);
    (*this)("b", value.b);
    (*this)("a", value.a);
    EndRecord();
}

}  // namespace Engine
