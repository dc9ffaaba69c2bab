#include "engine/base/Fields.h"

namespace Engine {

void FieldVisitor::Value(Color& value) {
    if (!BeginRecord({})) return;
    (*this)("r", value.r);
    (*this)("g", value.g);
    (*this)("b", value.b);
    (*this)("a", value.a);
    EndRecord();
}

}  // namespace Engine
