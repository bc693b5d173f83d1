#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta::season {

class SeasonPassTicketOfferCard;

// Sells the tickets side by side, and closes when one is bought.
class Popup_SeasonPassTicketOffer final : public foundation::BasePopup {
public:
    // Opens nothing when there is no card to show.
    static void Open();

private:
    REFLECTED(Popup_SeasonPassTicketOffer)

    Ref<Label> title;
    Ref<data::CountdownLabel> timeLeft;
    std::vector<Ref<SeasonPassTicketOfferCard>> tierCards;
};

}  // namespace dezaz::meta::season
