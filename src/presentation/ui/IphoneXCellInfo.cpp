#include "presentation/ui/IphoneXCellInfo.h"

namespace Trazzle {

static const Engine::ComponentClass<IphoneXCellInfo> iphoneXCellInfo("IphoneXCellInfo");

void IphoneXCellInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(isMonobrowSize, additionalHeight, additionalWidth); }

Engine::LayoutElement& IphoneXCellInfo::LayoutElement() {
    if (!layoutElement) layoutElement = Get<Engine::LayoutElement>();
    return *layoutElement;
}

void IphoneXCellInfo::RecalculateValues() {
    Engine::LayoutElement& element = LayoutElement();
    if (!initialHeight) initialHeight = element.PreferredHeight();
    if (!initialWidth) initialWidth = element.PreferredWidth();
    element.SetPreferredHeight(*initialHeight + additionalHeight);
    element.SetPreferredWidth(*initialWidth + additionalWidth);
}

}  // namespace Trazzle
