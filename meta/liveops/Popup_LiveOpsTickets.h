/*
 * Shows an event's tickets and passes on the presses of two buttons, one to a web link and one to
 * a callback. Both targets come from Setup, so it has to run first.
 */
#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/liveops/LiveOpsElement.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class Popup_LiveOpsTickets final : public foundation::BasePopup {
public:
    void Setup(const std::vector<LiveOpsTicketData>& tickets, const TicketsPopupData& page, Action ticketPopupCallback);
    void OpenInstagramURL() const;
    void OpenTicketIntroductionPopup() { Call(openTicketIntroductionCallback_); }

private:
    REFLECTED(Popup_LiveOpsTickets)

    Template ticketObj;
    Ref<SceneObject> ticketsScrollContent, noTickets, linkButton;
    Ref<Label> linkText;
    Ref<Image> bannerImage;
    // Empty if the event has no link, and the link button is off then.
    std::string linkURL_;
    Action openTicketIntroductionCallback_;
};

}  // namespace dezaz::meta
