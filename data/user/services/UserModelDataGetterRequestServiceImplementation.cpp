/*
 * Loads the player's profile and spreads it over the services that hold it. A successful answer is
 * turned into a user model and stored, then the XP is read back from that model and passed to the
 * XP service, and only then is the caller told. On failure no model is replaced.
 */
#include "data/user/services/UserModelDataGetterRequestServiceImplementation.h"

#include "data/store/DataFields.h"
#include "data/user/profile/ProfileRequests.h"
#include "data/user/profile/UserModelGenerator.h"
#include "data/user/xp/PlayerXpService.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/support/Redaction.h"

namespace dezaz::data {

using foundation::ServiceLocator;

void UserModelDataGetterRequestServiceImplementation::SendUserDataGetterRequest(Action onSuccess, Action onFailure) {
    // Captures the callback by value, because the answer comes after this method may have
    // returned. The helpers are static, so the service itself is not captured.
    const auto onLoaded = [onSuccess](const GetUserDataResponse& response) {
        InitializeUserModel(response.GetUserData());
        // Must follow the model's initialization, as it fetches the progression from the model
        // just stored.
        InitailizeUserXpData();
        Call(onSuccess);
    };
    const auto onFailed = [onFailure](const std::string& failure) {
        // The failure text may hold parts of a server answer, so it is redacted before it is
        // logged.
        Log::Error("[UserModel]: Get Profile Failed: {}", server::RedactBody(failure));
        Call(onFailure);
    };
    std::make_shared<GetUserDataRequest>(Field<ID>().value)->SendRequest(onLoaded, onFailed);
}

void UserModelDataGetterRequestServiceImplementation::InitializeUserModel(const UserData& userData) {
    ServiceLocator::Find<UserModelInitializerService>().Initialize(
        UserModelGeneratorImplementation().GenerateUserModel(userData));
}

void UserModelDataGetterRequestServiceImplementation::InitailizeUserXpData() {
    const auto progression = ServiceLocator::Find<UserModelAttributeFetcherService>().FetchFirst<UserProgression>();
    // A player without a usable level has no XP data, and the XP service is then not called.
    if (!progression || !progression->GetXpData()) return;
    const auto& [level, currentXp] = *progression->GetXpData();
    ServiceLocator::Find<IPlayerXpService>().SetPlayerXpData(
        {.XpLevel = XpLevelRecord{.Id = level.Id, .Index = level.Index, .StartXp = level.StartXp},
         .CurrentXp = currentXp});
}

}  // namespace dezaz::data
