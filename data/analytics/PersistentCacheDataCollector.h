#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::data {

// The configuration asset "PersistentCacheConfig".
struct PersistentCacheConfig {
    // Of the cache service; empty when the backend serves its paths.
    std::string baseUrl;
};

// Keeps a copy of the flags HasUserEverPurchased and FirstAppOpen on a server, where it outlives a reinstallation. Both
// only ever turn true, so of two values true wins. Any callback may be empty.
namespace PersistentCacheDataCollector {

// Fetches the copy, unless this device has written it.
void CollectCachedDataIfApplicable(Action onComplete, Action onFail);
void SendCachedData(Action onComplete = {}, Action onFail = {});

// Sets FirstAppOpen, and calls back unless the copy shows that the player has opened the game before.
void RecordFirstOpening(Action onFirstOpening);

}  // namespace PersistentCacheDataCollector

}  // namespace dezaz::data
