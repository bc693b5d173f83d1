#pragma once

#include "foundation/app/GameEvent.h"

namespace dezaz::server {

struct AuthenticationEvent : foundation::GameEvent {};

struct LoginSuccessEvent : AuthenticationEvent {};

// The sender of these two is the refused GeneralPurposeRequest. After the first it waits to be sent again.
struct AccessTokenExpiredEvent : AuthenticationEvent {};
struct RefreshTokenExpiredEvent : AuthenticationEvent {};

}  // namespace dezaz::server
