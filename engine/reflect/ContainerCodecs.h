/*
 * Chooses a codec for the standard containers at compile time and splits each family in two: a
 * base class that does the reading, writing and copying through untyped pointers, and a small
 * template that supplies typed access to the container. The specializations of CodecFor are what
 * codecOf finds for a container, and since they ask codecOf for their items in turn, nested
 * containers such as a map of lists work without further code. Sets and std::vector<bool> take
 * separate paths because their items cannot be handed out by address for writing.
 */
#pragma once

#include <map>
#include <set>
#include <tuple>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/reflect/ValueCodecs.h"

namespace dezaz {

// An authored file may also give a list as one text with commas.
class ListCodec : public Codec {
public:
    bool Read(void* list, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* list) const override;
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override;
    // Lets code that holds a plain Codec reach the item methods below.
    const ListCodec* AsList() const override { return this; }

    virtual const Codec& ItemCodec() const = 0;
    virtual std::size_t Size(const void* list) const = 0;
    virtual const void* At(const void* list, std::size_t index) const = 0;
    // Empties the list; the capacity is only a hint for the items about to be appended, and the
    // size stays zero.
    virtual void Clear(void* list, std::size_t capacity) const = 0;
    // Adds a default item and returns its address. A later Append may move the items, so the
    // address must be used before the next call.
    virtual void* Append(void* list) const = 0;
};

template <class T>
struct CodecFor<std::vector<T>> : ListCodec {
    using List = std::vector<T>;

    const Codec& ItemCodec() const override { return codecOf<T>; }
    std::size_t Size(const void* list) const override { return static_cast<const List*>(list)->size(); }
    const void* At(const void* list, std::size_t index) const override {
        return &(*static_cast<const List*>(list))[index];
    }
    // The item type needs a default constructor, since the item is created first and filled
    // afterwards.
    void* Append(void* list) const override { return &static_cast<List*>(list)->emplace_back(); }
    void Clear(void* list, std::size_t capacity) const override {
        static_cast<List*>(list)->clear();
        static_cast<List*>(list)->reserve(capacity);
    }
};

// For containers whose items cannot be filled in place: they pass through a vector.
template <class Container, class Item>
struct ThroughVectorCodec : ValueCodec<Container> {
    // The container is replaced only after all items were read, so a failure leaves its old
    // content. Going through the vector's codec also brings the comma text and the index in
    // errors. For a set, duplicates collapse here: [2, 1, 2] becomes {1, 2}.
    bool Read(void* value, const JsonNode& json, Reading& reading) const override {
        std::vector<Item> items;
        if (!codecOf<std::vector<Item>>.Read(&items, json, reading)) return false;
        *static_cast<Container*>(value) = Container(items.begin(), items.end());
        return true;
    }
    JsonNode Write(const void* value) const override {
        JsonNode json = JsonNode::Array();
        for (const Item item : *static_cast<const Container*>(value)) json.Add(codecOf<Item>.Write(&item));
        return json;
    }
};

// The items of a set are const because their order depends on their value, so they cannot be
// filled after insertion.
template <class T>
struct CodecFor<std::set<T>> : ThroughVectorCodec<std::set<T>, T> {};

// This full specialization is preferred to the one for std::vector<T>, whose At and Append could
// not return the address of a packed bit.
template <>
struct CodecFor<std::vector<bool>> : ValueCodec<std::vector<bool>> {
    bool Read(void* value, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* value) const override;
};

template <class T>
struct CodecFor<std::optional<T>> : Codec {
    using Optional = std::optional<T>;

    // Makes ReadUnlessNull pass a null on to Read, which empties the optional; otherwise the old
    // value would stay.
    bool IsNullable() const override { return true; }
    bool Read(void* value, const JsonNode& json, Reading& reading) const override {
        Optional& optional = *static_cast<Optional*>(value);
        optional.reset();
        // The value is created before it is read, so after a failure the optional holds a partly
        // read value rather than nothing.
        return json.IsNull() || codecOf<T>.Read(&optional.emplace(), json, reading);
    }
    JsonNode Write(const void* value) const override {
        const Optional& optional = *static_cast<const Optional*>(value);
        return optional ? codecOf<T>.Write(&*optional) : JsonNode();
    }
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override {
        const Optional& original = *static_cast<const Optional*>(from);
        // The target is emptied first, so to and from must not be the same optional.
        static_cast<Optional*>(to)->reset();
        if (original) codecOf<T>.Copy(&static_cast<Optional*>(to)->emplace(), &*original, counterparts);
    }
};

// An authored file may also give a map as a list of items with a "key", and a "value" or the value's members.
class MapCodec : public Codec {
public:
    bool Read(void* map, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* map) const override;
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override;

protected:
    // Points into the map itself, so an entry is valid only while the map keeps that element.
    struct Entry {
        const void* key;
        const void* value;
    };

