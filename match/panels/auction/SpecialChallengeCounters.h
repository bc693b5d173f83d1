/*
 * Integer counters kept in the device preferences. A counter object holds just its key, and
 * Increment reads the stored number, adds one and writes it back.
 */
#pragma once

#include "engine/device/Device.h"

namespace dezaz::match {

// How often something has happened on this installation.
struct SpecialChallengeCounter {
    int Get() const { return Device::Preferences().GetInt(prefsKey); }
    void Increment() const { Device::Preferences().SetInt(prefsKey, Get() + 1); }

    const char* prefsKey;
};

inline constexpr SpecialChallengeCounter auctionOpenCount{"NewGameplay.SpecialChallenge.AuctionOpenCount"};
inline constexpr SpecialChallengeCounter auctionPopupOpenCount{"NewGameplay.SpecialChallenge.PopupOpenCount"};

}  // namespace dezaz::match
