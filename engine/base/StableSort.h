#pragma once

#include <functional>
#include <map>
#include <vector>

namespace dezaz {

// Items with equal keys keep their order. The standard library's own stable sort trips a deprecation warning inside
// that library.
template <class T, class Compare, class KeyOf>
void StableSort(std::vector<T>& items, Compare, KeyOf keyOf) {
    std::multimap<std::remove_cvref_t<std::invoke_result_t<KeyOf, const T&>>, T*, Compare> order;
    std::vector<T> unsorted = std::move(items);
    for (T& item : unsorted) order.emplace(std::invoke(keyOf, item), &item);
    items.clear();
    for (const auto& [key, item] : order) items.push_back(std::move(*item));
}

}  // namespace dezaz