    static std::string KeyText(const JsonNode& key, EnumTable names);

    virtual const Codec& MappedCodec() const = 0;
    virtual std::vector<Entry> Entries(const void* map) const = 0;
    virtual std::string WriteKey(const void* key) const = 0;
    virtual void Clear(void* map) const = 0;
    // Returns the address of the value under the key, adding a default value if the key is new.
    virtual void* Insert(void* map, const void* key) const = 0;
    // Null when the key cannot be read.
    virtual void* Insert(void* map, const JsonNode& key, Reading& reading) const = 0;

private:
    bool ReadEntry(void* map, const JsonNode& key, const JsonNode& value, Reading& reading) const;
};

template <class Map, class Key = Map::key_type>
struct MapCodecOf : MapCodec {
    const Codec& MappedCodec() const override { return codecOf<typename Map::mapped_type>; }
    void Clear(void* map) const override { static_cast<Map*>(map)->clear(); }
    void* Insert(void* map, const void* key) const override {
        // operator[] keeps the value of a key that is already present, which is why MapCodec
        // clears the map before it reads or copies.
        return &(*static_cast<Map*>(map))[*static_cast<const Key*>(key)];
    }
    void* Insert(void* map, const JsonNode& json, Reading& reading) const override {
        // The key is read into a local first, so a key that cannot be read adds nothing to the
        // map.
        Key key{};
        return codecOf<Key>.Read(&key, json, reading) ? Insert(map, &key) : nullptr;
    }
    std::vector<Entry> Entries(const void* map) const override {
        std::vector<Entry> entries;
        for (const auto& [key, value] : *static_cast<const Map*>(map)) entries.push_back({&key, &value});
        return entries;
    }
    std::string WriteKey(const void* key) const override {
        // The codec writes an enumeration as a number, and the table turns that number into the
        // name; other keys get an empty table and keep their own text.
        if constexpr (NamedEnum<Key>) return KeyText(codecOf<Key>.Write(key), EnumTableOf(Key{}));
        return KeyText(codecOf<Key>.Write(key), {});
    }
};

// Rest carries the comparator and allocator along, so maps with their own ordering match as well.
template <class Key, class Value, class... Rest>
struct CodecFor<std::map<Key, Value, Rest...>> : MapCodecOf<std::map<Key, Value, Rest...>> {};
template <class Key, class Value, class... Rest>
struct CodecFor<std::unordered_map<Key, Value, Rest...>> : MapCodecOf<std::unordered_map<Key, Value, Rest...>> {};

class TupleCodec : public Codec {
public:
    bool Read(void* tuple, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* tuple) const override;
    void Copy(void* to, const void* from, const Counterparts& counterparts) const override;

protected:
    struct Item {
        const Codec* codec;
        void* value;
    };

    // Lists the codec and address of each member in declaration order; the position decides the
    // ItemN name and pairs the members when copying.
    virtual std::vector<Item> Items(const void* tuple) const = 0;
};

template <class Tuple>
struct TupleCodecOf : TupleCodec {
    std::vector<Item> Items(const void* tuple) const override {
        // One method serves reading and writing, hence the const_cast: Write and the source side
        // of Copy must not change anything through these pointers. std::apply takes both std::pair
        // and std::tuple.
        return std::apply([]<class... T>(T&... items) { return std::vector<Item>{Item{&codecOf<T>, &items}...}; },
                          *static_cast<Tuple*>(const_cast<void*>(tuple)));
    }
};

template <class First, class Second>
struct CodecFor<std::pair<First, Second>> : TupleCodecOf<std::pair<First, Second>> {};
template <class... Items>
struct CodecFor<std::tuple<Items...>> : TupleCodecOf<std::tuple<Items...>> {};

// Reads a member or an item, where null leaves a value that cannot be null as it is.
inline bool ReadUnlessNull(const Codec& codec, void* value, const JsonNode& json, Reading& reading) {
    return (json.IsNull() && !codec.IsNullable()) || codec.Read(value, json, reading);
}

}  // namespace dezaz
