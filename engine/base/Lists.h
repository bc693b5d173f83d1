#pragma once

#include <vector>

namespace dezaz {

// -1 when the list does not hold the value.
template <class T, class Value>
int IndexOf(const std::vector<T>& list, const Value& value) {
    for (int index = 0; index < static_cast<int>(list.size()); ++index) {
        if (list[index] == value) return index;
    }
    return -1;
}

template <class T, class Value>
bool Contains(const std::vector<T>& list, const Value& value) {
    return IndexOf(list, value) >= 0;
}

template <class T, class Value>
bool RemoveFirst(std::vector<T>& list, const Value& value) {
    const int index = IndexOf(list, value);
    if (index >= 0) list.erase(list.begin() + index);
    return index >= 0;
}

// The first element that passes the test, or null.
template <class List, class Test>
auto FindIf(List& list, Test test) -> decltype(&*list.begin()) {
    for (auto& element : list) {
        if (test(element)) return &element;
    }
    return nullptr;
}

}  // namespace dezaz
