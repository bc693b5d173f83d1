#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {

// Shows one item that the server has granted, and refreshes the wallet.
class Popup_RewardResult final : public foundation::BasePopup {
public:
    // The picture is the shop item of that id, or of the item's name when the id is empty.
    Popup_RewardResult* Setup(const std::string& itemName, int amount, const std::string& imageID);

private:
    REFLECTED(Popup_RewardResult)

    Ref<Image> itemImage;
    Ref<Label> amountText;
};

}  // namespace dezaz::data
