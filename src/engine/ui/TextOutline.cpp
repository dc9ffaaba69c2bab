#include "engine/ui/TextOutline.h"

namespace Engine {

static const ComponentClass<TextOutline> textOutline("TextOutline");

void TextOutline::Fields(FieldVisitor& visit) {
    visit("color", color);
    visit("distance", distance);
}

}  // namespace Engine
