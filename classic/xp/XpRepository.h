#pragma once

#include <map>
#include <optional>
#include <string_view>

#include "classic/xp/MatchActResult.h"
#include "classic/xp/OutcomeType.h"
#include "foundation/app/ConfigurationManager.h"

namespace dezaz::classic {

using ActCodes = std::map<OutcomeType, std::string>;

// The configuration of which act each outcome earns.
struct OutcomeTypeKeyConfigAdapter final : foundation::ScriptableConfiguration {
    struct TypeIntPair {
        // "WinGameOutcome", with or without a qualifier before it.
        std::string typeName;
        std::string value;
    };

    // Of two entries for one outcome the later counts.
    ActCodes GetStorageDictionary() const;
    void RegisterSelf(foundation::ConfigurationManager&) const override {}

    // For whoever edits the configuration.
    void ExtractKeysFromTextFile();
    void PrintEntriesValues() const;

    std::vector<TypeIntPair> entries;
    // The backend's act codes, one a line.
    std::optional<std::string> keyMappingTextFile;
    std::vector<std::string> availableKeys;
};

struct XpRepository final : Object, foundation::Service {
    // The first row with that code, or null.
    const ActXpDto* FindAct(std::string_view code) const;
    // The rows that count, in the backend's order.
    std::vector<ActXpDto> GetServerActData() const;

    ActCodes actCodes;
    // The backend's table of what each act of a role earns.
    std::vector<ActXpDto> actionOutcomes;
};

}  // namespace dezaz::classic
