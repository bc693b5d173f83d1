#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "social/clans/rules/ClanResult.h"

namespace dezaz::social::clans {

// What the screens do around an action. These belong to no screen, so the overlay comes down whatever becomes of it.

// Tells the result. After a success the popups close, on a wallet and a clan read anew. After a failure that leaves
// doubt these are read too, behind the popups.
void FinishWith(const ClanResult& result);
// Waits for the result behind the overlay, which also keeps second taps away.
Task<> FinishAction(Task<ClanResult> run, Callback<const ClanResult&> finish = FinishWith);

// Loads the clan behind the overlay, and goes on however that has ended.
void ReloadClanThen(Action next);

void AskYesOrNo(std::string title, std::string question, Action onYes);
void OpenGuide(std::string text);

}  // namespace dezaz::social::clans
