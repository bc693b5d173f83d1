#pragma once

#include <map>

#include "engine/base/Signal.h"
#include "rooms/rest/HttpZezuvEviApi.h"

namespace dezaz::rooms {

// Keeps what does not change for as long as it lives, and the caller's room and table for half a minute. Every caller
// gets a record of his own.
class CachedZezuvEviApi final : public HttpZezuvEviApi {
public:
    using HttpZezuvEviApi::HttpZezuvEviApi;

    void InvalidateMyRoomCache() override { Forget(Route::GetMyRoom); }
    void InvalidateTableCache() override { Forget(Route::GetTable); }
    void InvalidateProfileCache() override { Forget(Route::GetMyProfile); }

    // The server was asked for something that costs or returns money, and has perhaps done it.
    Signal<> walletChanged;

private:
    struct Entry {
        ApiResult<JsonNode> answer;
        double expiresAt = 0;
    };
    struct Shelf {
        std::map<std::vector<std::string>, Entry> byArguments;
        // An answer that was on its way while the shelf was cleared is too old to keep.
        int clearings = 0;
    };

    Reply<JsonNode> Send(ApiCall call) override;
    void OnUnreadable(Route route) override { Forget(route); }
    Reply<JsonNode> Read(ApiCall call);
    Reply<JsonNode> Write(ApiCall call);
    void Keep(const ApiCall& call, const ApiResult<JsonNode>& answer);
    void Forget(Route route);

    std::map<Route, Shelf> shelves_;
};

}  // namespace dezaz::rooms
