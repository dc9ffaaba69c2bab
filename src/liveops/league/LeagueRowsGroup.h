#pragma once

#include "engine/ui/LayoutGroup.h"

namespace Trazzle {

// A column of rows of one height, with a line in it: whoever stands above it goes up.
class LeagueRowsGroup final : public Engine::LayoutGroup {
public:
    // So many rows stand above the line; without any there is no line.
    void SetRowsAboveLine(int value);
    int RowsAboveLine() const { return rowsAboveLine; }

    void Measure(Engine::Axis axis) override;
    void Arrange(Engine::Axis axis) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // How far the line pushes down what lies so many rows below the top.
    float PushAt(float rows) const;

    Engine::Ref<Engine::RectTransform> line;  // takes no part in the layout
    float rowHeight = 100;
    float lineHeight = 0;
    int rowsAboveLine = 0;
};

}  // namespace Trazzle
