#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace dezaz {

// Equal cells, filled line by line. `justify` places each line, so a short last one can be centred.
class Grid final : public LayoutGroup {
public:
    // A width of 0 divides the grid's among the columns; a height of 0 is that of the tallest child.
    void SetCellSize(Vec2 size) { Change(cellSize_, size); }
    void SetSpacing(Vec2 spacing) { Change(spacing_, spacing); }
    // 0 means as many as fit.
    void SetColumns(int columns) { Change(columns_, columns); }
    int ColumnCount() const;

    void Arrange(int axis) override;

private:
    REFLECTED(Grid)

    SizeWish Measure(int axis) override;
    float WishedCellLength(int axis);
    float SpanOf(int cells, float cellLength, int axis) const;

    Vec2 cellSize_;
    Vec2 spacing_;
    int columns_ = 0;
};

}  // namespace dezaz
