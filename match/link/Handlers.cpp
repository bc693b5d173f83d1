/*
 * Files each handler with the presenter it ends with, and tells by the server's UTC clock whether
 * a moment is still to come.
 */
#include "match/link/Handlers.h"

#include "server/support/Utility.h"

namespace dezaz::match {

bool Handlers::LiesAhead(DateTime moment) {
    // A moment equal to now no longer lies ahead.
    return moment > server::Utility::GetDateTimeUtc();
}

Handlers& Handlers::Add(Envelope envelope, const TypeInfo& type, decltype(Entry::call) call) {
    Expect(presenter_, "The handler of {} has no presenter", type.Name());
    entries_.push_back({envelope, &type, presenter_, std::move(call)});
    return *this;
}

}  // namespace dezaz::match
