/*
 * Ties the fields of the catalogue, report and profile records to the server's JSON keys, and
 * holds the few lookups that need more than a plain field. The REFLECT lines describe the mapping
 * that conversions such as FromJson use. The methods below them work on parts kept as raw JSON or
 * text, and fall back to an empty record or the caller's default when nothing fits.
 */
#include "rooms/rest/CatalogueRecords.h"

#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

// The quoted keys must match the server's spelling exactly; the member names are free. They differ
// in places: ReporterId is filled from "reporter", ReportedPlayerId from "reported" and ReasonId
// from "reason". Base(...) adds the keys of the parent record, so a child lists only its own.
REFLECT(Pricing, As(Id, "id"), As(Currency, "currency"), As(Amount, "amount"), As(IsActive, "is_active"),
        As(InitExpiration, "init_expiration"))
REFLECT(MatchDiscountDto, As(Id, "id"), As(RoomType, "room_type"), As(MatchNumber, "match_number"),
        As(DiscountPercent, "discount_percent"), As(IsActive, "is_active"))
REFLECT(PlanLocalizationDto, As(Name, "name"), As(Features, "features"))
REFLECT(PlanConfigDto, As(Id, "id"), As(IsVipCamelCase, "isVip"), As(IsVipSnakeCase, "is_vip"),
        As(ForceJoin, "force_join"), As(Localization, "localization"))
REFLECT(RoomTypeResult, As(Id, "id"), As(Name, "name"), As(Index, "index"), As(Pricing, "pricing"),
        As(MatchDiscounts, "match_discounts"), As(Config, "config"))
REFLECT(GetRoomTypesResponse, As(Count, "count"), As(Results, "results"))
REFLECT(CreationCostDto, As(Id, "id"), As(Currency, "currency"), As(Amount, "amount"), As(IsActive, "is_active"))
REFLECT(RoomTypeDto, As(Id, "id"), As(Name, "name"), As(Index, "index"), As(InitExpiration, "init_expiration"),
        As(AvailableMatchTypes, "available_match_types"), As(CreationCosts, "creation_costs"), As(Config, "config"))
REFLECT(ReportRoomResponse, Base(RequestActionResponse), As(ReportId, "report_id"))
REFLECT(ReportReasonResponse, As(Id, "id"), As(Name, "name"), As(Slug, "slug"), As(AutomaticAction, "automatic_action"),
        As(AutoBlockThreshold, "auto_block_threshold"), As(ActionType, "action_type"),
        As(BlockTimeDuration, "block_time_duration"), As(Configuration, "configuration"))
REFLECT(ReportReasonListResponse, Base(PageLinks), As(Results, "results"))
REFLECT(PlayerReportReasonResponse, As(Id, "id"), As(Name, "name"), As(Title, "title"), As(Description, "description"))
REFLECT(PlayerReportResponse, As(Id, "id"), As(Uuid, "uuid"), As(IsActive, "is_active"), As(IsVerified, "is_verified"),
        As(IsApplied, "is_applied"), As(IsExpired, "is_expired"), As(UpdatedTime, "updated_time"),
        As(CreatedTime, "created_time"), As(Description, "description"), As(ReporterId, "reporter"),
        As(ReportedPlayerId, "reported"), As(ReasonId, "reason"))
REFLECT(PlayerProfileWalletItemResponse, As(Id, "id"), As(Currency, "currency"), As(Amount, "amount"))
REFLECT(PlayerProfileAssetResponse, As(Sticker, "sticker"), As(Token, "token"), As(Avatar, "avatar"))
REFLECT(PlayerProfileResponse, As(Id, "id"), As(Username, "username"), As(Wallet, "wallet"), As(Asset, "asset"),
        As(Uuid, "uuid"), As(VelkorId, "velkor_id"), As(ProfileName, "profile_name"))
REFLECT(GetConfigurationResponse, As(Id, "id"), As(Name, "name"), As(ClientConfig, "client_config"),
        As(IsFeatureAvailable, "is_feature_available"))

bool PlanConfigDto::IsForceJoin() const {
    // Any letter case of "force" counts; an empty or different text means no.
    return EqualsIgnoringCase(ForceJoin, "force");
}

PlanLocalizationDto PlanConfigDto::GetLocalization(std::string_view language) const {
    // Walks all keys instead of looking one up, because their letter case may vary. Only the key
    // is lowered, so language must come in lower case: "fa" finds "FA", but "FA" finds nothing.
    for (const auto& [key, texts] : Localization.Members()) {
        // The first matching key decides; texts that cannot be read give an empty record.
        if (ToLower(key) == language) return FromJson<PlanLocalizationDto>(texts).ValueOr({});
    }
    return {};
}

bool GetConfigurationResponse::IsRoomNameReadonly(bool defaultValue) const {
    // The order matters: a flag in roomConfig decides, and roomSettings is asked only when
    // roomConfig has none. With false in the first and true in the second, the result is false.
    for (const char* section : {"roomConfig", "roomSettings"}) {
        if (const JsonNode* flag = ClientConfig[section].Find("isRoomNameReadonly")) return flag->AsBool(defaultValue);
    }
    return defaultValue;
}

}  // namespace dezaz::rooms
