/*
 * Offers coloured text markup, an in-place sort by a selected key and a float product. QuickSort
 * gives Sort the inclusive bounds of the list; Sort recurses on both sides of the position where
 * Partition has put the pivot, which is final by then.
 */
#pragma once

#include <utility>
#include <vector>

#include "engine/base/Format.h"
#include "engine/reflect/Enum.h"

namespace dezaz::server {

enum class ConsoleColor {
    Black,
    DarkBlue,
    DarkGreen,
    DarkCyan,
    DarkRed,
    DarkMagenta,
    DarkYellow,
    Gray,
    DarkGray,
    Blue,
    Green,
    Cyan,
    Red,
    Magenta,
    Yellow,
    White
};
REFLECT_ENUM(ConsoleColor, Black, DarkBlue, DarkGreen, DarkCyan, DarkRed, DarkMagenta, DarkYellow, Gray, DarkGray, Blue,
             Green, Cyan, Red, Magenta, Yellow, White)

class Utilities {
public:
    static std::string Colorize(std::string_view text, ConsoleColor color) {
        // The enumerator's own name goes into the tag, so renaming a colour changes the output.
        return Format("<color={0}>{1}</color>", EnumName(color), text);
    }

    // Not stable, but unlike the standard library's sort it leaves equal keys in the same order on every platform.
    template <class T>
    static void QuickSort(std::vector<T>& list, const auto& selector, bool ascending = true) {
        // An empty list gives a right bound of -1, which Sort turns away at once.
        Sort(list, selector, 0, static_cast<int>(list.size()) - 1, ascending);
    }

private:
    static void Sort(auto& list, const auto& selector, int left, int right, bool ascending) {
        if (left >= right) return;
        const int pivot = Partition(list, selector, left, right, ascending);
        Sort(list, selector, left, pivot - 1, ascending);
        Sort(list, selector, pivot + 1, right, ascending);
    }

    static int Partition(auto& list, const auto& selector, int left, int right, bool ascending) {
        const auto pivotKey = selector(list[right]);
        int boundary = left;
        // Before each step, the items from left up to boundary belong before the pivot, and those
        // from boundary up to index do not. Ascending keys 3, 1, 2 have pivot 2: 1 swaps with 3,
        // then the pivot swaps into the middle, giving 1, 2, 3 and the position 1.
        for (int index = left; index < right; ++index) {
            const auto key = selector(list[index]);
            // Descending order swaps the operands, so keys need only a less-than operator, and
            // equal keys stay on the pivot's right either way.
            if (ascending ? key < pivotKey : pivotKey < key) std::swap(list[boundary++], list[index]);
        }
        std::swap(list[boundary], list[right]);
        return boundary;
    }
};

namespace FloatExtensionMethod {
constexpr float MultiplyFloat(float a, float b) {
    return a * b;
}
}  // namespace FloatExtensionMethod

}  // namespace dezaz::server
