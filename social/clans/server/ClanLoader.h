/*
 * Takes requests for clan base data and for clan data through one service interface, each with an
 * action for completion and one for failure, and declares the loading behind them as coroutine
 * tasks.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/base/Object.h"
#include "social/clans/ClanDataGetterRequesterService.h"

namespace dezaz::social::clans {

// Fills the ClanContainer from the backend.
class ClanLoader final : public Object, public ClanDataGetterRequesterService {
public:
    void SendClanBaseDataRequest(Action onComplete, Action onFailure) override;
    void SendClanDataRequest(Action onComplete, Action onFailure) override;

private:
    Task<> LoadTerms();
    Task<> LoadAndPublish(Action onComplete, Action onFailure);

    int newestLoad_ = 0;
};

}  // namespace dezaz::social::clans
