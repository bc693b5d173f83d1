/*
 * Defines the plain values that travel between the screens, the rules and the room services.
 * Requests such as CreateRoomDto go in, and results such as JoinRoomResult come back with a
 * success flag and the reason for a failure. CreateRoomException is the exception to this: a
 * refused creation is thrown, not returned.
 */
#pragma once

#include <climits>
#include <map>

#include "engine/base/Error.h"
#include "rooms/domain/RoomSummary.h"

// What the room services take and give.
namespace dezaz::rooms {

struct AuthenticatedPlayerContext {
    int AccountId = 0;
    std::string PlayerName;
    std::string PlayerUuid;
};

struct RoomInfo {
    std::string Title;
    std::string Description;
};

struct RoomListTab {
    std::string Title;
    // Has no default, so whoever builds a tab must set it.
    RoomListTabType Tab;
};

struct RoomReportReason {
    int Id = 0;
    std::string Name;
};

struct WalletCurrency {
    CurrencyType Type = CurrencyType::Gem;
    int Amount = 0;
};

// One price option.
struct CurrencyDto {
    int Id = 0;
    std::string Currency;
    int Amount = 0;
    // For the screen.
    std::string Duration;
};

struct EmoteDto {
    std::string EmoteId;
    rooms::CurrencyDto CurrencyDto;
    bool SupportsCoupon = false;
    // The largest int, so in ascending order an emote without a priority of its own comes after
    // those with a smaller number.
    int CouponPriority = INT_MAX;
};

struct PlanDetail {
    int PlanId = 0;
    std::string RoomTypeName;
    std::string PlanName;
    std::string PlanDescription;
    std::vector<std::string> PlanFeatures;
    std::vector<CurrencyDto> PriceOptions;
    std::vector<CurrencyDto> ConvertedPrices;
    bool IsVip = false;
    std::string ConfigId;
    bool IsForceJoin = false;
};

struct RoomSale {
    std::string PopupName;
    std::string FirstLabel;
    std::string SecondLabel;
    int DiscountPercent = 0;
};

struct CreateRoomDto {
    std::string RoomName;
    std::string Password;
    bool DeepLinkAvailability = false;
    // The member hides the enum of the same name, hence rooms:: in front of the type. The default
    // value needs none, because a lookup before :: passes over data members.
    rooms::JoinType JoinType = JoinType::Public;
    // Of the chosen price option.
    int PlanId = 0;
    std::string RoomTypeName;
    bool IsVip = false;
    std::string RoomDuration;
};

struct JoinRoomDto {
    std::string RoomId;
    std::string Password;
};

struct UpdateRoomDto {
    std::string RoomId;
    std::string RoomName;
    // Empty keeps the one that the room has.
    std::string Password;
    // A plain bool cannot say "unchanged", and neither can the two fields after it. Fill them from
    // the present room, or the request carries false and Public.
    bool CanJoinViaDeepLink = false;
    bool IsReadyToPlay = false;
    rooms::JoinType JoinType = JoinType::Public;
};

struct JoinRoomResult {
    static JoinRoomResult Succeeded() { return {true}; }
    static JoinRoomResult Failed(JoinRoomFailureReason reason, std::string message = {}) {
        return {false, reason, std::move(message)};
    }

    // Test this and not FailureReason: a result built by default is a failure whose reason is
    // None.
    bool Success = false;
    JoinRoomFailureReason FailureReason = JoinRoomFailureReason::None;
    std::string ErrorMessage;
};

struct RoomUpgradeResult {
    bool Success = false;
    int StatusCode = 0;
    std::string Error;
    std::optional<DateTime> Expiration;
};

class CreateRoomException : public Error {
public:
    CreateRoomException(int statusCode, std::string code, const std::string& detail);

    // The detail text goes to the Error base. Code is the part to compare with
    // CreateRoomErrorCodes.
    int StatusCode;
    std::string Code;
};

namespace CreateRoomErrorCodes {
inline constexpr std::string_view AlreadyInRoom = "already_is_in_room";
inline constexpr std::string_view InsufficientBalance = "insufficient_balance";
}  // namespace CreateRoomErrorCodes

// By item name, in any letter case.
struct IgnoringCase {
    // Two names that differ only in case are neither less than the other, so the map takes "Wave"
    // and "wave" for one key and holds one entry for them.
    bool operator()(const std::string& left, const std::string& right) const;
};
template <class T>
using ByItem = std::map<std::string, T, IgnoringCase>;

}  // namespace dezaz::rooms
