// What the backend is asked before a match.
#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/friendly/Popup_InitializeFriendlyMatch.h"
#include "meta/matchentry/GameplayRequestsAndResponses.h"
#include "meta/matchentry/GetMatchTypesRequest.h"
#include "meta/matchentry/JoinRequests.h"
#include "meta/matchentry/MatchJoinFlowHandlerService.h"

namespace dezaz::meta {

using data::Field;
using data::Overlay;

namespace {

using OnRefused = Callback<const CanJoinResponseData&, const std::string& /*failure*/>;

// Lowers the overlay with the answer. A yes stores the match's servers, a no the ban that it may name.
void AskToJoin(const std::shared_ptr<JoinRequest>& request, Action onAllowed, OnRefused onRefused) {
    // Both outcomes of the request end here, so the overlay comes down exactly once and before any
    // callback can open a popup. Everything is captured by copy, because the answer arrives after
    // AskToJoin has returned.
    const auto onAnswer = [=](const CanJoinResponseData& reply, const std::string& failure) {
        Overlay().StopShowingLoadingOverlay();
        if (!reply.canJoin || !failure.empty()) {
            StoreBan(reply);
            return onRefused(reply, failure);
        }
        // Stored before onAllowed runs, so that whatever it starts finds the address and keys of
        // this match in the data store.
        reply.servers.Store();
        Call(onAllowed);
    };
    // A refusal arrives as a failed request and is explained by the callbacks here, so the
    // request's own error handling is switched off before sending.
    request->SetHandleError(false);
    request->SendRequest([=](const CanJoinResponseData& reply) { onAnswer(reply, {}); },
                         [=](const std::string& failure) {
                             // The failure text may be the JSON body of a refusal or plain words.
                             // Text that does not parse becomes an empty node, which yields a
                             // reply with an empty code and no ban.
                             JsonNode body = JsonNode::Parse(failure).ValueOr({});
                             // The presence of "servers" alone means yes, so it is taken out to
                             // keep a failed request from reading as permission.
                             body.Remove("servers");
                             // A connection that is refused or breaks off fails without a text.
                             onAnswer(CanJoinResponseData(body),
                                      failure.empty() ? std::string(server::hostUnreachableText) : failure);
                         });
}

void StoreDesiredMatchType(const MatchTypeData& type) {
    const MatchPackage &winners = type.winnerPackage, &losers = type.loserPackage;
    Field<data::MatchType>().SetValue(type.id);
    Field<data::ZuraMatchTypeId>().SetValue(type.id);
    // The winner gets the entry cost back on top of the package: a cost of 100 and a package of
    // 180 coins store 280. The cost is widened to 64 bits before the addition, so the sum is not
    // computed in int.
    Field<data::ThisMatchWinCoinAmount>().SetValue(std::int64_t{type.entryCost} + winners.AmountOf("Coin"));
    Field<data::ThisMatchLoseCoinAmount>().SetValue(losers.AmountOf("Coin"));
    Field<data::ThisMatchWinSeasonPassAmount>().SetValue(winners.AmountOf("SeasonPass"));
    Field<data::ThisMatchLoseSeasonPassAmount>().SetValue(losers.AmountOf("SeasonPass"));
    Field<data::ThisMatchWinCupAmount>().SetValue(type.maxCup);
    Field<data::ThisMatchWinStarAmount>().SetValue(winners.AmountOf("star"));
    Field<data::ThisMatchLoseStarAmount>().SetValue(losers.AmountOf("star"));
}

// The friendly lobby takes the amounts from the top level of the reply instead of from one match
// type. Here the two ids can differ: one comes with the reply, the other is looked up by the
// desired name.
void StoreUsualRewards(const GetMatchTypesResponseData& reply) {
    Field<data::MatchType>().SetValue(reply.matchTypeID);
    Field<data::ZuraMatchTypeId>().SetValue(reply.GetMatchTypeIdByName(Field<data::DesiredMatchTypeName>().value));
    Field<data::ThisMatchWinCoinAmount>().SetValue(reply.winCoinAmount);
    Field<data::ThisMatchLoseCoinAmount>().SetValue(reply.loseCoinAmount);
    Field<data::ThisMatchWinSeasonPassAmount>().SetValue(reply.winSeasonPassAmount);
    Field<data::ThisMatchLoseSeasonPassAmount>().SetValue(reply.loseSeasonPassAmount);
    Field<data::ThisMatchWinCupAmount>().SetValue(reply.winCupAmount);
}

}  // namespace

void MatchJoinFlowHandlerService::GetMatchTypes(Action onReqSuccess, Callback<const std::string&> onReqFail) {
    const auto store = [this, onReqSuccess](const GetMatchTypesResponseData& reply) {
        // Has to come first: it fills matchTypeData, which GetMatchTypesByName searches below.
        StorePrices(reply);
        Field<data::GodEntryCost>().SetValue(reply.godEntryCost);
        Field<data::GodMinimumCup>().SetValue(reply.godMinimumCup);
        // The name is read when the reply arrives, not when the request is sent, so a change of
        // wish in between counts.
        const MatchTypeData* desired = GetMatchTypesByName(Field<data::DesiredMatchTypeName>().value);
        // An unknown name stores the defaults of an empty type, so that the id and rewards of an
        // earlier match do not linger.
        StoreDesiredMatchType(desired ? *desired : MatchTypeData());
        Call(onReqSuccess);
    };
    std::make_shared<GetMatchTypesRequest>()->SendRequest(Bind(this, store), std::move(onReqFail));
}

void MatchJoinFlowHandlerService::StorePrices(const GetMatchTypesResponseData& reply) {
    matchTypeData = reply.matchTypes;
    Field<data::ThisMatchStringQuery>().SetValue(reply.matchMakingQuery);
    Field<data::ThisMatchLoseCupAmount>().SetValue(reply.loseCupAmount);
    Field<data::FriendlyMatchEntryCost>().SetValue(reply.friendlyMatchEntryCost);
    Field<data::FriendlyMatchSharedRatio>().SetValue(reply.sharedRatio);
    Field<data::NormalMatchEntryCost>().SetValue(reply.normalMatchEntryCost);
    Field<data::GodModeMatchEntryCost>().SetValue(reply.godModeMatchEntryCost);
    Field<data::NormalModeServerAuthoritativeMatchEntryCost>().SetValue(
        reply.normalModeServerAuthoritativeMatchEntryCost);
    Field<data::GodModeServerAuthoritativeMatchEntryCost>().SetValue(reply.godModeServerAuthoritativeMatchEntryCost);
}

// Returns null when no type bears the name. The result points into matchTypeData, so it must not
// be kept beyond the next StorePrices, which replaces the list.
const MatchTypeData* MatchJoinFlowHandlerService::GetMatchTypesByName(std::string_view label) const {
    return FindIf(matchTypeData, [label](const MatchTypeData& type) { return type.name == label; });
}

void MatchJoinFlowHandlerService::CheckIfCanUserCanJoinAMatch(Action onAllowed, Action onNotAllowed) {
    CheckJoin(JoinSeat::Player, std::move(onAllowed), std::move(onNotAllowed));
}

// The match-type step gives both engines' ids the same value, so the question is the same too.
void MatchJoinFlowHandlerService::ZuraCheckIfCanUserCanJoinAMatch(Action onAllowed, Action onNotAllowed) {
    CheckJoin(JoinSeat::Player, std::move(onAllowed), std::move(onNotAllowed));
}

// Two requests run in a row under one overlay: the match types first, then the question whether
// this seat may join. matchJoinFlowState moves along with them and reaches AllowedToMakeMatch just
// before onAllowed is called.
void MatchJoinFlowHandlerService::CheckJoin(JoinSeat seat, Action onAllowed, Action onNotAllowed) {
    const Action allow = Bind(this, [this, onAllowed] {
        matchJoinFlowState = MatchJoinFlowState::AllowedToMakeMatch;
        Call(onAllowed);
    });
    const OnRefused refuse = [seat, onNotAllowed](const CanJoinResponseData& refusal, const std::string& failure) {
        // The caller hears of the refusal before the message is raised, so its own clean-up is
        // done by the time the popup opens.
        Call(onNotAllowed);
        IsConnectionFailure(failure) ? ShowNoConnection() : ShowJoinRefusal(refusal, seat);
    };
    const auto ask = [=, this] {
        matchJoinFlowState = MatchJoinFlowState::WaitingForMiddlewareToSayIfYoureAllowedToPlay;
        // Read only now, because GetMatchTypes has just written the id of the desired type.
        // Reading it before that request would ask about the type of an earlier match.
        const int type = Field<data::MatchType>().value;
        if (seat == JoinSeat::GameMaster) return AskToJoin(std::make_shared<CanJoinGodRequest>(type), allow, refuse);
        AskToJoin(std::make_shared<CanJoinRequest>(type), allow, refuse);
    };
    Overlay().StartShowingLoadingOverlay();
    matchJoinFlowState = MatchJoinFlowState::WaitingForMiddlewareToGiveMatchTypes;
    GetMatchTypes(Bind(this, ask), [](const std::string& failure) {
        Overlay().StopShowingLoadingOverlay();
        if (IsConnectionFailure(failure)) ShowNoConnection();
    });
}

// Asks about one given match, so the step that fetches the match types is left out.
void MatchJoinFlowHandlerService::CheckIfCanUserCanJoinAMatchAsASpectator(Action onAllowed, Action onNotAllowed) {
    const auto allow = [this, onAllowed] {
        matchJoinFlowState = MatchJoinFlowState::AllowedToMakeMatch;
        Call(onAllowed);
    };
    Overlay().StartShowingLoadingOverlay();
    matchJoinFlowState = MatchJoinFlowState::WaitingForMiddlewareToSayIfYoureAllowedToPlay;
    AskToJoin(std::make_shared<CanJoinAsSpectatorRequest>(BackendMatchId(Field<data::LastMatchID>().value)),
              Bind(this, allow), [onNotAllowed](const CanJoinResponseData&, const std::string& failure) {
                  // Only one of the two happens: a lost connection is shown here, while a real
                  // refusal is left for the caller to explain.
                  IsConnectionFailure(failure) ? ShowNoConnection() : Call(onNotAllowed);
              });
}

void MatchJoinFlowHandlerService::CheckIfCanUserCanRejoinAMatch(Action onAllowed, Action onNotAllowed) {
    const std::string matchId = BackendMatchId(Field<data::LastMatchID>().value);
    // Without an id there is nothing to ask, so the answer is no at once, with neither request nor
    // overlay.
    if (matchId.empty()) return Call(onNotAllowed);
    const auto refuse = [onNotAllowed](const CanJoinResponseData&, const std::string& failure) {
        // A match that nobody was asked about may still run.
        if (!IsConnectionFailure(failure)) Field<data::LastMatchID>().SetValue("");
        Call(onNotAllowed);
    };
    Overlay().StartShowingLoadingOverlay();
    // The match types are fetched first, so that the costs and rewards are in the data store
    // before the player returns. If that fetch fails, the stored match id stays.
    GetMatchTypes([=] { AskToJoin(std::make_shared<CanRejoinRequest>(matchId), onAllowed, refuse); },
                  server::IgnoringReply(data::AfterOverlay(onNotAllowed)));
}

void MatchJoinFlowHandlerService::ZuraCheckIfUserCanRejoinAMatch(Action onAllowed, Action onNotAllowed) {
    const std::string matchId = Field<data::ZuraMatchId>().value;
    // Both the match and the client's own id are needed; if either is missing, no request is sent.
    if (matchId.empty() || Field<data::ClientGuid>().value.empty()) return Call(onNotAllowed);
    const auto forget = [onNotAllowed](const CanJoinResponseData&, const std::string& failure) {
        // An unreachable host says nothing about the match, so both ids are kept and the return
        // can be tried again. Any other failure forgets them.
        if (failure == server::hostUnreachableText) return ShowNoConnection();
        Field<data::ZuraMatchId>().SetValue("");
        Field<data::ClientGuid>().SetValue("");
        Field<data::IsRejoining>().SetValue(false);
        Call(onNotAllowed);
    };
    Overlay().StartShowingLoadingOverlay();
    Field<data::IsRejoining>().SetValue(true);
    GetMatchTypes([=] { AskToJoin(std::make_shared<CanRejoinRequest>(matchId), onAllowed, forget); },
                  [onNotAllowed](const std::string& failure) {
                      Overlay().StopShowingLoadingOverlay();
                      failure == server::hostUnreachableText ? ShowNoConnection() : Call(onNotAllowed);
                  });
}

// Does not ask whether the player may join; the match types are enough to open the popup. Prices
// and rewards are stored before Setup runs, so the popup can count on them.
void MatchJoinFlowHandlerService::CheckIfCanUserCanJoinFriendlyLobby(SetupLobby kind) {
    const auto open = [this, kind](const GetMatchTypesResponseData& reply) {
        StorePrices(reply);
        StoreUsualRewards(reply);
        Overlay().StopShowingLoadingOverlay();
        if (auto* popup = foundation::Popups().OpenPopup<Popup_InitializeFriendlyMatch>()) popup->Setup(kind);
    };
    std::make_shared<GetMatchTypesRequest>()->SendRequest(Bind(this, open),
                                                          server::IgnoringReply(data::AfterOverlay(ShowNoConnection)));
}

// Judges by the stored values alone, without a request. MatchServers::Store writes all three
// together, so a missing key means that no join answer has been stored since the start.
bool MatchJoinFlowHandlerService::CheckingTrueTheHostAndPortBeforeJoinOfSpectatorToTheMatch() {
    // The address outlasts a restart, but the key does not.
    return Field<data::NakamaPort>().value >= 0 && !Field<data::NakamaIP>().value.empty() &&
           !Field<data::NakamaServerKey>().value.empty();
}

}  // namespace dezaz::meta
