#pragma once

#include <optional>
#include <string>

namespace dezaz {
class JsonNode;
}

namespace dezaz::data {

// What is shown of a player's clan beside his name.
struct ClanDigstedDTO {
    // From a reply's record of a player. None when he has no clan, or clans are switched off.
    static std::optional<ClanDigstedDTO> OfPlayer(const JsonNode& player);

    std::string TagName;
    int ClanId = 0;
    std::string ClanUserRole;
};

}  // namespace dezaz::data
