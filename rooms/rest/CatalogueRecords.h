/*
 * Holds the plain records into which the backend's answers about room types, reports, profiles and
 * configuration are read. CatalogueRecords.cpp maps each of them to JSON keys, so a field added
 * here also needs an entry there to be filled. Defaults stand for what an answer leaves out, while
 * std::optional marks fields whose absence should stay visible. Parts with a free shape stay as
 * JsonNode and are searched on demand.
 */
#pragma once

#include "rooms/rest/TableRecords.h"

// What the server says of plans, reports, the player's belongings and the feature itself.
namespace dezaz::rooms {

struct Pricing {
    int Id = 0;
    CurrencyRecord Currency;
    int Amount = 0;
    bool IsActive = false;
    std::string InitExpiration;
};

struct MatchDiscountDto {
    int Id = 0;
    int RoomType = 0;
    int MatchNumber = 0;
    int DiscountPercent = 0;
    bool IsActive = false;
};

struct PlanLocalizationDto {
    std::string Name;
    std::vector<std::string> Features;
};

struct PlanConfigDto {
    // The flag is mapped from two keys, "isVip" and "is_vip", and one of them being true is
    // enough.
    bool IsVip() const { return IsVipCamelCase || IsVipSnakeCase; }
    bool IsForceJoin() const;
    // Empty when there is none for that language.
    PlanLocalizationDto GetLocalization(std::string_view language) const;

    std::string Id;
    bool IsVipCamelCase = false;
    bool IsVipSnakeCase = false;
    // A word and not a flag; ask IsForceJoin, which compares it with "force".
    std::string ForceJoin;
    // Kept raw because its keys are languages, which no fixed set of fields could name.
    JsonNode Localization;
};

struct RoomTypeResult {
    int Id = 0;
    std::string Name;
    int Index = 0;
    // The type is qualified because the member of the same name hides it inside this struct.
    std::vector<rooms::Pricing> Pricing;
    std::vector<MatchDiscountDto> MatchDiscounts;
    PlanConfigDto Config;
};

struct GetRoomTypesResponse {
    int Count = 0;
    // Tells a missing list from an empty one.
    std::optional<std::vector<RoomTypeResult>> Results;
};

struct CreationCostDto {
    int Id = 0;
    CurrencyRecord Currency;
    int Amount = 0;
    bool IsActive = false;
};

// Unlike RoomTypeResult, this leaves Config as raw JSON, so the PlanConfigDto methods are not at
// hand here.
struct RoomTypeDto {
    int Id = 0;
    std::string Name;
    int Index = 0;
    std::string InitExpiration;
    std::vector<TableMatchTypeResponse> AvailableMatchTypes;
    std::vector<CreationCostDto> CreationCosts;
    JsonNode Config;
};

struct ReportRoomResponse : RequestActionResponse {
    int ReportId = 0;
};

struct ReportReasonResponse {
    int Id = 0;
    std::string Name;
    std::string Slug;
    bool AutomaticAction = false;
    // Empty when no threshold is given, which is not the same as a threshold of 0.
    std::optional<int> AutoBlockThreshold;
    std::string ActionType;
    std::string BlockTimeDuration;
    JsonNode Configuration;
};

struct ReportReasonListResponse : PageLinks {
    std::vector<ReportReasonResponse> Results;
};

struct PlayerReportReasonResponse {
    int Id = 0;
    std::optional<std::string> Name;
    std::optional<std::string> Title;
    std::optional<std::string> Description;
};

struct PlayerReportResponse {
    int Id = 0;
    std::string Uuid;
    bool IsActive = false;
    bool IsVerified = false;
    bool IsApplied = false;
    bool IsExpired = false;
    ServerTime UpdatedTime;
    ServerTime CreatedTime;
    std::string Description;
    int ReporterId = 0;
    int ReportedPlayerId = 0;
    int ReasonId = 0;
};

// Serves both the wallet and the three asset lists of a profile: a currency and how much of it the
// player has.
struct PlayerProfileWalletItemResponse {
    int Id = 0;
    CurrencyRecord Currency;
    int Amount = 0;
};

struct PlayerProfileAssetResponse {
    std::vector<PlayerProfileWalletItemResponse> Sticker;
    std::vector<PlayerProfileWalletItemResponse> Token;
    std::vector<PlayerProfileWalletItemResponse> Avatar;
};

struct PlayerProfileResponse {
    int Id = 0;
    std::string Username;
    std::vector<PlayerProfileWalletItemResponse> Wallet;
    PlayerProfileAssetResponse Asset;
    std::string Uuid;
    std::string VelkorId;
    std::string ProfileName;
};

struct GetConfigurationResponse {
    // Searches ClientConfig and returns defaultValue when the flag is in neither of its two
    // sections.
    bool IsRoomNameReadonly(bool defaultValue) const;

    int Id = 0;
    std::string Name;
    JsonNode ClientConfig;
    bool IsFeatureAvailable = false;
};

}  // namespace dezaz::rooms
