/*
 * Adapts the objects of the user feature to the service types that other features look up. Most
 * classes here hold a port and forward each call to it unchanged, so the behaviour lives behind
 * the port and the facade has no state of its own. The phone number checker and the chat
 * restriction are different: each keeps a small piece of state for as long as the service lives.
 */
#pragma once

#include "data/user/services/UserServices.h"

// The faces under which the use cases stand in the service locator.
namespace dezaz::data {

// Service is the type under which the facade is found, WrappedPort the one that does the work.
// They are separate parameters because a service may offer something other than its port does, as
// the phone number checker shows.
template <class Service, class WrappedPort>
class UserFacade : public Object, public Service {
public:
    using Port = WrappedPort;

    // The port must not be null, since the forwarding methods use it unchecked.
    explicit UserFacade(std::shared_ptr<Port> port) : port_(std::move(port)) {}

protected:
    // Shared ownership keeps the wrapped object alive for as long as the service is registered.
    std::shared_ptr<Port> port_;
};

class UserModelInitializerServiceImplementation final
    : public UserFacade<UserModelInitializerService, UserModelInitializerPrimaryPort> {
public:
    using UserFacade::UserFacade;
    // Moves the pointer on, so the facade keeps no share in the model.
    void Initialize(std::shared_ptr<UserModel> userModel) override { port_->Initialize(std::move(userModel)); }
};

class UserModelAttributeAdderServiceImplementation final
    : public UserFacade<UserModelAttributeAdderService, UserModelAttributeAdderPrimaryPort> {
public:
    using UserFacade::UserFacade;
    void AddUserAttribute(UserAttributePtr attribute) override { port_->AddUserAttribute(std::move(attribute)); }
};

class UserModelAttributeRemoverServiceImplementation final
    : public UserFacade<UserModelAttributeRemoverService, UserModelAttributeRemoverPrimaryPort> {
public:
    using UserFacade::UserFacade;
    void RemoveUserAttribute(UserAttributePtr attribute) override { port_->RemoveUserAttribute(std::move(attribute)); }
};

class UserModelAttributeFetcherServiceImplementation final
    : public UserFacade<UserModelAttributeFetcherService, UserAttributeFetcherPrimaryPort> {
public:
    using UserFacade::UserFacade;
    // Returns a list of its own, whereas FetchAllAttributes below passes on a reference to a list
    // that it does not own. Copy that one if it has to outlast a change of the model.
    UserAttributes Fetch(const Kinds& userAttributeTypes) const override { return port_->Fetch(userAttributeTypes); }
    const UserAttributes& FetchAllAttributes() const override { return port_->FetchAllAttributes(); }
};

class UserModelUpdaterServiceImplementation final
    : public UserFacade<UserModelUpdaterService, UserModelUpdaterPrimaryPort> {
public:
    using UserFacade::UserFacade;
    void UpdateUserAttribute(UserAttributes attributes) override { port_->UpdateUserAttribute(std::move(attributes)); }
    void ApplyUserAttributes(const UserAttributes& attributes) override { port_->ApplyUserAttributes(attributes); }
};

// Reads through the fetcher's port but does not offer it, so callers see the phone number question
// alone.
class UserPhoneNumberCheckerServiceImplementation final
    : public UserFacade<UserPhoneNumberCheckerService, UserAttributeFetcherPrimaryPort> {
public:
    using UserFacade::UserFacade;
    bool HasPhoneNumber() const override;
    void MarkPhoneNumberAsSet() override;

private:
    // The id of the account that was marked, so that the mark does not pass to the next one after a logout.
    std::optional<std::string> markedAccount_;
};

class ChatPhoneNumberRestrictionActivationServiceImplementation final
    : public Object,
      public ChatPhoneNumberRestrictionActivationService {
public:
    void SetFeatureActivationState(bool isActive) override { isActive_ = isActive; }
    bool IsActive() const override { return isActive_; }

private:
    // The restriction applies until someone switches it off.
    bool isActive_ = true;
};

}  // namespace dezaz::data
