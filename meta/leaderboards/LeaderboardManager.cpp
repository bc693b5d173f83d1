/*
 * Answers requests for the list of boards and for single boards, from the cache where it can and
 * from the server otherwise. The three board getters differ only in the request they build and the
 * member they fill; LoadBoard does the rest. It looks in the cache, sends the request on a miss,
 * stores the reply, puts it in the held member and only then calls back. With a cache hit the
 * callback runs before the call returns, so callers must be ready for it at once.
 */
#include "meta/leaderboards/LeaderboardManager.h"

#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/leaderboards/LeaderboardRequests.h"
#include "server/support/Utility.h"

namespace dezaz::meta {
namespace {

constexpr char boardTypesKey[] = "leaderboardTypesCache";

// A key names only the slot, which another event, period or account may have taken since.
struct CachedBoard {
    // All three must match. A weekly board of the same id but with a new reset date counts as
    // another board, and so does one stored for another player.
    bool IsOf(const LeaderboardType& type) const {
        return id == type.id && resetDate == type.resetDate && playerId == data::Field<data::ID>().value;
    }

    int id = 0;
    DateTime resetDate;
    std::string playerId;
    LeaderboardResponse board;
};

// An unusable entry and text that does not parse both come back as a default T, so callers tell a
// miss by its emptiness: no types in the list, or no rows in the board.
template <class T>
T ReadBoardCache(std::string_view key) {
    const auto [isUsable, text] = foundation::ServiceLocator::Find<data::FeatureLevelCacheScheduler>()
                                      .ShouldUseCachedDataAndIfYesIncludeDataInResponse(key);
    if (!isUsable) return {};
    Result<T> value = FromJsonText<T>(text);
    return value ? std::move(*value) : T();
}

void WriteBoardCache(std::string key, TimeSpan lifetime, const JsonNode& value) {
    foundation::ServiceLocator::Find<data::FeatureLevelCacheScheduler>().ScheduleCacheWithATimespan(
        lifetime, std::move(key), value.Dump());
}

// The list names the running periods, so it must not outlive one of them.
TimeSpan LifetimeOf(const std::vector<LeaderboardType>& types) {
    // Half an hour is the upper bound. With boards ending in 12 minutes and in 3 days the list is
    // kept for 12 minutes. A board already past its reset has no time left and is passed over, or
    // it would make the lifetime zero or negative.
    TimeSpan lifetime = TimeSpan::FromMinutes(30);
    for (const LeaderboardType& type : types) {
        const TimeSpan left = type.resetDate - server::Utility::GetDateTimeUtc();
        if (left > TimeSpan()) lifetime = std::min(lifetime, left);
    }
    return lifetime;
}

}  // namespace

REFLECT(CachedBoard, id, resetDate, playerId, board)
PLAIN_INSTALLER(LeaderboardManager_ServiceInstaller, LeaderboardManager)

void LeaderboardManager::GetLeaderboardTypesFromServer(Action onComplete, Action onFail, bool mustShowLoadingOverlay,
                                                       bool isStartup) {
    Log::Trace(isStartup ? "its startup, send new request to get leaderboard"
                         : "its NOT startup, get cached leaderboard");
    // The old list is dropped before the request goes out. Until a reply comes the getter returns
    // an empty list, and after a failure it stays empty.
    leaderboardTypesCache_ =
        isStartup ? std::vector<LeaderboardType>() : ReadBoardCache<std::vector<LeaderboardType>>(boardTypesKey);
    if (!leaderboardTypesCache_.empty()) return Call(onComplete);

    const auto keep = Bind(this, [this, onComplete](const GetLeaderboardTypesResponseData& reply) {
        leaderboardTypesCache_ = reply.leaderboardTypes;
        Log::Trace("creating new cache");
        WriteBoardCache(boardTypesKey, LifetimeOf(leaderboardTypesCache_), ToJson(leaderboardTypesCache_));
        Call(onComplete);
    });
    const auto fail = server::IgnoringReply(onFail);
    const auto request = std::make_shared<GetLeaderboardTypesRequest>();
    request->SetHandleError(false);
    mustShowLoadingOverlay ? data::SendUnderOverlay(request, keep, fail) : request->SendRequest(keep, fail);
}

template <class Request>
void LeaderboardManager::LoadBoard(std::shared_ptr<Request> request, LeaderboardResponse& held,
                                   const LeaderboardType& type, BoardLoaded onComplete, Action onFail) {
    // The slot is told by address, so held must be one of this object's two members. The two
    // periods need separate keys, as a board's id and reset date are the same for both and IsOf
    // could not tell them apart.
    const bool isHistory = &held == &leaderboardHistoryShownDataCache_;
    const std::string key = Format("leaderboard_{}{}_DatasCache", isHistory ? "History_" : "", EnumName(type.name));
    const auto show = [&held, type, onComplete](LeaderboardResponse board) {
        held = std::move(board);
        // The own row passes through WithOwnLook on every showing, after the cache: what is stored
        // is the board as the server sent it.
        held.thisPlayerLeaderboardSingleRowData = WithOwnLook(held.thisPlayerLeaderboardSingleRowData);
        Call(onComplete, type);
    };
    CachedBoard cached = ReadBoardCache<CachedBoard>(key);
    // A stored board without rows counts as a miss, so an empty board is asked for again each
    // time.
    if (cached.IsOf(type) && !cached.board.leaderboardRowDatas.empty()) return show(std::move(cached.board));

    const auto keep = [=](const LeaderboardResponse& board) {
        // Written before show, which runs the caller's callback. The player's id is read now, when
        // the reply is here, and not when the request was sent.
        WriteBoardCache(key, TimeSpan::FromHours(1),
                        ToJson(CachedBoard{type.id, type.resetDate, data::Field<data::ID>().value, board}));
        show(board);
    };
    request->SetHandleError(false);
    data::SendUnderOverlay(request, Bind(this, keep), server::IgnoringReply(onFail));
}

void LeaderboardManager::GetLeaderboardRowDataFromServer(const LeaderboardType& type, BoardLoaded onComplete,
                                                         Action onFail) {
    // The request takes its board as text, which lets the all-time board be named by a word where
    // the others give their number.
    const std::string id = type.name == LeaderboardTypeName::Alltime ? "total" : ToText(type.id);
    LoadBoard(std::make_shared<GetSpecificLeaderBoardDataRequest>(id), leaderboardShownDataCache_, type, onComplete,
              onFail);
}

void LeaderboardManager::GetTotalLeaderboardRowDataFromServer(const LeaderboardType& type, BoardLoaded onComplete,
                                                              Action onFail) {
    LoadBoard(std::make_shared<GetTotalLeaderBoardRequest>(), leaderboardShownDataCache_, type, onComplete, onFail);
}

void LeaderboardManager::GetLeaderboardRowDataHistoryFromServer(const LeaderboardType& type, BoardLoaded onComplete,
                                                                Action onFail) {
    // Both branches fill the same member but read the player's score differently. For an event
    // with id 7 the text "7/history" goes to the request whose reader takes player_score from the
    // reply; the other request's reader takes the stored cup count.
    LeaderboardResponse& held = leaderboardHistoryShownDataCache_;
    // An event counts stars, which only its board knows. On the other boards the player's cups of today are shown.
    if (type.IsOfEvent())
        return LoadBoard(std::make_shared<GetSpecificLeaderBoardDataRequest>(Format("{}/history", type.id)), held, type,
                         onComplete, onFail);
    LoadBoard(std::make_shared<GetSpecificLeaderBoardDataHistoryRequest>(type.id), held, type, onComplete, onFail);
}

}  // namespace dezaz::meta
