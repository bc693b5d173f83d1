/*
 * Writes a JsonNode tree as compact JSON. Dump starts at the root, and WriteNode picks a writer by
 * kind; arrays and objects call WriteNode again for their children, so the recursion is as deep as
 * the tree. All the writers append to the one string that Dump owns.
 */
#include <charconv>
#include <cmath>

#include "engine/base/Utf8.h"
#include "engine/json/JsonNode.h"

namespace dezaz {
namespace {

void WriteAscii(char character, std::string& out) {
    constexpr std::string_view escaped = "\"\\\b\f\n\r\t";
    constexpr std::string_view letters = "\"\\bfnrt";
    if (character >= ' ' && character != '"' && character != '\\') {
        out += character;
    } else if (const std::size_t index = escaped.find(character); index != escaped.npos) {
        out += {'\\', letters[index]};
    } else {
        out += {'\\', 'u', '0', '0', "01"[character >> 4], "0123456789abcdef"[character & 0xF]};
    }
}

void WriteString(std::string_view text, std::string& out) {
    out += '"';
    for (std::size_t position = 0; position < text.size();) {
        if (static_cast<unsigned char>(text[position]) < 0x80) {
            WriteAscii(text[position++], out);
        } else {
            AppendUtf8(out, NextCodePoint(text, position));
        }
    }
    out += '"';
}

// Gives the shortest digits that read back as the same value. An int64 needs at most 20 characters
// and a double 24, so the buffer cannot run out.
void WriteNumber(auto number, std::string& out) {
    char digits[32];
    out.append(digits, std::to_chars(std::begin(digits), std::end(digits), number).ptr);
}

void WriteNode(const JsonNode& node, std::string& out);

void WriteArray(const JsonNode& array, std::string& out) {
    out += '[';
    for (const JsonNode& item : array.Items()) {
        // The first item is known by its address, as the items lie in one contiguous vector.
        if (&item != array.Items().data()) out += ',';
        WriteNode(item, out);
    }
    out += ']';
}

void WriteObject(const JsonNode& object, std::string& out) {
    out += '{';
    for (const JsonNode::Member& member : object.Members()) {
        if (&member != object.Members().data()) out += ',';
        WriteString(member.key, out);
        out += ':';
        WriteNode(member.value, out);
    }
    out += '}';
}

void WriteNode(const JsonNode& node, std::string& out) {
    switch (node.GetKind()) {
        case JsonNode::Kind::Boolean: out += node.AsBool() ? "true" : "false"; return;
        case JsonNode::Kind::Integer: return WriteNumber(node.AsLong(), out);
        case JsonNode::Kind::String: return WriteString(node.AsString(), out);
        case JsonNode::Kind::Array: return WriteArray(node, out);
        case JsonNode::Kind::Object: return WriteObject(node, out);
        case JsonNode::Kind::Decimal:
            // JSON has no spelling for NaN or infinity, so they fall through to null.
            if (std::isfinite(node.AsDouble())) return WriteNumber(node.AsDouble(), out);
            [[fallthrough]];
        case JsonNode::Kind::Null: out += "null";
    }
}

}  // namespace

std::string JsonNode::Dump() const {
    std::string text;
    WriteNode(*this, text);
    return text;
}

}  // namespace dezaz
