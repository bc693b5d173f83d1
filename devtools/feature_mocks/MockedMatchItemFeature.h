#pragma once

#include <string>
#include <vector>

#include "match/items/api/MatchItemServices.h"

namespace dezaz::devtools {

// Pays for an item out of the local wallet, and tells the log instead of the backend.
class MockedMatchItemFeature final : public Object, public match::MatchItemConsumeService {
public:
    // Fills the catalogue: extra speech time, and those emotes at that price in coins.
    static void Initialize(const std::vector<std::string>& emoteNames, int emotePrice);

    void Consume(std::string_view name) override;
    // Every mocked item has one price.
    void Consume(std::string_view name, std::string_view) override { Consume(name); }
};

}  // namespace dezaz::devtools
