#pragma once

#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz::social {

// Asks before a private chat is deleted.
class Popup_ChatMenuRemoveHistory : public SocialBasePopup {
public:
    void Setup(int opponentId, Action closeChat);

protected:
    virtual void Confirm();
    // What deletes the chat, and lowers the overlay. It does not need the popup.
    Action RemoveHistory() const;

    int opponentId_ = 0;

private:
    REFLECTED(Popup_ChatMenuRemoveHistory)

    void OkBtn();

    Action closeChat_;
};

// Ends the friendship first.
class Popup_ChatMenuRemoveFriend final : public Popup_ChatMenuRemoveHistory {
    void Confirm() override;
};

}  // namespace dezaz::social
