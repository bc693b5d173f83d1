#pragma once

#include <memory>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/Signal.h"
#include "foundation/locator/Service.h"
#include "meta/seasonpass/model/Season.h"

namespace dezaz::meta::season {

// Holds the season and makes every change to it. Without a running season nothing happens.
class SeasonPassService final : public Object, public foundation::Service {
public:
    // Forgets the season that is held, which may be another account's, and loads the running one.
    void SendSeasonPassDataGetterRequest(Action onSuccess, Action onFailure);
    // Makes it the season that is held.
    void Hold(Season season);

    // Null when none is loaded. An open page keeps it over a new load, and beyond its end.
    std::shared_ptr<const Season> RetrieveSeasonPass() const { return season_; }
    bool IsAnySeasonPassActive() const;
    // Of the season's points; empty without a running season.
    std::string CurrencyImageUrl() const;

    // Adds what a match has earned; the backend has counted it by itself.
    void Progress(int amount);
    // Of the last match, for the main menu to show.
    int LastProgressAmount() const { return lastProgressAmount_; }

    // Only a claimable tier is asked for, once at a time. A refusal is told by a toast.
    Task<> ClaimReward(Plan plan, int step);
    // An owned plan is not sold, nor a second one while a payment runs.
    Task<> Subscribe(Plan plan);

    // The score, a claim's state or the owned plan.
    Signal<> changed;
    Signal<> subscribed;

private:
    Task<> Load();
    void AnnounceChange();

    std::shared_ptr<Season> season_;
    int lastProgressAmount_ = 0;
    bool isSubscribing_ = false;
};

// The one in the service locator.
SeasonPassService& SeasonPass();

}  // namespace dezaz::meta::season
