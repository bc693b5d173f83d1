#pragma once

#include "engine/base/Lists.h"
#include "engine/reflect/ContainerCodecs.h"

namespace dezaz::classic {

// A small map that keeps the order in which it was filled, also on the wire. That order decides who is named first
// and how ties are listed.
template <class Value>
class SeatMap {
public:
    using key_type = int;
    using mapped_type = Value;
    using Entry = std::pair<int, Value>;

    SeatMap() = default;
    SeatMap(std::initializer_list<Entry> entries) : entries_(entries) {}

    const Value* Find(int key) const {
        const Entry* entry = FindIf(entries_, [key](const Entry& other) { return other.first == key; });
        return entry ? &entry->second : nullptr;
    }
    Value& operator[](int key) {
        if (const Value* value = Find(key)) return const_cast<Value&>(*value);
        return entries_.emplace_back(key, Value{}).second;
    }

    auto begin() { return entries_.begin(); }
    auto end() { return entries_.end(); }
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }
    bool empty() const { return entries_.empty(); }
    void clear() { entries_.clear(); }
    void Erase(int key) {
        std::erase_if(entries_, [key](const Entry& entry) { return entry.first == key; });
    }
    bool operator==(const SeatMap&) const = default;

private:
    std::vector<Entry> entries_;
};

}  // namespace dezaz::classic

template <class Value>
struct dezaz::CodecFor<dezaz::classic::SeatMap<Value>> : MapCodecOf<classic::SeatMap<Value>> {};
