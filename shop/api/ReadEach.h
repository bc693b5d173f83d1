#pragma once

#include <vector>

#include "engine/base/Log.h"
#include "engine/json/JsonNode.h"

namespace dezaz::shop {

// Reads a list record by record. One whose reader throws is logged and left out, so that the others stay on offer.
template <class Reader>
auto ReadEach(const std::vector<JsonNode>& records, std::string_view what, Reader read) {
    std::vector<std::invoke_result_t<Reader, const JsonNode&>> values;
    for (const JsonNode& record : records) {
        try {
            values.push_back(read(record));
        } catch (const Error& problem) {
            Log::Warning("[Shop] The {} {} is left out: {}", what, record["id"].AsInt(), problem.what());
        }
    }
    return values;
}

}  // namespace dezaz::shop
