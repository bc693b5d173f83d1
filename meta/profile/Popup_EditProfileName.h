#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::meta {

namespace ProfileStaticTexts {
inline constexpr char ProfileNameLengthIsntCorrect[] = "طول نام کاربری باید بین 2 تا 12 حرف باشد.";
inline constexpr char ProfileNamePatternIsntCorrect[] =
    "کاراکتر های مجاز شامل حروف فارسی و انگلیسی، اعداد، فاصله و آندرلاین می باشند";
}  // namespace ProfileStaticTexts

// Takes the player's new name. The price is only shown: the server charges it.
class Popup_EditProfileName final : public foundation::BasePopup {
public:
    void Setup(int price);
    void OnInputNewNameConfirmButtonClick();
    void ClosePopup() { Dismiss(); }

private:
    REFLECTED(Popup_EditProfileName)

    void ShowError(std::string_view text);

    Ref<TextInput> inputName;
    Ref<Label> errorText;
    Ref<Label> costText;
    int cost = 0;
};

}  // namespace dezaz::meta
