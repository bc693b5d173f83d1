/*
 * Reads, writes and copies lists, maps and tuples without knowing their C++ types: the loops here
 * reach the container through the codec's virtual methods and hand the items, values and tuple
 * members to their own codecs. Reading a list or map empties it first and then fills it in place,
 * so a failure part way leaves what was read so far. A failed read returns false at once, and the
 * callers on the way out add the index or member name to the error.
 */
#include "engine/reflect/ContainerCodecs.h"

#include "engine/base/Strings.h"

namespace dezaz {
namespace {

// Turns "a, b" into the list ["a", "b"], and blank text into an empty list. The items stay texts,
// so "1, 2" for a list of numbers relies on the item codec to read a number from text.
JsonNode ListBetweenCommas(std::string_view text) {
    JsonNode list = JsonNode::Array();
    if (IsBlank(text)) return list;
    for (const std::string& item : Split(text, ",")) list.Add(Trim(item));
    return list;
}

// Calls readItem for the items in order and stops at the first that fails. Authored text is split
// and passed in again as an array, so the call repeats at most once. Null is let through and reads
// as a list without items.
template <class ReadItem>
bool ReadItems(const JsonNode& json, Reading& reading, ReadItem readItem) {
    if (reading.Authored() && json.IsString()) return ReadItems(ListBetweenCommas(json.AsString()), reading, readItem);
    if (!json.IsArray() && !json.IsNull()) return reading.Expected("a list", json);
    for (std::size_t index = 0; index < json.Size(); ++index) {
        if (!readItem(json[index])) return reading.FailedAt(index);
    }
    return true;
}

std::string TupleItemName(std::size_t index) {
    return Format("Item{}", index + 1);
}

}  // namespace

bool ListCodec::Read(void* list, const JsonNode& json, Reading& reading) const {
    Clear(list, json.Size());
    // The item is appended before it is read, so a null still takes a place: [1, null, 3] read
    // into whole numbers gives 1, 0, 3.
    return ReadItems(json, reading,
                     [&](const JsonNode& item) { return ReadUnlessNull(ItemCodec(), Append(list), item, reading); });
}

JsonNode ListCodec::Write(const void* list) const {
    std::vector<JsonNode> items(Size(list));
    for (std::size_t index = 0; index < items.size(); ++index) items[index] = ItemCodec().Write(At(list, index));
    return JsonNode::Array(std::move(items));
}

// The two lists must be different objects, because the target is cleared before the items of the
// source are read.
void ListCodec::Copy(void* to, const void* from, const Counterparts& counterparts) const {
    const std::size_t size = Size(from);
    Clear(to, size);
    for (std::size_t index = 0; index < size; ++index) ItemCodec().Copy(Append(to), At(from, index), counterparts);
}

bool CodecFor<std::vector<bool>>::Read(void* value, const JsonNode& json, Reading& reading) const {
    auto& flags = *static_cast<std::vector<bool>*>(value);
    flags.clear();
    return ReadItems(json, reading, [&](const JsonNode& item) {
        // Bits of a std::vector<bool> have no address to read into, so each flag is read into a
        // local first; a null item counts as false.
        bool flag = false;
        if (!ReadUnlessNull(codecOf<bool>, &flag, item, reading)) return false;
        flags.push_back(flag);
        return true;
    });
}

JsonNode CodecFor<std::vector<bool>>::Write(const void* value) const {
    JsonNode json = JsonNode::Array();
    for (const bool flag : *static_cast<const std::vector<bool>*>(value)) json.Add(flag);
    return json;
}

bool MapCodec::Read(void* map, const JsonNode& json, Reading& reading) const {
    Clear(map);
    if (reading.Authored() && json.IsArray()) {
        // The node is taken by value because "key" is removed from it, and the key is copied out
        // before that. {"key": "a", "value": 5} leaves one member named "value", so 5 is read;
        // {"key": "a", "x": 1, "y": 2} leaves {"x": 1, "y": 2}, which is read whole as the value.
        return ReadItems(json, reading, [&](JsonNode item) {
            const JsonNode key = item["key"];
            item.Remove("key");
            return ReadEntry(map, key, item.Size() == 1 && item.Contains("value") ? item["value"] : item, reading);
        });
    }
    if (!json.IsObject() && !json.IsNull()) return reading.Expected("an object", json);
    // Keys arrive as texts here, so the key codec has to read "7" as the number 7 for a map with
    // number keys.
    for (const auto& [key, value] : json.Members()) {
        if (!ReadEntry(map, key, value, reading)) return reading.FailedIn(key);
    }
    return true;
}

// A key that comes twice gets the slot it already has, so the later value is read over the earlier
// one, and a null may leave the earlier one standing.
bool MapCodec::ReadEntry(void* map, const JsonNode& key, const JsonNode& value, Reading& reading) const {
    void* slot = Insert(map, key, reading);
    return slot && ReadUnlessNull(MappedCodec(), slot, value, reading);
}

JsonNode MapCodec::Write(const void* map) const {
    std::vector<JsonNode::Member> members;
    for (const Entry& entry : Entries(map)) members.emplace_back(WriteKey(entry.key), MappedCodec().Write(entry.value));
    return JsonNode::Object(std::move(members));
}

void MapCodec::Copy(void* to, const void* from, const Counterparts& counterparts) const {
    Clear(to);
    for (const Entry& entry : Entries(from)) MappedCodec().Copy(Insert(to, entry.key), entry.value, counterparts);
}

// A text key is used as it is. A number becomes its name in the table, or its digits if the table
// has none: with only Direct listed for 0, 0 gives "Direct" and 9 gives "9".
std::string MapCodec::KeyText(const JsonNode& key, EnumTable names) {
    if (key.IsString()) return key.AsString();
    const std::string_view name = FindEnumName(names, key.AsLong());
    return name.empty() ? key.Dump() : std::string(name);
}

// Unlike a list or map, a tuple is not cleared first and does not accept null in place of the
// object.
bool TupleCodec::Read(void* tuple, const JsonNode& json, Reading& reading) const {
    if (!json.IsObject()) return reading.Expected("an object", json);
    std::size_t index = 0;
    for (const Item& item : Items(tuple)) {
        const std::string name = TupleItemName(index++);
        if (!ReadUnlessNull(*item.codec, item.value, json[name], reading)) return reading.FailedIn(name);
    }
    return true;
}

JsonNode TupleCodec::Write(const void* tuple) const {
    JsonNode json;
    // The size before the insertion serves as the index, so the first item is Item1 and the second
    // Item2.
    for (const Item& item : Items(tuple)) json.Set(TupleItemName(json.Size()), item.codec->Write(item.value));
    return json;
}

void TupleCodec::Copy(void* to, const void* from, const Counterparts& counterparts) const {
    // Both calls list the items of the same tuple type in the same order, so equal positions
    // belong together.
    const std::vector<Item> originals = Items(from);
    std::size_t index = 0;
    for (const Item& item : Items(to)) item.codec->Copy(item.value, originals[index++].value, counterparts);
}

}  // namespace dezaz
