/*
 * Splits the work on the user model into small services for fetching, adding, removing and
 * updating. They ask their retriever at each call instead of keeping the model, so a model
 * replaced through Initialize is picked up by the next call. The updater alone reaches further, to
 * the server requester and the two notifiers.
 */
#pragma once

#include "data/user/model/UserModelContainer.h"

namespace dezaz::data {

class UserAttributeFetcher final : public UserAttributeFetcherPrimaryPort {
public:
    explicit UserAttributeFetcher(std::shared_ptr<UserModelRetriever> retriever)
        : userModelRetriever_(std::move(retriever)) {}

    // Gives a list of its own, which does not follow later changes to the model.
    UserAttributes Fetch(const Kinds& userAttributeTypes) const override;
    // Gives the model's live list, or a fixed empty one before loading. A reference taken that
    // early stays empty, so fetch again once the model is there.
    const UserAttributes& FetchAllAttributes() const override;

private:
    std::shared_ptr<UserModelRetriever> userModelRetriever_;
};

// Adding and removing fail before the model is loaded.
class UserModelAttributeAdder final : public UserModelAttributeAdderPrimaryPort {
public:
    explicit UserModelAttributeAdder(std::shared_ptr<UserModelRetriever> retriever)
        : userModelRetriever_(std::move(retriever)) {}

    void AddUserAttribute(UserAttributePtr userAttribute) override;

private:
    std::shared_ptr<UserModelRetriever> userModelRetriever_;
};

// Like the adder, changes the list without asking the server or telling any listener.
class UserModelAttributeRemover final : public UserModelAttributeRemoverPrimaryPort {
public:
    explicit UserModelAttributeRemover(std::shared_ptr<UserModelRetriever> retriever)
        : userModelRetriever_(std::move(retriever)) {}

    void RemoveUserAttribute(UserAttributePtr userAttribute) override;

private:
    std::shared_ptr<UserModelRetriever> userModelRetriever_;
};

// An update only replaces: each new attribute takes the place of those of its exact class, at the end of the list.
class UserModelUpdater final : public Object, public UserModelUpdaterPrimaryPort {
public:
    UserModelUpdater(std::shared_ptr<UserModelRetriever> retriever,
                     std::shared_ptr<UserModelUpdateRequesterSecondaryPort> requester,
                     std::shared_ptr<UserModelUpdateSuccessNotifierSecondaryPort> successNotifier,
                     std::shared_ptr<UserModelUpdateFailureNotifierSecondaryPort> failureNotifier);

    // Returns without waiting for the answer, so the model may still hold the old values
    // afterwards.
    void UpdateUserAttribute(UserAttributes userNewAttributes) override;
    void ApplyUserAttributes(const UserAttributes& userNewAttributes) override;

private:
    // Shares ownership of both objects, so the old one stays alive until its pair is gone.
    struct AttributePair {
        UserAttributePtr oldAttribute;
        UserAttributePtr newAttribute;
    };

    Task<> RequestAndApply(UserAttributes userNewAttributes);
    // Follows the order of the new attributes and leaves out those with no counterpart in the
    // model.
    std::vector<AttributePair> FindMatchingAttributePairs(const UserAttributes& newAttributes) const;
    void ReplaceUserAttribute(const AttributePair& pair);

    std::shared_ptr<UserModelRetriever> userModelRetriever_;
    std::shared_ptr<UserModelUpdateRequesterSecondaryPort> userModelUpdateRequester_;
    std::shared_ptr<UserModelUpdateSuccessNotifierSecondaryPort> userModelUpdateSuccessNotifier_;
    std::shared_ptr<UserModelUpdateFailureNotifierSecondaryPort> userModelUpdateFailureNotifier_;
};

}  // namespace dezaz::data
