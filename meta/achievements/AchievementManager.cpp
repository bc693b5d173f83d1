/*
 * Fetches achievements from the server: the whole list, the player's own, or those of another
 * user. Each public method makes its own request and gives it to FetchAchievements, which sends it
 * with or without the loading overlay and passes the reply on as a shared model that cannot be
 * changed. The manager keeps no results, so a caller that needs them later holds on to the
 * pointer.
 */
#include "meta/achievements/AchievementManager.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/achievements/AchievementModels.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

PLAIN_INSTALLER(AchievementManager_ServiceInstaller, AchievementManager)

namespace {

// The template argument names the model that the reply is read into, and it has to agree with the
// callback of the method that sends the request.
struct GetAllAchievementRequest final : server::GeneralPurposeMainServerRequest<AllAchievementDataModel> {
    GetAllAchievementRequest() : GeneralPurposeMainServerRequest(Get("/api/match/achievement/")) {}
};

struct GetPlayerAchievementRequest final : server::GeneralPurposeMainServerRequest<SelfAchievementDataModel> {
    GetPlayerAchievementRequest() : GeneralPurposeMainServerRequest(Get("/api/player/achievement/")) {}
};

struct GetOtherUserAchievmentRequest final : server::GeneralPurposeMainServerRequest<OtherUserAchievmentsModel> {
    explicit GetOtherUserAchievmentRequest(int userId)
        : GeneralPurposeMainServerRequest(Get(Format("/api/player/{}/achievements/", userId))) {}
};

template <class Request, class Model = typename Request::Response>
void FetchAchievements(const std::shared_ptr<Request>& request,
                       Callback<const std::shared_ptr<const Model>&> onComplete, Action onFail, bool mustShowLoading) {
    // Captures by value, because the reply may come after this function has returned. The model is
    // copied into shared ownership, so the receiver can keep it beyond the callback.
    const auto share = [=](const Model& model) { Call(onComplete, std::make_shared<const Model>(model)); };
    // Set before the two ways of sending part, so that it holds for both and the caller's onFail
    // decides what the player is told.
    request->SetHandleError(false);
    // onFail takes no arguments, so IgnoringReply fits it to a handler that is given the reply.
    mustShowLoading ? data::SendUnderOverlay(request, share, server::IgnoringReply(onFail))
                    : request->SendRequest(share, server::IgnoringReply(onFail));
}

}  // namespace

void AchievementManager::GetAllAchievement(Callback<const AllAchievements&> onComplete, Action onFail,
                                           bool mustShowLoading) {
    FetchAchievements(std::make_shared<GetAllAchievementRequest>(), onComplete, onFail, mustShowLoading);
}

void AchievementManager::GetPlayerRawAchievementDataFromServer(Callback<const OwnAchievements&> onComplete,
                                                               Action onFail, bool mustShowLoading) {
    FetchAchievements(std::make_shared<GetPlayerAchievementRequest>(), onComplete, onFail, mustShowLoading);
}

void AchievementManager::GetOtherUserAchivementRequest(int userId, Callback<const OwnedAchievements&> onComplete,
                                                       Action onFail, bool mustShowLoading) {
    FetchAchievements(std::make_shared<GetOtherUserAchievmentRequest>(userId), onComplete, onFail, mustShowLoading);
}

}  // namespace dezaz::meta
