/*
 * Turns a JSON object or list into a slightly different one that is still valid. Mutate draws the
 * number of a node for each change, and WithOneChange copies the tree while counting down to that
 * node, which Changed then replaces. A string goes back through Mutate first, so JSON inside it is
 * changed the same way. All choices made here come from one seeded generator, so their order is
 * part of what makes a run repeatable.
 */
#include "engine/fuzz/JsonMutator.h"

namespace dezaz {
namespace {

int CountNodes(const JsonNode& node) {
    int count = 1;
    for (const JsonNode& item : node.Items()) count += CountNodes(item);
    for (const auto& member : node.Members()) count += CountNodes(member.value);
    return count;
}

}  // namespace

std::optional<std::string> JsonMutator::Mutate(std::string_view text) {
    JsonNode root = JsonNode::Parse(text).ValueOr({});
    if (!root.IsObject() && !root.IsArray()) return std::nullopt;
    // A long text takes more changes at once, or most of its values would never be touched.
    const int nodeCount = CountNodes(root);
    // Up to 29 nodes give one or two changes, and 300 nodes give 1 to 12.
    for (size_t changes = 1 + Below(2 + nodeCount / 30); changes > 0; --changes) {
        // The count is not renewed between changes. After one that shrank the tree, the number may
        // lie past the last node, and that round changes nothing.
        int nodesToPass = static_cast<int>(Below(nodeCount));
        root = WithOneChange(root, nodesToPass);
    }
    return root.Dump();
}

JsonNode JsonMutator::WithOneChange(const JsonNode& node, int& nodesToPass) {
    // The counter is shared by the whole walk, parents before children. With 2 for [5, [6], 7],
    // the root and 5 are passed, [6] is changed, and 7 finds the counter negative and is returned
    // as it is.
    if (nodesToPass-- == 0) return Changed(node);
    if (nodesToPass < 0 || node.Size() == 0) return node;
    JsonNode copy;
    for (const JsonNode& item : node.Items()) copy.Add(WithOneChange(item, nodesToPass));
    for (const auto& [key, value] : node.Members()) copy.Set(key, WithOneChange(value, nodesToPass));
    return copy;
}

JsonNode JsonMutator::Changed(const JsonNode& node) {
    if (Below(3) == 0) return AwkwardValue();
    if (node.IsBool()) return !node.AsBool();
    // Gives -2 to 13 mostly, and up to 297 one time in four.
    if (node.IsNumber()) return static_cast<int>(Below(Below(4) == 0 ? 300 : 16)) - 2;
    if (node.IsString()) {
        const std::optional<std::string> nested = Mutate(node.AsString());
        return nested ? *nested : mutateText_(node.AsString());
    }
    if (node.Size() == 0) return JsonNode::Array({AwkwardValue(), static_cast<int>(Below(12))});
    if (node.IsArray()) return ChangedList(node.Items());
    JsonNode smaller = node;
    smaller.Remove(node.Members()[Below(node.Size())].key);
    return smaller;
}

JsonNode JsonMutator::ChangedList(std::vector<JsonNode> items) {
    // Needs at least one item, as the remainder by zero is undefined; Changed deals with empty
    // lists before it comes here.
    const auto anywhere = [&] { return items.begin() + static_cast<int>(Below(items.size())); };
    switch (Below(3)) {
        case 0: items.erase(anywhere()); break;
        case 1: items.insert(anywhere(), JsonNode(*anywhere())); break;
        default: std::iter_swap(anywhere(), anywhere());
    }
    return JsonNode::Array(std::move(items));
}

JsonNode JsonMutator::AwkwardValue() {
    static const JsonNode values = *JsonNode::Parse(R"([
        null, true, false, [], {}, [null], [[]], [{}], [-1], 0, -1, 1, 0.5, 1e-40, 1e9, 1e30, -1e30, 1e308,
        2147483647, -2147483648, 2147483648, 9223372036854775807, -9223372036854775808,
        "", " ", "0", "-1", "2147483647", "99999999999999999999", "NaN", "Infinity", "{0}{", "\u0000", "../..",
        "0001-01-01T00:00:00+14:00", "9999-12-31T23:59:59-12:00", "<b><color=", "\u202E\u200D\n"])");
    return values[Below(values.Size())];
}

}  // namespace dezaz
