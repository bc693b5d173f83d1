/*
 * Sends the typed gift code behind the loading overlay and turns the outcome into a success
 * message or a refusal inside the popup. The handler is a coroutine: it resumes after the reply,
 * refreshes the wallet and inventory on both outcomes, and then branches. Success announces the
 * profile change, closes the popup and opens the message; failure keeps the popup open for another
 * try.
 */
#include "meta/engagement/giftcode/Popup_GiftCode.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/UiSound.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::meta {

namespace {

// The code is used up whatever the body says, so the wallet is asked for anew and not read from it.
struct GiftCodeResponse {};

struct GiftCodeRequest final : server::GeneralPurposeMainServerRequest<GiftCodeResponse> {
    explicit GiftCodeRequest(const std::string& giftCode)
        : GeneralPurposeMainServerRequest(Post("/api/player/gift-code/", {{"code", giftCode}})) {}
};

// Reads the refusal from the "code" field of the error body. A body that is not JSON, such as an
// empty one, parses to an empty node and ends in the general text.
const char* GiftCodeRefusalText(const std::string& reply) {
    const std::string code = JsonNode::Parse(reply).ValueOr({})["code"].AsString();
    if (code == "code_already_used") return "از کد قبلا استفاده شده است.";
    if (code == "gift_code_not_found") return "کد نامعتبر است.";
    return data::DialogTexts::message_ReferralRequestError;
}

}  // namespace

REFLECT(Popup_GiftCode, Base(foundation::BasePopup), inputGiftCode, errorText, Operation(OnSubmitButtonPressed))

Task<> Popup_GiftCode::OnSubmitButtonPressed() {
    // The blank test runs first, so an empty submit does not set the flag. A second press while
    // the request is out finds the flag true and leaves without sending.
    if (IsBlank(inputGiftCode->Text()) || std::exchange(isSubmitted_, true)) co_return;
    errorText->SetText("");
    const auto reply = co_await data::SendUnderOverlay(std::make_shared<GiftCodeRequest>(inputGiftCode->Text()));
    // A code whose reply was lost may have paid.
    data::RefreshWalletAndAnnounce();
    shop::NotifyInventoryChanged();
    if (!reply) {
        isSubmitted_ = false;
        co_return errorText->SetText(GiftCodeRefusalText(reply.Message()));
    }
    foundation::Events().Propagate(foundation::UserProfileWasUpdated(), this);
    Dismiss();
    data::OpenMessagePopup().Setup(data::DialogTexts::title_GiftCode, data::DialogTexts::message_GiftCode);
    foundation::PlayUiSound(data::SoundType::OnLoadClaimReward);
}

}  // namespace dezaz::meta
