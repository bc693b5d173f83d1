#pragma once

#include "engine/async/Task.h"
#include "engine/net/http/Url.h"

// Plays the browser for the pages of the stand-in gateway, so that a web payment needs none.
namespace dezaz::shop::payment {

bool IsLocalPayPage(const Url& page);
// Ends as a browser would: with the return link, if the player chose to pay or to fail, and with the focus.
Task<> ShowLocalPayPage(std::string address);
bool IsLocalPayPageOpen();

}  // namespace dezaz::shop::payment
