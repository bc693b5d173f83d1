#pragma once

#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz {
class LoadStateView;
}

namespace dezaz::social {

struct GroupResponse;

// The player's stickers and the open group's; a tap sends one into the chat.
class Popup_ChoseSticker final : public SocialBasePopup {
    REFLECTED(Popup_ChoseSticker)

    void OnStart() override { Load(); }
    void Load();
    void ShowStickers(const GroupResponse& group);
    void onSendSticker(const std::string& id);

    Ref<LoadStateView> state;
    Ref<SceneObject> Content;
    bool hasSent_ = false;
};

}  // namespace dezaz::social
