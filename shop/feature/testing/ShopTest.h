#pragma once

#include "app/testing/ClientTest.h"
#include "shop/feature/standin/Catalogue.h"

namespace dezaz::shop::packages {

// The whole client at the shop's page. A card is named after its package: "package8".
class ShopTest : public ClientTest {
protected:
    ShopTest();

    // With so many gems, and the coins of a new player.
    void SignInWith(int gems);
    void VisitShop();
    void GoHome();
    // Scrolls to the card, and gives its name once it has popped up.
    std::string CardOf(int packageId);
    // Through the preview, where it has one.
    void Buy(int packageId);
    std::string ButtonTextOf(int packageId);
    bool IsOnSale(int packageId);
    // Confirms the dialog with that message.
    void Acknowledge(std::string_view message);

    // The first of today's goods of that type.
    const standin::market::Package& Daily(standin::market::PackageType type);
    int Held(std::string_view currency) { return backend.Lock()->holdings.Amount(playerId, currency); }

    int playerId = 0;
};

}  // namespace dezaz::shop::packages
