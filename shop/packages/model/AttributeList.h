#pragma once

#include <memory>
#include <typeinfo>
#include <vector>

namespace dezaz::shop::packages {

// Small records that are found by their type. Nothing is mandatory, and of two with one type the first counts.
// A copy of the list shares its records, so a change of one is seen by all who hold it.
class AttributeList {
public:
    template <class T>
    void Add(T attribute) {
        attributes_.push_back({&typeid(T), std::make_shared<T>(std::move(attribute))});
    }

    template <class T>
    T* GetAttribute() const {
        for (const Entry& entry : attributes_) {
            if (*entry.type == typeid(T)) return static_cast<T*>(entry.record.get());
        }
        return nullptr;
    }

    template <class T>
    bool HasAttribute() const {
        return GetAttribute<T>() != nullptr;
    }

private:
    struct Entry {
        const std::type_info* type;
        std::shared_ptr<void> record;
    };

    std::vector<Entry> attributes_;
};

}  // namespace dezaz::shop::packages
