#include "engine/ui/TextOutline.h"

namespace Engine {

static const ComponentClass<TextOutline> textOutline("TextOutline");

void TextOutline::Fields(FieldVisitor& visit) { FIELDS(color, distance); }

}  // namespace Engine
