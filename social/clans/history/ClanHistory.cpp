/*
 * Turns a notification from the backend into a ClanAction, and an action into a Persian sentence.
 * CreateClanAction finds the type in notificationTypes, reads both parties and refuses the entry
 * when a needed one is absent. CreateMessage picks the sentence by kind and checks no party
 * itself, so the table has to demand whomever a sentence cannot do without.
 */
#include "social/clans/history/ClanHistory.h"

#include <array>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "social/clans/server/ClanDataAdapter.h"

namespace dezaz::social::clans {

namespace {

using enum ClanActionKind;

// Whom an entry must carry; Both stands for the initiator and the target.
enum class Needs { Nobody, Initiator, Both };

struct NotificationType {
    std::string_view name;
    ClanActionKind kind;
    Needs needs;
};

// A new type needs a row here and a case in CreateMessage. Without the row its notifications are
// dropped; without the case its sentence is empty.
constexpr auto notificationTypes = std::to_array<NotificationType>({
    {"user_joined", JoinClan, Needs::Initiator},
    {"user_left", LeaveClan, Needs::Initiator},
    {"user_kicked", KickMember, Needs::Both},
    {"user_promoted", PromoteMember, Needs::Initiator},
    {"ownership_transferred", OwnershipTransferred, Needs::Both},
    {"join_req_accept", AcceptJoinRequest, Needs::Both},
    {"join_req_decline", DeclineJoinRequest, Needs::Both},
    {"join_changed", ChangeMemberAdditionPolicy, Needs::Initiator},
    {"name_changed", EditClanName, Needs::Initiator},
    {"asset_selected", EditCosmetic, Needs::Initiator},
    {"tag_submitted", SubmitTag, Needs::Initiator},
    {"tag_extended", ExtendTag, Needs::Initiator},
    {"tag_revoked", RelinquishTag, Needs::Initiator},
    {"tag_expired", TagExpired, Needs::Nobody},
});

// A missing player, a null or any other value that is no object gives no party, so CreatePlayer
// sees objects only.
std::optional<ClanPlayer> PartyOf(const JsonNode& player) {
    return player.IsObject() ? std::optional(CreatePlayer(player)) : std::nullopt;
}

// An absent party and one with an empty name both give an empty string, so callers can join the
// result without a check.
std::string NameInSentence(const std::optional<ClanPlayer>& party) {
    return party && !party->name.empty() ? Isolate(party->name) : "";
}

}  // namespace

std::optional<ClanAction> CreateClanAction(const JsonNode& notification) {
    const auto* type = FindIf(notificationTypes, [&](const NotificationType& candidate) {
        return candidate.name == notification["notification_type"].AsString();
    });
    if (!type) return std::nullopt;
    // Filled by position, so the order here has to follow the fields of ClanAction. The initiator
    // becomes the actor.
    ClanAction action{notification["id"].AsInt(),
                      type->kind,
                      DateTime::FromUnixSeconds(notification["created_time"].AsDouble()),
                      PartyOf(notification["initiator"]),
                      PartyOf(notification["target"]),
                      TimeSpan::FromSeconds(notification["metadata"]["extend_duration"].AsDouble())};
    // For example, user_kicked with an initiator but no target is refused, while tag_expired
    // passes with neither. Only presence counts here, not whether the party has a name.
    if ((type->needs != Needs::Nobody && !action.actor) || (type->needs == Needs::Both && !action.target))
        return std::nullopt;
    return action;
}

std::string CreateMessage(const ClanAction& action) {
    const std::string actor = NameInSentence(action.actor), target = NameInSentence(action.target);
    // The cast drops any part of a day: 86400 seconds give 1, and 129600 seconds, a day and a
    // half, give 1 as well.
    const auto days = static_cast<std::int64_t>(action.extendDuration.TotalDays());
    switch (action.kind) {
        case ChangeMemberAdditionPolicy: return "نحوه دسترسی اتحاد تغییر کرد.";
        case EditClanName: return "نام اتحاد تغییر کرد.";
        case EditCosmetic: return "آواتار اتحاد تغییر کرد.";
        case JoinClan: return actor + " به اتحاد پیوست.";
        case LeaveClan: return actor + " اتحاد را ترک کرد.";
        case RelinquishTag: return "تگ اتحاد آزاد شد.";
        case SubmitTag: return actor + " تگ را ثبت کرد.";
        case ExtendTag: return Format("{} تگ را به مدت {} روز تمدید کرد.", actor, PersianNumber(days));
        case KickMember: return target + " از اتحاد، توسط " + actor + " اخراج شد.";
        // The table demands only an initiator for a promotion, so the target is named when there
        // is one, and the initiator otherwise.
        case PromoteMember: return (action.target ? target : actor) + " ارتقا یافت.";
        case OwnershipTransferred: return target + " به عنوان رئیس اتحاد انتخاب شد.";
        case TagExpired: return "اعتبار تگ به پایان رسید";
        case AcceptJoinRequest: return "درخواست عضویت " + target + " توسط " + actor + " تایید شد.";
        case DeclineJoinRequest: return "درخواست عضویت " + target + " توسط " + actor + " رد شد.";
        default: return {};
    }
}

}  // namespace dezaz::social::clans
