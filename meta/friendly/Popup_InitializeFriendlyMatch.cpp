/*
 * Prices a new lobby and starts its creation. Setup fixes the kind of lobby and then either looks
 * for a group's offer or opens the invitations. The toggle and the discount meet in ShowPrice,
 * which works the price out afresh from both. An attempt to create is marked by
 * isFriendlyButtonPressed: it goes up with the tap, comes down when the flow calls back or the
 * social connection is lost, and Update watches the connection for as long as it is up.
 */
#include "meta/friendly/Popup_InitializeFriendlyMatch.h"

#include "data/services/messages/Popup_Guide.h"
#include "data/services/widgets/CountdownLabel.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Toggle.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/FriendlyMatchStaticTexts.h"
#include "meta/friendly/Popup_Lobby.h"
#include "meta/friendly/setup/InvitationList.h"
#include "meta/friendly/setup/LobbyPrices.h"
#include "realtime/link/FriendlyLobbyEvents.h"
#include "server/support/Utility.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::meta {

using data::Field;

REFLECT(Popup_InitializeFriendlyMatch, Base(foundation::BasePopup), dangiDongiButton, createLobbyPriceText,
        timeLimitedOfferDiscount, permanentOffer, timeLimitedOffer, offerTimeLeft, invitationSection,
        Operation(ShowPrice), Operation(OpenInfoPopup), Operation(TryToCreateLobby))

void Popup_InitializeFriendlyMatch::Setup(SetupLobby kind) {
    identifier = kind;
    // The full price shows at once; SetDiscount lowers it if the groups' reply brings an offer.
    ShowPrice();
    kind == SetupLobby::Group ? LoadGroupOffers() : invitationSection->Open(Bind(this, &BasePopup::Dismiss));
}

void Popup_InitializeFriendlyMatch::ShowPrice() {
    const int price = dangiDongiButton->IsOn() ? LobbySharePrice() : LobbyPrice();
    // The cast drops the fraction of the cut, not of the price: at 25 with a discount of 0.3 the
    // cut is 7.5, taken as 7, and 18 is shown.
    createLobbyPriceText->SetText(PersianNumber(price - static_cast<int>(discount_ * price)));
}

void Popup_InitializeFriendlyMatch::LoadGroupOffers() {
    const auto showOffers = [this](const std::vector<social::GroupData>& groups) {
        const int id = Field<data::LastOpenedGroup>().value;
        const auto* group = FindIf(groups, [id](const social::GroupData& each) { return each.Id == id; });
        // When the last opened group is not among the player's own, both offer widgets stay as
        // they were.
        if (!group) return;
        permanentOffer->SetActive(Contains(Field<data::GroupsThatHavePermanentOffer>().value, id));
        const std::optional<DateTime> end = DateTime::Parse(group->DiscountExpirationTime);
        if (end) SetupTimeLimitedOfferUI(group->Discount, *end);
    };
    social::GroupServer().MyGroups(Bind(this, showOffers), {});
}

void Popup_InitializeFriendlyMatch::SetupTimeLimitedOfferUI(double discount, DateTime end) {
    // A discount of exactly 1 passes and makes the price 0.
    if (discount <= 0 || discount > 1 || end <= server::Utility::GetDateTimeUtc()) return;
    timeLimitedOfferDiscount->SetText(PersianNumber(static_cast<int>(discount * 100)));
    SetDiscount(discount);
    // The end of the countdown hides the offer and brings back the full price, even while the
    // popup is open.
    offerTimeLeft->CountTo(end, Bind(this, [this] { SetDiscount(0); }));
}

void Popup_InitializeFriendlyMatch::SetDiscount(double discount) {
    // Stored first, because ShowPrice reads it.
    discount_ = discount;
    timeLimitedOffer->SetActive(discount > 0);
    ShowPrice();
}

void Popup_InitializeFriendlyMatch::OpenInfoPopup() {
    using namespace FriendlyMatchStaticTexts;
    // The texts begin with a price's bracket, which faces as on a line that runs to the right.
    const auto withPrice = [](int price, std::string_view text) {
        // The two marks isolate the number and the first byte of the text as a left-to-right run.
        // The text must therefore not be empty and must begin with a one-byte character, or substr
        // would throw or cut a letter in two.
        return Format("\u2066{}{}\u2069{}", PersianNumber(price), text.substr(0, 1), text.substr(1));
    };
    data::ShowRichGuide(messageTextFirstPart + withPrice(LobbyPrice(), messageTextSecondPart) +
                        withPrice(LobbySharePrice(), messageTextThirdPart));
}

void Popup_InitializeFriendlyMatch::TryToCreateLobby() {
    if (std::exchange(isFriendlyButtonPressed, true)) return;
    WatchSocialConnection();
    // WatchSocialConnection gives its answer through the flag: if it is down again, there is no
    // connection and the attempt is over.
    if (!isFriendlyButtonPressed) return;
    const Action endAttempt = Bind(this, [this] { isFriendlyButtonPressed = false; });
    // The kind is copied into the callback, so opening the lobby reads nothing from this popup.
    const auto openLobby = [endAttempt, close = Action(Bind(this, &BasePopup::Dismiss)), kind = identifier] {
        endAttempt();
        Popup_Lobby::Open(kind);
        close();
    };
    FriendlyFlow().IsFriendlyMatchShared = dangiDongiButton->IsOn();
    FriendlyFlow().TryToCreateAFriendlyLobby(identifier, openLobby, endAttempt);
}

void Popup_InitializeFriendlyMatch::Update() {
    if (isFriendlyButtonPressed) WatchSocialConnection();
}

// Invitations and a group's notices travel over it. The event also ends a creation that is under way.
void Popup_InitializeFriendlyMatch::WatchSocialConnection() {
    if (social::SocialSocket().Connected()) return;
    // Lowered before the event goes out, so that Update reports a lost connection once for an
    // attempt and not in every frame.
    isFriendlyButtonPressed = false;
    foundation::Events().Propagate(realtime::OnLobbyConnectionProblem(), this);
}

}  // namespace dezaz::meta
