/*
 * Brings made-up server messages to the match's presenters, either through the registry or
 * straight to one presenter, and supplies the times, turns and roles that fill them.
 */
#include "devtools/ingame/DevTools.h"

namespace dezaz::devtools {

void Deliver(const match::Message& message) {
    const bool isTaken = match::PresenterRegistry::Takes(message.GetEnvelope(), message.Type());
    Expect(isTaken, "No presenter takes {}", message.Name());
    match::PresenterRegistry::InvokePresenters(message);
}

void DeliverTo(match::MatchPresenter& presenter, const match::Message& message) {
    match::Handlers handlers(&presenter);
    presenter.Listen(handlers);
    // Listen has filled a list made for this call, so no registration is needed. An entry must
    // match in envelope as well as type: a handler for live messages is passed over when the
    // message is a catch-up.
    for (const match::Handlers::Entry& entry : handlers.Entries()) {
        const bool fits = entry.envelope == message.GetEnvelope() && entry.type == &message.Type();
        if (fits && entry.call) entry.call(presenter, message.Record());
    }
}

DateTime Now() {
    return match::MatchScene::Now();
}

DateTime In(double seconds) {
    return Now().AddSeconds(seconds);
}

match::PlayerTurnDto Turn(int current, int next, double seconds) {
    return {current, next, Now(), In(seconds)};
}

match::RoleType GetRoleTypeFromString(const std::string& roleName) {
    const auto role = ParseEnum<match::RoleType>(Contains(roleName, "RoleType") ? roleName : roleName + "RoleType");
    Expect(role, "\"{}\" names no role", roleName);
    return *role;
}

}  // namespace dezaz::devtools
