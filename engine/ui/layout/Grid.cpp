/*
 * Measures and places equal cells. The column count comes from the setting or from the width the
 * grid has now, and the number of lines follows from it, so the width must be settled before the
 * height is measured or arranged.
 */
#include "engine/ui/layout/Grid.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz {

REFLECT(Grid, Base(LayoutGroup), cellSize_, spacing_, columns_)

int Grid::ColumnCount() const {
    if (columns_ > 0) return columns_;
    if (cellSize_.x <= 0) return 1;
    // n cells need n - 1 gaps, so one spacing is added to the room: (110 + 10) / (50 + 10) gives
    // 2. The allowance keeps a hair of float error from costing a column. The result is at least
    // 1, as callers divide by it.
    constexpr float roundingAllowance = 0.01f;
    return std::max(1,
                    static_cast<int>((InnerLength(0) + spacing_.x + roundingAllowance) / (cellSize_.x + spacing_.x)));
}

SizeWish Grid::Measure(int axis) {
    const int count = static_cast<int>(Members().size());
    const int lines = (count + ColumnCount() - 1) / ColumnCount();
    const int cells = axis == 1 ? lines : columns_ > 0 ? columns_ : count;
    const float length = SpanOf(cells, WishedCellLength(axis), axis) + padding_.Total(axis);
    // A width can shrink when columns can drop out or get narrower; a height cannot.
    const bool isRigid = axis == 1 || (columns_ > 0 && cellSize_.x > 0);
    return {isRigid ? length : 0, length};
}

void Grid::Arrange(int axis) {
    const int columns = ColumnCount();
    const bool dividesWidth = axis == 0 && cellSize_.x <= 0;
    // The gaps are taken off first: two columns in 110 with spacing 10 get (110 - 10) / 2 = 50
    // each.
    const float length = dividesWidth ? (InnerLength(0) - SpanOf(columns, 0, 0)) / columns : WishedCellLength(axis);
    const std::vector<SceneObject*>& members = Members();
    const int count = static_cast<int>(members.size());
    for (int index = 0; index < count; ++index) {
        const int line = index / columns;
        float offset = (axis == 0 ? index % columns : line) * (length + spacing_[axis]);
        // Each line is justified by its own cell count: one cell of 50 left over in 110 has 60 to
        // spare, so centring moves it by 30.
        if (axis == 0)
            offset += Offset(justify_, InnerLength(0) - SpanOf(std::min(columns, count - line * columns), length, 0));
        Place(*members[index], axis, offset, length);
    }
}

float Grid::WishedCellLength(int axis) {
    if (cellSize_[axis] > 0) return cellSize_[axis];
    float longest = 0;
    for (SceneObject* child : Members()) longest = std::max(longest, Layout::WishOf(*child, axis).preferred);
    return longest;
}

float Grid::SpanOf(int cells, float cellLength, int axis) const {
    return cells > 0 ? cells * cellLength + (cells - 1) * spacing_[axis] : 0;
}

}  // namespace dezaz
