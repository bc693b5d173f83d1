#pragma once

#include "classic/boards/PlayerTransformSide.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {
class BubbleHandler;
}

namespace dezaz::classic {

// A bubble beside a board that offers the emotes at their prices. It closes after a choice, or by itself.
class Popup_SelectEmote final : public Component {
public:
    // The callback gets the emote's name; paying for it is the caller's business.
    void Setup(Vec2 worldPlace, BoardRelatedPosition position, Callback<const std::string&> requestToSendEmote);
    void Close();

private:
    REFLECTED(Popup_SelectEmote)

    void UpdateInventoryUI();
    void SetupPurchaseButtonsUI();
    void Choose(const std::string& emoteName);

    Ref<data::BubbleHandler> bubbleHandler;
    Ref<SceneObject> bubble;
    Ref<SceneObject> emotePurchaseButtonPresentationParent;
    Ref<SceneObject> inventoryCurrenciesPresentationParent;
    Ref<SceneObject> nothingOnOffer;
    // Empty once the bubble is closing.
    Callback<const std::string&> RequestToSendEmote;
};

}  // namespace dezaz::classic
