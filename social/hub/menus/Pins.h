#pragma once

#include <algorithm>
#include <vector>

#include "data/store/ListDataField.h"

namespace dezaz::social {

// Pins or unpins the row. Pins of rows that are gone give up their places; past five, the player is told.
void TogglePin(data::ListDataField<int>& pins, int id, const std::vector<int>& idsWithRows);

// The pinned rows come first, the last of them at the very top.
template <class Row, class IsPinned>
void MovePinnedFirst(std::vector<Row>& rows, IsPinned isPinned) {
    for (auto row = rows.begin(); row != rows.end(); ++row) {
        if (isPinned(*row)) std::rotate(rows.begin(), row, row + 1);
    }
}

}  // namespace dezaz::social
