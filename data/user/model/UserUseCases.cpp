/*
 * Carries out reads and changes of the user model. Reads take a missing model for an empty list,
 * while adding, removing and replacing expect a loaded one. An update asks the server first and
 * then goes through ApplyUserAttributes, the same step that callers use directly for what the
 * server already holds. A refusal goes to the failure notifier and leaves the model as it was.
 */
#include "data/user/model/UserUseCases.h"

namespace dezaz::data {
namespace {

const UserAttributes& AttributesHeldBy(const UserModelRetriever& retriever) {
    // Static because a reference to it is returned, and a local list would be gone by then.
    static const UserAttributes none;
    const UserModelReadAccess* model = retriever.RetrieveReadAccess();
    return model ? model->GetUserAttributes() : none;
}

UserModelWriteAccess& LoadedModelOf(UserModelRetriever& retriever) {
    UserModelWriteAccess* model = retriever.RetrieveWriteAccess();
    Expect(model, "[UserModel]: The model is not loaded yet");
    return *model;
}

}  // namespace

UserAttributes UserAttributeFetcher::Fetch(const Kinds& userAttributeTypes) const {
    return AllOfKinds(FetchAllAttributes(), userAttributeTypes);
}

const UserAttributes& UserAttributeFetcher::FetchAllAttributes() const {
    return AttributesHeldBy(*userModelRetriever_);
}

void UserModelAttributeAdder::AddUserAttribute(UserAttributePtr userAttribute) {
    LoadedModelOf(*userModelRetriever_).AddUserAttribute(std::move(userAttribute));
}

void UserModelAttributeRemover::RemoveUserAttribute(UserAttributePtr userAttribute) {
    LoadedModelOf(*userModelRetriever_).RemoveUserAttribute(std::move(userAttribute));
}

UserModelUpdater::UserModelUpdater(std::shared_ptr<UserModelRetriever> retriever,
                                   std::shared_ptr<UserModelUpdateRequesterSecondaryPort> requester,
                                   std::shared_ptr<UserModelUpdateSuccessNotifierSecondaryPort> successNotifier,
                                   std::shared_ptr<UserModelUpdateFailureNotifierSecondaryPort> failureNotifier)
    : userModelRetriever_(std::move(retriever)),
      userModelUpdateRequester_(std::move(requester)),
      userModelUpdateSuccessNotifier_(std::move(successNotifier)),
      userModelUpdateFailureNotifier_(std::move(failureNotifier)) {}

void UserModelUpdater::UpdateUserAttribute(UserAttributes userNewAttributes) {
    // RequestAndApply reads the first attribute, so an empty list must stop here. The task is not
    // awaited.
    if (!userNewAttributes.empty()) RequestAndApply(std::move(userNewAttributes));
}

void UserModelUpdater::ApplyUserAttributes(const UserAttributes& userNewAttributes) {
    // The pairs are collected in full before the first swap, because a swap removes from and adds
    // to the very list that the search walks through. A new attribute without a counterpart is not
    // stored, yet the listeners still get it.
    for (const AttributePair& pair : FindMatchingAttributePairs(userNewAttributes)) ReplaceUserAttribute(pair);
    userModelUpdateSuccessNotifier_->NotifyUpdateSuccess(userNewAttributes);
}

// Takes the list by value, so that the coroutine owns it while it waits for the server.
Task<> UserModelUpdater::RequestAndApply(UserAttributes userNewAttributes) {
    // The first attribute names the player for the whole request, so one update must not mix
    // players.
    const std::string userId = ToText(userNewAttributes.front()->GetID());
    const auto result = co_await userModelUpdateRequester_->RequestUserModelUpdate(userId, userNewAttributes);
    // Nothing was asked of the server, so neither notifier is called.
    if (!result) co_return;
    if (result->HasSucceeded()) {
        ApplyUserAttributes(userNewAttributes);
    } else {
        userModelUpdateFailureNotifier_->NotifyUpdateFailure(*result);
    }
}

std::vector<UserModelUpdater::AttributePair> UserModelUpdater::FindMatchingAttributePairs(
    const UserAttributes& newAttributes) const {
    std::vector<AttributePair> pairs;
    for (const UserAttributePtr& newAttribute : newAttributes) {
        for (const UserAttributePtr& existing : AttributesHeldBy(*userModelRetriever_)) {
            // Compares exact classes and not kinds: another implementation of the same interface
            // is no match.
            if (TypeOf(*existing) == TypeOf(*newAttribute)) pairs.push_back({existing, newAttribute});
        }
    }
    return pairs;
}

// Replacing the profile in a list of identification, profile, tag leaves identification, tag, new
// profile. Code must not count on an attribute's position.
void UserModelUpdater::ReplaceUserAttribute(const AttributePair& pair) {
    UserModelWriteAccess& model = LoadedModelOf(*userModelRetriever_);
    model.RemoveUserAttribute(pair.oldAttribute);
    model.AddUserAttribute(pair.newAttribute);
}

}  // namespace dezaz::data
