#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

namespace dezaz::match {

// What the presenters of a match know about it: at most one record of each class of GameStateAttributes.h.
class GameModel {
public:
    // Null while there is none.
    template <class T>
    T* GetGameStateAttribute() const {
        const auto found = attributes_.find(typeid(T));
        return found == attributes_.end() ? nullptr : static_cast<T*>(found->second.get());
    }
    // One that is there already stays. Returns the stored one.
    template <class T>
    T& AddGameStateAttribute(T attribute) {
        std::shared_ptr<void>& stored = attributes_[typeid(T)];
        if (!stored) stored = std::make_shared<T>(std::move(attribute));
        return *static_cast<T*>(stored.get());
    }
    template <class T>
    void RemoveGameStateAttribute() {
        attributes_.erase(typeid(T));
    }

    // Adds it, or overwrites the stored one.
    template <class T>
    T& Set(T attribute) {
        return Edit<T>() = std::move(attribute);
    }
    // The stored one, added with its default values if need be.
    template <class T>
    T& Edit() {
        return AddGameStateAttribute(T{});
    }
    // The stored one, or else the default values:  model.Read<MyLogicalIdAttribute>().LogicalId
    template <class T>
    const T& Read() const {
        static const T absent{};
        const T* stored = GetGameStateAttribute<T>();
        return stored ? *stored : absent;
    }

private:
    std::unordered_map<std::type_index, std::shared_ptr<void>> attributes_;
};

}  // namespace dezaz::match
