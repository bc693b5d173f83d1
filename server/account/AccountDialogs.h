#pragma once

#include "engine/base/Action.h"

namespace dezaz {
class Object;
}

// The three popups that the account service opens by itself.
namespace dezaz::server::AccountDialogs {

void ShowThrottled();
void ShowCodeExpired();
// Can be left only by trying again or by quitting. Returns the popup.
Object* ShowSignInFailed(Action tryAgain);

}  // namespace dezaz::server::AccountDialogs
