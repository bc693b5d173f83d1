/*
 * Asks for the id of a gift's receiver, looks the player up and passes him to whoever awaits the
 * popup. Confirming runs FindPlayer, which either shows an error at the input field and leaves the
 * popup open, or settles the answer, stores the receiver and closes.
 */
#include "shop/feature/gifts/Popup_FindPlayertoSendGift.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/panels/player/ProfileRequesters.h"
#include "shop/feature/gifts/SendingGifts.h"

namespace dezaz::shop::packages {
namespace {

// Takes the id by value, so the coroutine owns it while the request is under way.
Task<std::optional<match::ProfileResponse>> LookUpUnderOverlay(std::string velkorId) {
    // These would name another path, however they are escaped.
    if (velkorId.empty() || velkorId == "." || velkorId == "..") co_return std::nullopt;
    auto& lookup = foundation::ServiceLocator::Find<match::PlayerProfileGetterWithOrganizationIdRequestService>();
    data::Overlay().StartShowingLoadingOverlay();
    const auto profile = co_await lookup.SendRequest(velkorId);
    data::Overlay().StopShowingLoadingOverlay();
    co_return profile;
}

}  // namespace

REFLECT(Popup_FindPlayertoSendGift, Base(foundation::BasePopup), velkorIdInputField, Operation(OnConfirmButtonClicked))

Task<> Popup_FindPlayertoSendGift::FindPlayer() {
    // Spaces around the id and Persian digits are accepted: " ۱۲ " is looked up as "12".
    const auto profile = co_await LookUpUnderOverlay(ToAsciiDigits(Trim(velkorIdInputField->Text())));
    // A profile that comes back without an id counts as not found.
    if (!profile || profile->VelkorId.empty())
        co_return velkorIdInputField->InvokeError("آی دی وارد شده اشتباه است. لطفا آی دی صحیح را وارد کنید!");
    // Compares the id that the server returned, not the text that was typed.
    if (profile->VelkorId == OwnPlayerInfo().playerVelkorId)
        co_return velkorIdInputField->InvokeError("ایدی خود را وارد نکنید!");

    const PlayerInfoModel receiver{profile->Id, profile->VelkorId, profile->ProfileName, profile->AvatarId};
    // The receiver is stored only if this call settled the answer, so a second confirmation cannot
    // replace the first choice.
    if (answer_.Resolve(receiver)) ChooseGiftedPlayer(receiver);
    Dismiss();
}

void Popup_FindPlayertoSendGift::OnDestroyed() {
    // The first answer stands: after a choice this changes nothing, otherwise it frees the waiting
    // caller.
    answer_.Resolve(std::nullopt);
    BasePopup::OnDestroyed();
}

}  // namespace dezaz::shop::packages
