/*
 * Files handlers by envelope and message type and passes each message to the living presenters
 * under its key. InvokePresenters queues messages until SetReady, which replays them oldest first
 * through FastForward. After that they go straight to Deliver. Clear puts everything back to the
 * start.
 */
#include "match/link/PresenterRegistry.h"

#include <algorithm>
#include <deque>
#include <map>

#include "data/analytics/dispatch/AnalyticsSdks.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"

namespace dezaz::match::PresenterRegistry {
namespace {

using Entries = std::vector<Handlers::Entry>;

struct Registry {
    // A list is replaced, never changed, so that a presenter may register or clear while it is walked.
    std::map<std::pair<Envelope, const TypeInfo*>, std::shared_ptr<const Entries>> entries;
    std::deque<Message> waiting;
    bool isReady = false;
};

// Null unless one of them still has its presenter.
std::shared_ptr<const Entries> FindEntries(Envelope envelope, const TypeInfo& type) {
    const auto& all = Global<Registry>().entries;
    const auto found = all.find({envelope, &type});
    const auto isAlive = [](const Handlers::Entry& entry) { return static_cast<bool>(entry.presenter); };
    // Entries of dead presenters stay in the list, but a list with nobody else in it counts as
    // none.
    return found != all.end() && std::ranges::any_of(*found->second, isAlive) ? found->second : nullptr;
}

void Deliver(const Message& message) {
    try {
        // Holding the list keeps it alive even if a handler calls Clear during the walk.
        const std::shared_ptr<const Entries> entries = FindEntries(message.GetEnvelope(), message.Type());
        if (!entries) Fail("No presenter takes {}", message.Name());
        for (const Handlers::Entry& entry : *entries) {
            // An entry without a call comes from IgnoreCatchUp. It counts as a taker, so the
            // message is neither reported as an error nor played live.
            if (!entry.presenter || !entry.call) continue;
            // The call may drop the last share of its own presenter.
            const auto keepAlive = entry.presenter->weak_from_this().lock();
            entry.call(*entry.presenter, message.Record());
        }
    } catch (const std::exception& failure) {
        data::Analytics().gameAnalytics->NewErrorEvent("Error",
                                                       Format("{0} \n {1} \n ", message.Name(), failure.what()));
        Log::Exception(failure);
    }
}

void FastForward(const Message& message) {
    // A type filed by Both is replayed to its catch-up handlers. One filed by Live alone is
    // delivered live, and other envelopes stay as they are.
    const bool hasCatchUp = message.GetEnvelope() == Envelope::Live && Takes(Envelope::CatchUp, message.Type());
    Deliver(hasCatchUp ? message.In(Envelope::CatchUp) : message);
}

}  // namespace

void Register(const Handlers& handlers) {
    for (const Handlers::Entry& entry : handlers.Entries()) {
        std::shared_ptr<const Entries>& filed = Global<Registry>().entries[{entry.envelope, entry.type}];
        // A delivery in progress keeps walking the old list, so a presenter registered meanwhile
        // gets only later messages of that type.
        auto longer = filed ? std::make_shared<Entries>(*filed) : std::make_shared<Entries>();
        longer->push_back(entry);
        filed = std::move(longer);
    }
}

void Clear() {
    // The new state is in place before the old one is destroyed, so whatever runs as handlers and
    // messages go finds an empty registry.
    std::exchange(Global<Registry>(), {});
}

void SetReady() {
    Registry& registry = Global<Registry>();
    registry.isReady = true;
    // Looks at isReady anew each round, because a handler may call Clear and the rest must then
    // not be replayed.
    while (registry.isReady && !registry.waiting.empty()) {
        // Taken out of the queue first, since a Clear during delivery would otherwise destroy the
        // message being read.
        const Message next = std::move(registry.waiting.front());
        registry.waiting.pop_front();
        FastForward(next);
    }
}

bool IsReady() {
    return Global<Registry>().isReady;
}

void InvokePresenters(const Message& message) {
    if (IsReady()) return Deliver(message);
    Global<Registry>().waiting.push_back(message);
}

bool Takes(Envelope envelope, const TypeInfo& type) {
    return FindEntries(envelope, type) != nullptr;
}

}  // namespace dezaz::match::PresenterRegistry
