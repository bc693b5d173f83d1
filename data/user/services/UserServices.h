#pragma once

#include "data/user/model/UserPorts.h"
#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

// All that other features find of the user feature in the service locator.
namespace dezaz::data {

class UserModelInitializerService : public foundation::Service, public UserModelInitializerPrimaryPort {};
class UserModelAttributeAdderService : public foundation::Service, public UserModelAttributeAdderPrimaryPort {};
class UserModelAttributeRemoverService : public foundation::Service, public UserModelAttributeRemoverPrimaryPort {};
class UserModelAttributeFetcherService : public foundation::Service, public UserAttributeFetcherPrimaryPort {};
class UserModelUpdaterService : public foundation::Service, public UserModelUpdaterPrimaryPort {};

class UserModelDataGetterRequestService : public foundation::Service {
public:
    // Loads this player's profile into a new model. Either callback may be empty.
    virtual void SendUserDataGetterRequest(Action onSuccess, Action onFailure) = 0;
};

// A listener is an Object and is not kept alive. Registered twice, it is told twice.
template <class Listener>
class UserModelUpdateNotifierService : public foundation::Service, public Listener {
public:
    virtual void RegisterListener(Listener* listener) = 0;
    virtual void UnregisterListener(Listener* listener) = 0;
};

class UserModelUpdateSuccessNotifierService
    : public UserModelUpdateNotifierService<UserModelUpdateSuccessNotifierSecondaryPort> {};
class UserModelUpdateFailureNotifierService
    : public UserModelUpdateNotifierService<UserModelUpdateFailureNotifierSecondaryPort> {};

class UserPhoneNumberCheckerService : public foundation::Service {
public:
    virtual bool HasPhoneNumber() const = 0;
    // The player has just verified a number, which the loaded model does not know yet.
    virtual void MarkPhoneNumberAsSet() = 0;
};

// Whether sending in a chat needs a mobile number.
class ChatPhoneNumberRestrictionActivationService : public foundation::Service {
public:
    virtual void SetFeatureActivationState(bool isActive) = 0;
    virtual bool IsActive() const = 0;
};

}  // namespace dezaz::data
