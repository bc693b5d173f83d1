#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::classic {

// The sticker picker of a match. It shows two rows until it is extended.
class Popup_Sticker final : public foundation::BasePopup {
public:
    void Setup(Callback<const std::string&> onSend, Action onSent);

private:
    REFLECTED(Popup_Sticker)

    void OnSendSticker(const std::string& uniqueId);
    void OnExtendPopup();

    Ref<SceneObject> list;
    Ref<SceneObject> stickerContainer;
    Ref<SceneObject> extendButton;
    Callback<const std::string&> sendSticker;
    Action closeStickerPopup;
};

}  // namespace dezaz::classic
