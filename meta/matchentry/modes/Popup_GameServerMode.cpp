/*
 * Asks the player which engine should run the match and hands the answer to the callback from
 * Setup. The configuration's offer for the mode decides each button's caption and whether it can
 * be pressed. Prices appear only for a match without a game master.
 */
#include "meta/matchentry/modes/Popup_GameServerMode.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "meta/matchentry/modes/EntryPriceView.h"
#include "meta/matchentry/modes/MatchMakingServerChooserButton.h"

namespace dezaz::meta {
namespace {

void OfferEngine(MatchMakingServerChooserButton& button, const std::optional<foundation::MatchEngineOffer>& offer,
                 int version) {
    constexpr int unbounded = -1;
    // Without an offer the template's caption stays, and the button is disabled below.
    if (offer) button.SetText(offer->ButtonText);
    // Both bounds are inclusive: with a minimum of 5 and an unbounded maximum, version 5 enables
    // the button and version 4 does not. The test for an offer must stay first, since the later
    // operands read through the optional.
    button.SetActivationState(offer && offer->IsActive &&
                              (offer->MinimumVersion == unbounded || version >= offer->MinimumVersion) &&
                              (offer->MaximumVersion == unbounded || version <= offer->MaximumVersion));
}

}  // namespace

REFLECT(Popup_GameServerMode, Base(data::PatientPopup), ServerAuthModeButton, nakamaModeButton,
        Operation(OnServerAuthModeButtonPressed), Operation(OnNakamaModeButtonPressed), Operation(OnHintButtonClick))

Popup_GameServerMode* Popup_GameServerMode::Setup(GameMode mode, Callback<ServerModeChoice> onChosen) {
    OnServerModeChosen = std::move(onChosen);
    const foundation::GameModeOffer offer = OfferFor(mode);
    const auto& application = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>();
    OfferEngine(*ServerAuthModeButton, offer.ServerAuthoritative, application.GetZuraMatchmakingVersion());
    // Each engine is measured against its own version number, so one can be disabled while the
    // other stays usable.
    OfferEngine(*nakamaModeButton, offer.ClientAuthoritative, application.GetNakamaVersion());
    // A match with a game master has two prices, which the next popup shows.
    if (mode == GameMode::WithGod) return this;
    // The costs come from stored fields and only the discounts from the match types. No end
    // callback is needed, as the price view returns to the full cost by itself.
    ServerAuthModeButton->Price().Show(data::Field<data::NormalModeServerAuthoritativeMatchEntryCost>().value,
                                       MatchTypeProvider().GetDiscount(match_type_names::serverRun));
    nakamaModeButton->Price().Show(data::Field<data::NormalMatchEntryCost>().value,
                                   MatchTypeProvider().GetDiscount(match_type_names::classic));
    return this;
}

void Popup_GameServerMode::Choose(ServerModeChoice choice) {
    // A refused press never reaches the callback.
    if (TakeAnswer()) Call(OnServerModeChosen, choice);
}

void Popup_GameServerMode::OnHintButtonClick() {
    data::OpenMessagePopup().Setup(data::DialogTexts::title_GameServerModeHint,
                                   data::DialogTexts::message_GameServerModeHint);
}

}  // namespace dezaz::meta
