#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

struct UpdateDraftedSupportsIconView final : foundation::GameEvent {};

// The supporter banners that the player owns and has not yet written, by their ids.
class UnusedBannersService : public foundation::Service {
public:
    // Empty when the request fails.
    virtual Task<std::vector<int>> Request(std::string query) = 0;
    virtual bool HasDraft(int supportId) const = 0;
    virtual void PresentWithDraftData(int supportId) = 0;
};

}  // namespace dezaz::meta
