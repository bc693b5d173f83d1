/*
 * Asks which seat the player wants in a match with a game master and starts matchmaking for it.
 * Setup keeps the entry and the engine; the engine selects the prices and goes along with either
 * answer. Asking for the hint uses up this popup's answer, so the hint popup has the entry ask the
 * question again when it closes.
 */
#include "meta/matchentry/modes/Popup_PlayerMode.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/matchentry/DiscountBannerUnityView.h"
#include "meta/matchentry/MatchEntry.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "meta/matchentry/modes/EntryPriceView.h"

namespace dezaz::meta {

REFLECT(Popup_PlayerMode, Base(data::PatientPopup), godPrice, playerPrice, discountBannerView,
        Operation(OnGodButtonPressed), Operation(OnPlayerButtonPressed), Operation(OnHintButtonClick))
REFLECT(Popup_PlayerModeHint, Base(foundation::BasePopup), Operation(ClosePopup))

Popup_PlayerMode* Popup_PlayerMode::Setup(MatchEntry& entry, ServerModeChoice serverModeChoice) {
    entry_ = &entry;
    _serverModeChoice = serverModeChoice;
    ShowCosts();
    return this;
}

void Popup_PlayerMode::ShowCosts() {
    const bool isServerRun = _serverModeChoice == ServerModeChoice::ServerAuthoritative_Zura;
    const char* typeName = isServerRun ? match_type_names::serverRunWithGod : match_type_names::classicWithGod;
    const MatchTypeListItemDto* type = MatchTypeProvider().GetByName(typeName);
    if (!type) {
        // Without the match type there is no discount to show. The stored cost of the game
        // master's seat is the same for both engines, while the player's differs.
        godPrice->Show(data::Field<data::GodEntryCost>().value);
        return playerPrice->Show(isServerRun ? data::Field<data::GodModeServerAuthoritativeMatchEntryCost>().value
                                             : data::Field<data::GodModeMatchEntryCost>().value);
    }
    const MatchTypeDiscountData discount = MatchTypeProvider().GetDiscount(typeName);
    discountBannerView->SetShown(discount.IsActive());
    // Both seats share one discount, so a single countdown is enough to hide the banner.
    godPrice->Show(type->GodEntryCost.value_or(0), discount, [this] { discountBannerView->SetShown(false); });
    playerPrice->Show(type->EntryCost.value_or(0), discount);
}

void Popup_PlayerMode::OnGodButtonPressed() {
    if (TakeAnswer()) entry_->StartGodMatchmaking(_serverModeChoice, JoinSeat::GameMaster);
}

void Popup_PlayerMode::OnPlayerButtonPressed() {
    if (TakeAnswer()) entry_->StartGodMatchmaking(_serverModeChoice, JoinSeat::Player);
}

void Popup_PlayerMode::OnHintButtonClick() {
    if (!TakeAnswer()) return;
    // Captures copies of the entry and the engine, not this popup, which has had its answer and
    // may be gone when the hint closes.
    const auto reopen = [entry = entry_.Get(), engine = _serverModeChoice] { entry->AskForSeat(engine); };
    if (auto* hint = foundation::Popups().OpenPopup<Popup_PlayerModeHint>()) hint->Setup(Bind(entry_.Get(), reopen));
}

void Popup_PlayerModeHint::Setup(Action onClose) {
    onClose_ = std::move(onClose);
}

void Popup_PlayerModeHint::ClosePopup() {
    Dismiss();
    // The action is taken out of the field before it runs, so a second close finds it empty and
    // does not ask for the seat twice.
    Call(std::exchange(onClose_, {}));
}

}  // namespace dezaz::meta
