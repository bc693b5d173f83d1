#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// What a board's banner promotes. Its button follows the link, or closes it when there is none.
class Popup_Banner : public foundation::BasePopup {
public:
    // An empty text is replaced by that of the weekly draw.
    void Setup(const std::string& titleText, const std::string& descriptionText, const std::string& caption,
               const std::string& popupBannerUrl, std::string url = {});
    void OnButtonClick();

private:
    REFLECTED(Popup_Banner)

    Ref<Label> title;
    Ref<Label> description;
    Ref<Label> buttonText;
    Ref<Image> bannerImage;
    std::string bannerUrl_;
};

}  // namespace dezaz::meta
