#pragma once

#include <string>

#include "engine/async/Task.h"
#include "match/board/views/ShownOrHiddenView.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class InGameShopIconView final : public ButtonView {};

// The table's side of the shop: its icon, and how a purchase has ended.
class InGameShopPresenter final : public MatchPresenter {
public:
    explicit InGameShopPresenter(MatchScene& matchScene);

    // False also when the shop cannot be asked.
    Task<bool> IsShopAvailable();
    void OpenShop();
    // Shows the outcome that the shop has stored, if there is one, and forgets it.
    void TryShowPurchaseResult();

private:
    Task<> ShowIcon();
    Task<> ShowResultAfterReturn();
    void PresentSuccess(const std::string& shopItemName);
};

}  // namespace dezaz::match
