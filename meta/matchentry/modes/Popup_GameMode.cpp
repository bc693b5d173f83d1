/*
 * Lets the player choose a match with or without a game master and passes the choice to the
 * MatchEntry given in Setup. Setup has to come before any press, since the handlers use the entry
 * stored there. Both price views report the end of their discount to UpdateBanner, and both play
 * buttons go through TakeChoice before they act.
 */
#include "meta/matchentry/modes/Popup_GameMode.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/matchentry/DiscountBannerUnityView.h"
#include "meta/matchentry/MatchEntry.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "meta/matchentry/modes/EntryPriceView.h"

namespace dezaz::meta {

REFLECT(Popup_GameMode, Base(data::PatientPopup), withGodButton, disabledFlag, normalPrice, godPrice,
        discountBannerView, Operation(OnWithGodButtonPressed), Operation(OnWithoutGodButtonPressed),
        Operation(OnHintButtonClick))

Popup_GameMode* Popup_GameMode::Setup(MatchEntry& entry) {
    entry_ = &entry;
    // Read once here, so a change of the field while the popup is open does not affect the button.
    isActiveGod = data::Field<data::IsActiveGod>().value;
    disabledFlag->SetActive(!isActiveGod);
    if (!isActiveGod) withGodButton->GetObject().GetComponent<Image>()->SetSkin("grey");
    // With a choice of engines the prices stand on its buttons.
    if (PrescribedEngine(GameMode::WithoutGod)) ShowCosts();
    return this;
}

void Popup_GameMode::ShowCosts() {
    const MatchTypeDataProviderService& types = MatchTypeProvider();
    const MatchTypeListItemDto* type = types.GetByName(match_type_names::serverRun);
    // Stands in when the list lacks the type, and also when the type is there without an entry
    // cost.
    const int fallback = data::Field<data::NormalModeServerAuthoritativeMatchEntryCost>().value;
    const Action updateBanner = Bind(this, &Popup_GameMode::UpdateBanner);
    normalPrice->Show(type ? type->EntryCost.value_or(fallback) : fallback,
                      types.GetDiscount(match_type_names::serverRun), updateBanner);
    // With a game master the cost depends on the seat, which Popup_PlayerMode asks for later, so
    // only the discount appears here.
    godPrice->ShowDiscountAlone(types.GetDiscount(match_type_names::serverRunWithGod), updateBanner);
    UpdateBanner();
}

void Popup_GameMode::UpdateBanner() {
    // Both discounts are read anew, so when one ends while the other still runs, the banner stays.
    discountBannerView->SetShown(MatchTypeProvider().GetDiscount(match_type_names::serverRun).IsActive() ||
                                 MatchTypeProvider().GetDiscount(match_type_names::serverRunWithGod).IsActive());
}

bool Popup_GameMode::TakeChoice() {
    // Comes before the funnel event, so a refused press is not counted.
    if (!TakeAnswer()) return false;
    if (data::Field<data::IsThisUsersFirstGameplaySession>().GetBool())
        foundation::Events().Propagate(foundation::micro_events::TapOnGameModeButtonFunnel(), this);
    return true;
}

void Popup_GameMode::OnWithoutGodButtonPressed() {
    if (TakeChoice()) entry_->PlayWithoutGod();
}

void Popup_GameMode::OnWithGodButtonPressed() {
    if (!TakeChoice()) return;
    // The answer is already taken at this point: the player gets the toast, and no match is
    // started.
    if (!isActiveGod) return foundation::Toast("بازی با ناظر در حال حاظر در دسترس نیست، لطفا بعدا مراجعه کنید.");
    entry_->PlayWithGod();
}

void Popup_GameMode::OnHintButtonClick() {
    data::OpenMessagePopup().Setup(data::DialogTexts::title_GameModeHint, data::DialogTexts::message_GameModeHint);
}

}  // namespace dezaz::meta
