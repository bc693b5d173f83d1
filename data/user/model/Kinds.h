#pragma once

#include <memory>
#include <vector>

#include "engine/reflect/TypeInfo.h"

// Attributes and assets are picked by kind: an interface or a class that the object is an instance of.
namespace dezaz::data {

using Kinds = std::vector<const TypeInfo*>;

template <class... Kind>
Kinds KindsOf() {
    return {&TypeOf<Kind>()...};
}

// In the order of the list, not of the kinds.
template <class T>
std::vector<std::shared_ptr<T>> AllOfKinds(const std::vector<std::shared_ptr<T>>& list, const Kinds& kinds) {
    std::vector<std::shared_ptr<T>> found;
    for (const auto& item : list) {
        for (const TypeInfo* kind : kinds) {
            if (!item || !TypeOf(*item).IsA(*kind)) continue;
            found.push_back(item);
            break;
        }
    }
    return found;
}

template <class Kind, class T>
std::shared_ptr<const Kind> FirstOfKind(const std::vector<std::shared_ptr<T>>& list) {
    for (const auto& item : list) {
        if (auto found = std::dynamic_pointer_cast<const Kind>(item)) return found;
    }
    return nullptr;
}

template <class T>
std::shared_ptr<T> FirstOfExactClass(const std::vector<std::shared_ptr<T>>& list, const TypeInfo& exactClass) {
    for (const auto& item : list) {
        if (item && TypeOf(*item) == exactClass) return item;
    }
    return nullptr;
}

}  // namespace dezaz::data
