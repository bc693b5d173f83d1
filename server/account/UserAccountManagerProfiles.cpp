// Reading and editing profiles.
#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/store/DataFields.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/profile/ProfileRequests.h"
#include "data/user/services/UserServices.h"
#include "data/user/xp/PlayerXpService.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/ProfileRequests.h"
#include "server/account/UserAccountManager.h"
#include "server/support/Redaction.h"

namespace dezaz::server {
namespace {

constexpr double otherProfileLifetimeHours = 2;

const std::string& StoredPlayerId() {
    return data::Field<data::ID>().value;
}

std::string OtherProfileCacheKey(const std::string& id) {
    return "other_profile_cache" + id;
}

data::FeatureLevelCacheScheduler& TimedCache() {
    return foundation::ServiceLocator::Find<data::FeatureLevelCacheScheduler>();
}

// Hears the next outcome of an update of the user model, and no later one.
class NextUpdateOutcome final : public Object,
                                public data::UserModelUpdateSuccessNotifierSecondaryPort,
                                public data::UserModelUpdateFailureNotifierSecondaryPort {
public:
    explicit NextUpdateOutcome(Callback<bool /*accepted*/> onOutcome) : onOutcome_(std::move(onOutcome)) {
        foundation::ServiceLocator::Find<data::UserModelUpdateSuccessNotifierService>().RegisterListener(this);
        foundation::ServiceLocator::Find<data::UserModelUpdateFailureNotifierService>().RegisterListener(this);
    }
    void NotifyUpdateSuccess(const data::UserAttributes&) override { Call(std::exchange(onOutcome_, {}), true); }
    void NotifyUpdateFailure(const data::RequesterResult&) override { Call(std::exchange(onOutcome_, {}), false); }

private:
    Callback<bool> onOutcome_;
};

}  // namespace

void UserAccountManager::GetThisUserProfile(Action onRequestComplete, Action onRequestFail) {
    const auto onLoaded = [this, onRequestComplete](const SingleUserDataResponseData& reply) {
        AnnounceProfileChange();
        CacheThisPlayerXpData(reply);
        Call(onRequestComplete);
    };
    const auto onFailed = [onRequestFail](const std::string& error) {
        Log::Info("[UserAccountManager]: GetProf Failed: {}", RedactBody(error));
        Call(onRequestFail);
    };
    std::make_shared<GetThisUserProfileInfoRequest>(StoredPlayerId())->SendRequest(Bind(this, onLoaded), onFailed);
}

void UserAccountManager::CacheThisPlayerXpData(const SingleUserDataResponseData& response) {
    foundation::ServiceLocator::Find<data::IPlayerXpService>().SetPlayerXpData(response.GetProfileData().PlayerXpData);
}

void UserAccountManager::ForgetOtherUserProfile(const std::string& id) {
    TimedCache().ScheduleCacheWithATimespan({}, OtherProfileCacheKey(id), {});
}

void UserAccountManager::GetOtherUserProfile(Callback<const OtherUserProfileDataStructure&> onRequestComplete,
                                             Action onRequestFail, const std::string& id, bool mustShowLoadingOverlay) {
    const std::string cacheKey = OtherProfileCacheKey(id);
    if (const auto [isFresh, text] = TimedCache().ShouldUseCachedDataAndIfYesIncludeDataInResponse(cacheKey); isFresh) {
        if (const auto cached = FromJsonText<OtherUserProfileDataStructure>(text))
            return Call(onRequestComplete, *cached);
    }
    const auto onLoaded = [=](const OtherUserProfileResponseData& reply) {
        const OtherUserProfileDataStructure& profile = reply.GetOtherProfileData();
        TimedCache().ScheduleCacheWithATimespan(TimeSpan::FromHours(otherProfileLifetimeHours), cacheKey,
                                                ToJson(profile).Dump());
        Call(onRequestComplete, profile);
    };
    const auto request = std::make_shared<GetOtherUserProfileInfoRequest>(id);
    mustShowLoadingOverlay ? data::SendUnderOverlay(request, onLoaded, IgnoringReply(onRequestFail))
                           : request->SendRequest(onLoaded, IgnoringReply(onRequestFail));
}

void UserAccountManager::ChangeAvatarIDAndProfileName(const std::string& newProfileName, const std::string& newAvatarId,
                                                      Action onReqSuccess, Action onReqFail) {
    EditProfile(newProfileName, newAvatarId, EditProfileDataRequest::noAgeRange, std::move(onReqSuccess),
                std::move(onReqFail));
}

void UserAccountManager::ChangeUserProfileAgeRange(int ageRange, Action onReqSuccess, Action onReqFail) {
    EditProfile("", "", ageRange, std::move(onReqSuccess), std::move(onReqFail));
}

void UserAccountManager::EditProfile(const std::string& profileName, const std::string& avatarId, int ageRange,
                                     Action onReqSuccess, Action onReqFail) {
    const auto onEdited = [this, onReqSuccess](const SingleUserDataResponseData&) {
        Call(onReqSuccess);
        AnnounceProfileChange();
    };
    std::make_shared<EditProfileDataRequest>(StoredPlayerId(), profileName, avatarId, ageRange)
        ->SendRequest(Bind(this, onEdited), IgnoringReply(onReqFail));
}

void UserAccountManager::SignUpUserNameProfile(const std::string& profileName, Action onSuccess, Action onFailure) {
    std::make_shared<data::UpdateUserProfileNameRequest>(StoredPlayerId(), profileName)
        ->SendRequest(IgnoringReply(onSuccess), IgnoringReply(onFailure));
}

void UserAccountManager::SignUpUserAvatarProfile(const std::string& avatarId, Action onSuccess, Action onFailure) {
    // The avatar is saved by now, so a reload that fails must not hold up the sign-up.
    const auto onSaved = [onSuccess](const data::GetUserDataResponse&) {
        foundation::ServiceLocator::Find<data::UserModelDataGetterRequestService>().SendUserDataGetterRequest({}, {});
        Call(onSuccess);
    };
    std::make_shared<data::UpdateUserCosmeticDataRequest>(StoredPlayerId(), data::Cosmetics{{"avatar", avatarId}})
        ->SendRequest(onSaved, IgnoringReply(onFailure));
}

void UserAccountManager::SendEditProfileNameRequest(const std::string& profileName) {
    using foundation::ServiceLocator;
    const auto current = ServiceLocator::Find<data::UserModelAttributeFetcherService>().FetchFirst<data::UserProfile>();
    Expect(current, "The name cannot be changed before the player's profile is loaded");
    ServiceLocator::Find<data::UserModelUpdaterService>().UpdateUserAttribute(
        {std::make_shared<data::UserProfileImplementation>(current->GetID(), current->GetOrganizationID(), profileName,
                                                           current->GetTheme(), current->IsNameThemeVisible())});
    const std::string oldName = data::Field<data::ProfileName>().value;
    data::Field<data::ProfileName>().SetValue(profileName);
    AnnounceProfileChange();

    renaming_ = std::make_shared<NextUpdateOutcome>([this, oldName](bool accepted) {
        data::Overlay().StopShowingLoadingOverlay();
        if (!accepted) {
            data::Field<data::ProfileName>().SetValue(oldName);
            AnnounceProfileChange();
        }
        // The profile brings the wallet, from which the price has been taken; perhaps also when no answer came.
        GetThisUserProfile({}, {});
    });
}

void UserAccountManager::SendGetChangeProfileRequest(Callback<int> onReqSuccess, Action onReqFail) {
    std::make_shared<GetEditProfileNameCostRequest>(StoredPlayerId())
        ->SendRequest([onReqSuccess](const auto& reply) { Call(onReqSuccess, reply.GetChangeProfileCost()); },
                      IgnoringReply(onReqFail));
}

void UserAccountManager::AnnounceProfileChange() {
    foundation::Events().Propagate(foundation::UserProfileWasUpdated(), this);
}

}  // namespace dezaz::server
