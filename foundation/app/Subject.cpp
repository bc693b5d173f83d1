/*
 * Keeps the observers in the order of attachment and calls them in that order.
 */
#include "foundation/app/Subject.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"

namespace dezaz::foundation {

void Subject::Attach(IObserver& observer) {
    observers_.emplace_back(&observer);
    Log::Info("Subject: Attached an observer.");
}

void Subject::Detach(IObserver& observer) {
    RemoveFirst(observers_, &observer);
    Log::Info("Subject: Detached an observer.");
}

void Subject::Notify() {
    Log::Info("Subject: Notifying observers...");
    // The copy lets an observer attach or detach during UpdateInfo; one detached in that round is
    // still called in it.
    for (const Ref<IObserver>& observer : std::vector(observers_)) {
        if (observer) observer->UpdateInfo(*this);
    }
}

}  // namespace dezaz::foundation
