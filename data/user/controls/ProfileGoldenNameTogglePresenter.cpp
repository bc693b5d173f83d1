/*
 * Offers the golden-name switch when the stored profile has a theme, and carries a flip to the
 * server. Setup reads the profile and sets the toggle. A flip goes out as a request while the
 * listener is told at once. Acceptance writes the new flag into the user model, and refusal brings
 * toggle and listener back to what the model holds.
 */
#include "data/user/controls/ProfileGoldenNameTogglePresenter.h"

#include "data/services/widgets/ToggleButton.h"
#include "data/store/DataFields.h"
#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/profile/ProfileRequests.h"
#include "data/user/services/UserServices.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/support/Redaction.h"

namespace dezaz::data {
namespace {

using foundation::ServiceLocator;

std::shared_ptr<const UserProfile> RetrieveUserProfile() {
    return ServiceLocator::Find<UserModelAttributeFetcherService>().FetchFirst<UserProfile>();
}

// Not UpdateUserAttribute, which would send the unchanged name to the path that charges for a new one.
void UpdateUserProfileVisibility(bool isNameThemeVisible) {
    // An attribute cannot be edited, so the flag changes by building a new profile that takes over
    // the other four values. The profile is read when the answer comes, so a name changed while
    // the request was under way is kept.
    const auto profile = RetrieveUserProfile();
    if (!profile) return;
    ServiceLocator::Find<UserModelUpdaterService>().ApplyUserAttributes({std::make_shared<UserProfileImplementation>(
        profile->GetID(), profile->GetOrganizationID(), profile->GetName(), profile->GetTheme(), isNameThemeVisible)});
}

}  // namespace

REFLECT(ProfileGoldenNameTogglePresenter, Base(Component), goldenNameToggleButton)

void ProfileGoldenNameTogglePresenter::Setup(Callback<bool> onVisibilityChanged) {
    onVisibilityChanged_ = std::move(onVisibilityChanged);
    const auto profile = RetrieveUserProfile();
    // A missing profile counts as owning nothing, so the control is switched off in that case too.
    const bool ownsTheme = profile && !profile->GetTheme().empty();
    SetActive(ownsTheme);
    if (!ownsTheme) return;
    goldenNameToggleButton->Setup(profile->IsNameThemeVisible(), true,
                                  Bind(this, &ProfileGoldenNameTogglePresenter::OnToggleChanged));
}

void ProfileGoldenNameTogglePresenter::OnToggleChanged(bool isNameThemeVisible) {
    SendVisibilityRequest(isNameThemeVisible);
    Call(onVisibilityChanged_, isNameThemeVisible);
}

// The model follows the answer even when the popup has closed meanwhile.
void ProfileGoldenNameTogglePresenter::SendVisibilityRequest(bool isNameThemeVisible) {
    // Captures the flag alone and not this presenter, so it can run without it.
    const auto onAccepted = [isNameThemeVisible](const GetUserDataResponse&) {
        UpdateUserProfileVisibility(isNameThemeVisible);
    };
    const Action flipBack = Bind(this, &ProfileGoldenNameTogglePresenter::ShowStandingVisibility);
    const auto onRefused = [flipBack](const std::string& failure) {
        Log::Warning("[ProfileGoldenNameTogglePresenter]: visible_name_theme update failed: {}",
                     server::RedactBody(failure));
        ServiceLocator::Find<UserModelUpdateFailureNotifierService>().NotifyUpdateFailure(RequesterResult::Refusal());
        flipBack();
    };
    std::make_shared<UpdateUserNameThemeVisibilityRequest>(Field<ID>().value, isNameThemeVisible)
        ->SendRequest(onAccepted, onRefused);
}

// The flip never touched the model, so the model still has the earlier value. With true stored, a
// refused flip to false sets the toggle to true again and the listener hears true.
void ProfileGoldenNameTogglePresenter::ShowStandingVisibility() {
    const auto profile = RetrieveUserProfile();
    if (!profile) return;
    // A notice here would come back through OnToggleChanged and send another request.
    goldenNameToggleButton->SetIsOnWithoutNotice(profile->IsNameThemeVisible());
    Call(onVisibilityChanged_, profile->IsNameThemeVisible());
}

}  // namespace dezaz::data
