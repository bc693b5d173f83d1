/*
 * Ties one presenter to the notifier of user model updates. Setup has to come before any
 * notification, as the handler uses both the presenter and the repository to learn which attribute
 * it waits for.
 */
#include "data/user/presenters/UserPresenterUpdater.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/user/presenters/UserPresenterRepository.h"
#include "data/user/services/UserServices.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::data {

using foundation::ServiceLocator;

void UserPresenterUpdater::Setup(UserPresenter* userPresenter,
                                 std::shared_ptr<const UserPresenterRepository> userPresenterRepository) {
    // An empty repository field marks the first Setup, so a repeated call replaces the fields
    // without registering twice. This has to be tested before the field is assigned below.
    if (!userPresenterRepository_) ServiceLocator::Find<UserModelUpdateSuccessNotifierService>().RegisterListener(this);
    userPresenter_ = userPresenter;
    userPresenterRepository_ = std::move(userPresenterRepository);
}

void UserPresenterUpdater::NotifyUpdateSuccess(const UserAttributes& userNewAttributes) {
    const TypeInfo& attributeType = userPresenterRepository_->GetUserAttributeOfType(TypeOf(*userPresenter_));
    const UserAttributePtr attribute = FirstOfExactClass(userNewAttributes, attributeType);
    // An update without this attribute changes neither the presenter nor the loading overlay.
    if (!attribute) return;
    userPresenter_->Show(*attribute);
    Overlay().StopShowingLoadingOverlay();
}

}  // namespace dezaz::data
