#include "liveops/league/LeagueRowsGroup.h"

namespace Trazzle {

using Engine::Axis;

static const Engine::ComponentClass<LeagueRowsGroup> component("LeagueRowsGroup");

void LeagueRowsGroup::Fields(Engine::FieldVisitor& visit) {
    LayoutGroup::Fields(visit);
    FIELDS(line, rowHeight, lineHeight);
}

void LeagueRowsGroup::SetRowsAboveLine(int value) {
    Set(rowsAboveLine, value);
    line->Owner().SetActive(value > 0);
    line->SetAnchoredPosition({0, -Edges().top - static_cast<float>(value) * rowHeight - lineHeight * 0.5f});
}

float LeagueRowsGroup::PushAt(float rows) const {
    return rowsAboveLine > 0 ? lineHeight * Engine::Clamp01(rows - static_cast<float>(rowsAboveLine) + 1) : 0;
}

void LeagueRowsGroup::Measure(Axis axis) {
    if (axis == Axis::X) Gather();
    float size = PaddingAlong(axis);
    if (axis == Axis::Y) {
        for (const Engine::RectTransform* row : Members()) size += row->Height();
        size += PushAt(static_cast<float>(Members().size()));
    }
    SetSizeAlong(axis, {size, size, 0});
}

void LeagueRowsGroup::Arrange(Axis axis) {
    float place = 0;
    for (Engine::RectTransform* row : Members()) {
        if (axis == Axis::X) {
            PlaceAlong(*row, axis, (Box().Width() - row->Width()) * 0.5f);
            continue;
        }
        PlaceAlong(*row, axis, Edges().top + place + PushAt(place / rowHeight));
        place += row->Height();
    }
}

}  // namespace Trazzle
