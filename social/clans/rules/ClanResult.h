#pragma once

#include <string>

#include "engine/reflect/Enum.h"

namespace dezaz::social::clans {

enum class ClanOutcome {
    ClanCreationSucceed,
    ClanDisbandSucceed,
    JoinedToClanSucceed,
    JoinRequestSentSucceeded,
    KickMemberSucceed,
    ClanLeaveSucceed,
    OwnerTransferSucceed,
    SubmitTagSucceed,
    TagExtensionSucceed,
    TagRenewSucceed,
    TagRelinquishSucceed,
    // A success that needs no message of its own.
    Succeed,
    // The action is under way already; that run will tell how it went.
    AlreadyRunning,
    ClanIsFullError,
    ClanIsClosedToJoinError,
    NotEnoughCreditError,
    PlayerPermissionDeniedError,
    LeaderLeaveError,
    ClanNameIsEmptyError,
    TagExtensionExceededError,
    OtherUserAlreadyHasClanError,
    AlreadyHasClanError,
    LastMemberInClanError,
    AlreadyHasTagError,
    TagIDIsEmptyError,
    ClanIDIsEmptyError,
    IncorrectTagCharacterCountError,
    RequesterFailureError,
};
REFLECT_ENUM(ClanOutcome, ClanCreationSucceed, ClanDisbandSucceed, JoinedToClanSucceed, JoinRequestSentSucceeded,
             KickMemberSucceed, ClanLeaveSucceed, OwnerTransferSucceed, SubmitTagSucceed, TagExtensionSucceed,
             TagRenewSucceed, TagRelinquishSucceed, Succeed, AlreadyRunning, ClanIsFullError, ClanIsClosedToJoinError,
             NotEnoughCreditError, PlayerPermissionDeniedError, LeaderLeaveError, ClanNameIsEmptyError,
             TagExtensionExceededError, OtherUserAlreadyHasClanError, AlreadyHasClanError, LastMemberInClanError,
             AlreadyHasTagError, TagIDIsEmptyError, ClanIDIsEmptyError, IncorrectTagCharacterCountError,
             RequesterFailureError)

// How an action has ended. Without more, it is the failure that has no known reason.
struct ClanResult {
    bool IsSucceed() const { return outcome <= ClanOutcome::Succeed; }
    // The server may have done it, and only its answer was lost; or this client has missed something.
    bool LeavesDoubt() const {
        return outcome == ClanOutcome::AlreadyHasClanError ||
               (outcome == ClanOutcome::RequesterFailureError && errorMessage.empty());
    }

    ClanOutcome outcome = ClanOutcome::RequesterFailureError;
    // The server's own words for a RequesterFailureError, if it had any.
    std::string errorMessage;
};

}  // namespace dezaz::social::clans
