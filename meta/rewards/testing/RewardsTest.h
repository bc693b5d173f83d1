/*
 * Lets reward tests compare what the backend holds for the player with what the header shows. The
 * two may differ while an animation is still counting up.
 */
#pragma once

#include "app/testing/ClientTest.h"
#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/ApplicationManagerSceneController.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/menu/MetaHUDController.h"

namespace dezaz::meta {

struct RewardsTest : ClientTest {
    static int PlayerId() { return data::OwnPlayerId(); }
    // Asks the backend under its lock, not the client's wallet, which can lag behind until a
    // refresh.
    int Held(std::string_view currency) { return backend.Lock()->holdings.Amount(PlayerId(), currency); }
    // The label's text as shown, so tests compare it with PersianNumber and not with a number.
    static std::string HeaderCoins() {
        return foundation::ServiceLocator::Find<MetaHUDController>()
            .CoinSection()
            .GetComponentInChildren<Label>()
            ->Text();
    }

    // Takes what the result popup shows, and lets its burst end.
    void Collect() {
        Play({"Popup_RewardResult/collect"});
        Player().WaitUntilGone("Popup_RewardResult");
    }
};

}  // namespace dezaz::meta
