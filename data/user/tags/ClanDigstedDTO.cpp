/*
 * Builds the clan badge from the "clan" member of a player's record, provided that it is an object
 * and clans are on; a null clan gives none.
 */
#include "data/user/tags/ClanDigstedDTO.h"

#include "data/user/tags/ClanActivationService.h"
#include "engine/reflect/Reflect.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::data {

REFLECT(ClanDigstedDTO, TagName, ClanId, ClanUserRole)

std::optional<ClanDigstedDTO> ClanDigstedDTO::OfPlayer(const JsonNode& player) {
    const JsonNode& clan = player["clan"];
    if (!clan.IsObject() || !AreClansActive()) return std::nullopt;
    return ClanDigstedDTO{server::GetString(clan, "tag"), server::GetInt(clan, "id"), server::GetString(clan, "role")};
}

}  // namespace dezaz::data
