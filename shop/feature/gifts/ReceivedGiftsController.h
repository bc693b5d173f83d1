#pragma once

#include "engine/async/Task.h"
#include "engine/scene/Component.h"
#include "shop/feature/ShopMenuContracts.h"

namespace dezaz::shop::packages {

class Popup_RecivedGifts;

// A service for as long as the menu that holds it lives. One showing runs at a time.
class ReceivedGiftsController final : public Component, public ReceivedGiftsControllerService {
public:
    void ShowReceivedGiftIfAny() override;

private:
    void OnCreated() override;
    Task<> Show();

    Task<> showing_;
};

}  // namespace dezaz::shop::packages
