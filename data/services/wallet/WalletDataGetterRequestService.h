#pragma once

#include <vector>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::data {

struct WalletItem;

// Brings the wallet, the avatars and the stickers up to date after anything that has changed them on the server.
class WalletDataGetterRequestService final : public Object, public foundation::Service {
public:
    // Either callback may be empty. After a failure everything is as it was.
    void SendInventoryDataGetterRequest(Action onSuccess, Action onFailure);
    // For a wallet that came with another reply (ReadWalletEntries).
    void PropagateResponse(const std::vector<WalletItem>& entries);
};

// Refreshes the wallet and then raises WalletDataWasUpdated, whatever has become of the caller meanwhile.
void RefreshWalletAndAnnounce(Action onSuccess = {}, Action onFailure = {});

}  // namespace dezaz::data
