#pragma once

#include <string>
#include <vector>

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::meta {

enum class ButtonFunction;
enum class SponsoredAdFunction { OpenPopup, OpenUrl };
enum class SponsoredAdStyle { ImageOnly, ImageButton, ImageTextButton };

// The enumerations hold whatever number the server has sent.
struct SponsoredAdDto {
    struct ButtonModel {
        int ButtonColor = 0;
        std::string ButtonText, Url;
        ButtonFunction Function{};
    };

    static SponsoredAdDto Read(const JsonNode& config);

    std::string PresenterTitle, PresenterImageUrl, PresenterUrl;
    SponsoredAdFunction Function = SponsoredAdFunction::OpenPopup;
    std::string PopupTitle, PopupDescription, PopupImageUrl, PopupUrl, CustomId;
    SponsoredAdStyle SponsoredAdPopupStyle = SponsoredAdStyle::ImageOnly;
    std::vector<ButtonModel> Buttons;
    // Counts only for a style without a name.
    bool ButtonIsActive = false;
    bool HasCloseButton = false;
};

}  // namespace dezaz::meta
