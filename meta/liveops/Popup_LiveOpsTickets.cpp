/*
 * Lists the player's tickets for an event, one row for each, with a banner and an optional link.
 * Setup stores the link and the callback, which the button handlers use later. It adds rows
 * without clearing earlier ones, so it is meant to run once for each opened popup.
 */
#include "meta/liveops/Popup_LiveOpsTickets.h"

#include "data/assets/images/RemoteImage.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::meta {

struct TicketSingleObject final : Component {
    Ref<Label> ticketText;
};

REFLECT(TicketSingleObject, ticketText)
REFLECT(Popup_LiveOpsTickets, Base(foundation::BasePopup), ticketObj, ticketsScrollContent, noTickets, linkButton,
        linkText, bannerImage, Operation(OpenInstagramURL), Operation(OpenTicketIntroductionPopup))

void Popup_LiveOpsTickets::Setup(const std::vector<LiveOpsTicketData>& tickets, const TicketsPopupData& page,
                                 Action ticketPopupCallback) {
    linkURL_ = page.linkUrl;
    openTicketIntroductionCallback_ = std::move(ticketPopupCallback);
    // An event without a link gets no button, so the launcher is not handed an empty address from
    // it.
    linkButton->SetActive(!linkURL_.empty());
    // With no text from the server, the label keeps the one it already has.
    if (!page.linkText.empty()) linkText->SetText(page.linkText);
    noTickets->SetActive(tickets.empty());
    for (const LiveOpsTicketData& ticket : tickets) {
        Instantiate<TicketSingleObject>(ticketObj, ticketsScrollContent)->ticketText->SetText(Isolate(ticket.ticket));
    }
    data::ShowRemoteImage(*bannerImage, page.bannerLinkUrl);
}

void Popup_LiveOpsTickets::OpenInstagramURL() const {
    Device::Launcher().OpenUrl(linkURL_);
}

}  // namespace dezaz::meta
