#pragma once

#include "data/user/model/UserPorts.h"
#include "data/user/presenters/UserPresenter.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

class UserPresenterRepository;

// Redraws one presenter of this player when an update of the user model carries its attribute. It listens from Setup
// on, so that a presenter in a hidden part of a screen misses nothing, and stops by dying.
class UserPresenterUpdater final : public Component, public UserModelUpdateSuccessNotifierSecondaryPort {
public:
    void Setup(UserPresenter* userPresenter, std::shared_ptr<const UserPresenterRepository> userPresenterRepository);
    void NotifyUpdateSuccess(const UserAttributes& userNewAttributes) override;

private:
    Ref<UserPresenter> userPresenter_;
    std::shared_ptr<const UserPresenterRepository> userPresenterRepository_;
};

}  // namespace dezaz::data
