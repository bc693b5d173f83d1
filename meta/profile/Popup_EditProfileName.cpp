#include "meta/profile/Popup_EditProfileName.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/widgets/InputFieldChecker.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/UiSound.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::meta {
namespace {

// Empty for a name that may be sent.
std::string_view ProblemWithName(std::string_view name) {
    using namespace data::InputFieldChecker;
    constexpr int shortest = 2, longest = 12;
    if (IsInputFieldLengthValid(name, longest, shortest) != 0) return ProfileStaticTexts::ProfileNameLengthIsntCorrect;
    if (!IsInputFieldMatchedWithRegex(name, "^[آا-یA-Za-z0-9_ ]+$")) {
        return ProfileStaticTexts::ProfileNamePatternIsntCorrect;
    }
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
    errorText->SetActive(!text.empty());
}

void Popup_EditProfileName::OnInputNewNameConfirmButtonClick() {
    using namespace foundation::micro_events;
    const std::string name = inputName->Text();
    const std::string_view problem = ProblemWithName(name);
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
