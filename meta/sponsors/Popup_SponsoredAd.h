#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"
#include "meta/sponsors/SponsoredAdDto.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class Popup_SponsoredAd final : public foundation::BasePopup {
public:
    void Setup(const SponsoredAdDto& ad);
    void Closing();
    void OnPicturePressed();

private:
    REFLECTED(Popup_SponsoredAd)

    void CreateButton(const SponsoredAdDto::ButtonModel& model);
    void OnButtonPressed(const SponsoredAdDto::ButtonModel& model);

    Ref<Label> popupTitle, popupDescription;
    Ref<SceneObject> closeX, textSection, buttonContent;
    // One for each style, in their order.
    std::vector<Ref<Image>> stylePicture;
    Template buttonContainer;
    // By the server's number of a colour.
    std::vector<std::string> buttonSkins;
    std::string pictureUrl_;
};

}  // namespace dezaz::meta
