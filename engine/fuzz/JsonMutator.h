#pragma once

#include <functional>
#include <optional>
#include <random>
#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz {

// Nearly every changed byte breaks a JSON text, which then gets no further than the parser. This changes values
// instead, also in the JSON that travels inside a string.
class JsonMutator {
public:
    using TextMutation = std::function<std::string(std::string)>;

    JsonMutator(unsigned seed, TextMutation mutateText) : random_(seed), mutateText_(std::move(mutateText)) {}

    // None unless the text is an object or a list.
    std::optional<std::string> Mutate(std::string_view text);

private:
    JsonNode WithOneChange(const JsonNode& node, int& nodesToPass);
    JsonNode Changed(const JsonNode& node);
    JsonNode ChangedList(std::vector<JsonNode> items);
    JsonNode AwkwardValue();
    size_t Below(size_t limit) { return random_() % limit; }

    std::minstd_rand random_;
    TextMutation mutateText_;
};

}  // namespace dezaz
