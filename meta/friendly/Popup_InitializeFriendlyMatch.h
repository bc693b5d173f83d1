#pragma once

#include "engine/base/DateTime.h"
#include "foundation/ui/BasePopup.h"
#include "meta/friendly/SetupLobby.h"

namespace dezaz {
class Label;
class Toggle;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta {

class InvitationList;

// Where the player chooses who pays and makes a lobby; among friends it also lists his invitations.
class Popup_InitializeFriendlyMatch final : public foundation::BasePopup {
public:
    // A group's lobby is for the one in LastOpenedGroup.
    void Setup(SetupLobby kind);

private:
    REFLECTED(Popup_InitializeFriendlyMatch)

    void Update() override;
    void ShowPrice();
    void LoadGroupOffers();
    void SetupTimeLimitedOfferUI(double discount, DateTime end);
    void SetDiscount(double discount);
    void OpenInfoPopup();
    void TryToCreateLobby();
    void WatchSocialConnection();

    Ref<Toggle> dangiDongiButton;
    Ref<Label> createLobbyPriceText, timeLimitedOfferDiscount;
    Ref<SceneObject> permanentOffer, timeLimitedOffer;
    Ref<data::CountdownLabel> offerTimeLeft;
    Ref<InvitationList> invitationSection;

    SetupLobby identifier = SetupLobby::FriendlyMatch;
    // A share of the price, from 0 to 1.
    double discount_ = 0;
    bool isFriendlyButtonPressed = false;
};

}  // namespace dezaz::meta
