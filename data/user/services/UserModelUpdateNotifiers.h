/*
 * Keeps the listeners for the outcome of a user model update and tells them in the order of
 * registration. The shared template does the bookkeeping, and the success and failure notifiers
 * add only the call that they make on each listener. Listeners are held by Ref and may vanish
 * without unregistering.
 */
#pragma once

#include "data/user/services/UserServices.h"
#include "engine/base/Ref.h"

namespace dezaz::data {

template <class NotifierService, class Listener>
class UserModelUpdateNotifier : public Object, public NotifierService {
public:
    void RegisterListener(Listener* listener) override {
        // Drops the entries of listeners that no longer exist, so the list does not grow with
        // every screen that was opened.
        std::erase(listeners_, nullptr);
        listeners_.emplace_back(listener);
    }
    void UnregisterListener(Listener* listener) override { RemoveFirst(listeners_, listener); }

protected:
    // A listener may open or close a screen, and so change the list.
    void TellListeners(const Callback<Listener&>& tell) const {
        // Walks over a copy, since a change to the list would invalidate the iteration. A listener
        // added meanwhile is told from the next round on.
        for (const Ref<Listener>& listener : std::vector(listeners_)) {
            // Checked at each turn, because an earlier listener may have destroyed this one.
            if (listener) tell(*listener);
        }
    }

private:
    std::vector<Ref<Listener>> listeners_;
};

class UserModelUpdateSuccessNotifier final
    : public UserModelUpdateNotifier<UserModelUpdateSuccessNotifierService,
                                     UserModelUpdateSuccessNotifierSecondaryPort> {
public:
    void NotifyUpdateSuccess(const UserAttributes& userNewAttributes) override;
};

// Tells the player first, then the listeners.
class UserModelUpdateFailureNotifier final
    : public UserModelUpdateNotifier<UserModelUpdateFailureNotifierService,
                                     UserModelUpdateFailureNotifierSecondaryPort> {
public:
    void NotifyUpdateFailure(const RequesterResult& requesterResult) override;
    static void FireErrorToastMessage();
};

}  // namespace dezaz::data
