/*
 * Turns JSON text into a JsonNode tree. Parse feeds the whole text to Boost's event parser, and
 * TreeBuilder answers the events: finished values go on one stack, keys on another. When an array
 * or object ends, its children are taken off the top and pushed back as one node, so a successful
 * parse leaves a single value, the root. After an error the stacks may hold unfinished pieces,
 * which is why Parse checks the status before it takes the root.
 */
#define BOOST_JSON_NO_LIB
#include <boost/json/basic_parser_impl.hpp>
#include <boost/json/src.hpp>
#include <charconv>
#include <cmath>

#include "engine/base/Format.h"
#include "engine/json/JsonNode.h"

namespace dezaz {
namespace {

// Everything that walks a tree recurses, so the depth of a stranger's text must be bounded.
constexpr std::size_t deepestNesting = 64;

// Collects the parser's events on two stacks, so that each array and object is allocated once at its final size.
class TreeBuilder {
public:
    using Text = boost::json::string_view;
    using Status = boost::json::error_code;

    // The parser demands these four limits of its handler. -1 wraps to the largest size_t, so only
    // the nesting is bounded.
    static constexpr std::size_t max_array_size = -1;
    static constexpr std::size_t max_object_size = -1;
    static constexpr std::size_t max_key_size = -1;
    static constexpr std::size_t max_string_size = -1;

    TreeBuilder() {
        values_.reserve(usualWidth);
        keys_.reserve(usualWidth);
    }

    JsonNode TakeRoot() { return std::move(values_.back()); }

    bool on_document_begin(Status&) { return true; }
    bool on_document_end(Status&) { return true; }
    bool on_comment_part(Text, Status&) { return true; }
    bool on_comment(Text, Status&) { return true; }
    bool on_array_begin(Status&) { return true; }
    bool on_object_begin(Status&) { return true; }
    bool on_key_part(Text text, std::size_t, Status&) { return Gather(text); }
    bool on_string_part(Text text, std::size_t, Status&) { return Gather(text); }
    bool on_number_part(Text text, Status&) { return Gather(text); }
    bool on_null(Status&) { return Push(nullptr); }
    bool on_bool(bool value, Status&) { return Push(value); }
    bool on_string(Text text, std::size_t, Status&) { return Push(Complete(text)); }
    // Reached by integers above the int64 range. 9223372036854775808 is 2^63, fails the bound in
    // on_double and becomes a Decimal.
    bool on_uint64(std::uint64_t, Text text, Status& status) { return on_double(0, text, status); }

    bool on_int64(std::int64_t value, Text, Status&) {
        // The value is already converted, but digits left here would be put in front of the next
        // string or key.
        pending_.clear();
        return Push(value);
    }

    // The parser's own conversion can be off by one in the last place, so the digits are read again.
    bool on_double(double, Text text, Status& status) {
        const std::string digits = Complete(text);
        double value = 0;
        if (std::from_chars(digits.data(), digits.data() + digits.size(), value).ec != std::errc()) {
            status = boost::json::error::exponent_overflow;
            return false;
        }
        // 1e3 reads as 1000 and is whole, 0.5 is not. The bound is strict because 2^63 does not
        // fit an int64 and casting it would be undefined.
        const bool whole = std::trunc(value) == value && std::abs(value) < 0x1p63;
        return whole ? Push(static_cast<std::int64_t>(value)) : Push(value);
    }

    bool on_key(Text text, std::size_t, Status&) {
        keys_.push_back(Complete(text));
        return true;
    }

    // In [1,[2,3]] the stack holds 1, 2, 3 when the inner array ends with a count of 2. It takes 2
    // and 3, leaving 1 and [2,3] for the outer array.
    bool on_array_end(std::size_t count, Status&) {
        std::vector<JsonNode> items(std::move_iterator(values_.end() - count), std::move_iterator(values_.end()));
        values_.resize(values_.size() - count);
        return Push(JsonNode::Array(std::move(items)));
    }

    // Inner objects have already removed their own keys, so the last count keys pair up with the
    // last count values. Repeated keys are still there and are left to JsonNode::Object.
    bool on_object_end(std::size_t count, Status&) {
        std::vector<JsonNode::Member> members;
        members.reserve(count);
        for (std::size_t back = count; back > 0; --back) {
            members.emplace_back(std::move(*(keys_.end() - back)), std::move(*(values_.end() - back)));
        }
        keys_.resize(keys_.size() - count);
        values_.resize(values_.size() - count);
        return Push(JsonNode::Object(std::move(members)));
    }

private:
    static constexpr std::size_t usualWidth = 24;

    template <class T>
    bool Push(T&& value) {
        values_.emplace_back(std::forward<T>(value));
        return true;
    }

    bool Gather(Text part) {
        pending_.append(part.data(), part.size());
        return true;
    }

    // Joins the last piece of a token to the parts gathered before it, and leaves pending_ empty
    // for the next token.
    std::string Complete(Text lastPart) {
        if (pending_.empty()) return std::string(lastPart.data(), lastPart.size());
        Gather(lastPart);
        return std::exchange(pending_, {});
    }

    std::vector<JsonNode> values_;
    std::vector<std::string> keys_;
    std::string pending_;
};

}  // namespace

Result<JsonNode> JsonNode::Parse(std::string_view text) {
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());

    boost::json::parse_options options;
    options.max_depth = deepestNesting;
    boost::json::basic_parser<TreeBuilder> parser(options);
    boost::json::error_code status;
    // The false says that no more text follows, which makes an unfinished value an error instead
    // of a pause.
    const std::size_t used = parser.write_some(false, text.data(), text.size(), status);
    // Parsing stops after the first complete value, so the rest of "{} x" has to be noticed here.
    if (!status && used < text.size()) status = boost::json::error::extra_data;
    if (status) return Failure{Format("Invalid JSON at byte {}: {}", used, status.message())};
    return parser.handler().TakeRoot();
}

}  // namespace dezaz
