/*
 * Declares the component that sets up the user feature when it is created. Its members hold the
 * feature's objects between building and registering them, and share their ownership with the
 * services.
 */
#pragma once

#include "engine/scene/Component.h"

namespace dezaz::data {

// Declarations are enough for the shared_ptr members below, since a shared_ptr learns how to
// delete its object where that object is created.
class UserAttributeFetcher;
class UserModelAttributeAdder;
class UserModelAttributeRemover;
class UserModelContainer;
class UserModelUpdateFailureNotifier;
class UserModelUpdateSuccessNotifier;
class UserModelUpdater;

class UserFeatureInitializer {
public:
    virtual ~UserFeatureInitializer() = default;
    virtual void Initialize() = 0;
};

// Builds the user feature once and publishes it as the services of UserServices.h, which outlive this component.
class UserFeatureInitializerImplementation final : public Component, public UserFeatureInitializer {
public:
    // Builds new objects on each call. Services that are already registered would keep the earlier
    // ones, so a second call would separate the two.
    void Initialize() override;

private:
    void OnCreated() override;
    void InstallServices();

    std::shared_ptr<UserModelContainer> userModelContainer_;
    std::shared_ptr<UserModelAttributeAdder> userModelAttributeAdder_;
    std::shared_ptr<UserModelAttributeRemover> userModelAttributeRemover_;
    std::shared_ptr<UserAttributeFetcher> userAttributeFetcher_;
    std::shared_ptr<UserModelUpdater> userModelUpdater_;
    std::shared_ptr<UserModelUpdateSuccessNotifier> userModelUpdateSuccessNotifier_;
    std::shared_ptr<UserModelUpdateFailureNotifier> userModelUpdateFailureNotifier_;
};

}  // namespace dezaz::data
