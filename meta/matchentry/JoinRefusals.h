#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Action.h"

namespace dezaz::meta {

struct CanJoinResponseData;

enum class JoinSeat { Player, GameMaster };

// Notes that the player is being told so. OfferCoins does that, and tells him with a way to the shop.
void ReportLackOfCoins();
void OfferCoins();
// Its end is in Unix seconds.
void ShowBan(std::int64_t end);
// A match that was found or filled could not begin; the source is that of SearchListener.
void ShowStartFailure(std::string_view source, Action returnHome);

// Keeps the end of a ban that the reply names.
void StoreBan(const CanJoinResponseData& reply);
// Tells the player why he may not join; an unknown code shows nothing.
void ShowJoinRefusal(const CanJoinResponseData& refusal, JoinSeat seat);
// Whether a request's failure text says that the backend was not reached.
bool IsConnectionFailure(std::string_view failure);
void ShowNoConnection();

// "01 روز 05 دقیقه ", until the moment in Unix seconds. Empty when that is less than a minute away, or past.
std::string GetRemainingBlockTime(std::int64_t deadline);

}  // namespace dezaz::meta
