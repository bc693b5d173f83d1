/*
 * Takes a new name from the player, checks it locally and passes it to the account manager. Setup
 * has to run first, because the price it stores decides the coin check and goes into the reported
 * event. A press on confirm shows the first problem found and stops there; without one it sends
 * the name, raises the overlay, closes the popup and reports the spending.
 */
#include "meta/profile/Popup_EditProfileName.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "server/account/UserAccountManager.h"
#include "server/screens/AccountInputRules.h"

namespace dezaz::meta {
namespace {

// Empty for a name that may be sent.
std::string_view ProblemWithName(std::string_view name, int cost) {
    // Counted in UTF-16 units, not bytes: a four-letter Persian name is 4 here, though it fills 8
    // bytes in UTF-8.
    const size_t length = Utf16Length(name);
    if (length < server::shortestName || length > server::longestName)
        return ProfileStaticTexts::ProfileNameLengthIsntCorrect;
    if (!server::HasOnlyNameCharacters(name)) return ProfileStaticTexts::ProfileNamePatternIsntCorrect;
    // A price of 0 skips the wallet, so a free change cannot fail for want of coins. Coming last,
    // this check speaks up for names that are otherwise valid.
    if (cost > 0 && !data::Wallet().DoIHaveEnoughCurrency("coin", cost))
        return data::DialogTexts::message_ChangeProfileNameError;
    return {};
}

}  // namespace

REFLECT(Popup_EditProfileName, Base(foundation::BasePopup), inputName, errorText, costText,
        Operation(OnInputNewNameConfirmButtonClick), Operation(ClosePopup))

void Popup_EditProfileName::Setup(int price) {
    cost = price;
    costText->SetText(PersianNumber(cost));
    foundation::PlayUiSound(data::SoundType::OpenPopup);
}

void Popup_EditProfileName::ShowError(std::string_view text) {
    errorText->SetText(std::string(text));
    // An empty text hides the label, which clears the message of an earlier try.
    errorText->SetActive(!text.empty());
}

void Popup_EditProfileName::OnInputNewNameConfirmButtonClick() {
    using namespace foundation::micro_events;
    const std::string name = inputName->Text();
    const std::string_view problem = ProblemWithName(name, cost);
    foundation::PlayUiSound(data::SoundType::ButtonClick);
    ShowError(problem);
    if (!problem.empty()) return;

    foundation::ServiceLocator::Find<server::UserAccountManager>().SendEditProfileNameRequest(name);
    // Not before: the header lowers the overlay whenever it shows a new name.
    data::Overlay().StartShowingLoadingOverlay();
    ClosePopup();
    foundation::Events().Propagate(ResourceChangedEvent(ResourceFlow::Sink, ResourceCurrencyType::Coin,
                                                        static_cast<float>(cost), "ChangeName", "ChangeName"),
                                   this);
}

}  // namespace dezaz::meta
