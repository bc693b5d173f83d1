#pragma once

#include "match/link/Handlers.h"

// The switchboard between the game server's messages and the presenters of the running match. Until the scene has
// built them all, messages wait; they are then replayed as a catch-up.
namespace dezaz::match::PresenterRegistry {

// Presenters of the same message get it in the order of their registration.
void Register(const Handlers& handlers);
// Forgets presenters and waiting messages, and waits again. A presenter may call it.
void Clear();
void SetReady();
bool IsReady();

//   PresenterRegistry::InvokePresenters(Message::Live(DayAnnouncementResponse{.Day = 2}));
//
// A message that nobody takes is reported as an error. So is a presenter that throws, and those after it are left out.
void InvokePresenters(const Message& message);
// Whether a living presenter takes that type in that envelope.
bool Takes(Envelope envelope, const TypeInfo& type);

}  // namespace dezaz::match::PresenterRegistry
