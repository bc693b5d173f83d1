#pragma once

#include "foundation/ui/BasePopup.h"
#include "meta/seasonpass/model/Season.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta::season {

// Presents the season at its start, with a button that leads to the pass, or near its end.
class Popup_SeasonPassIntroduction final : public foundation::BasePopup {
public:
    enum class Occasion { Introduction, EndNotice };

    void Setup(const Season& season, Occasion occasion);

private:
    REFLECTED(Popup_SeasonPassIntroduction)

    void OpenMainPagePopup();

    Ref<Label> title, motto;
    Ref<Image> background, header;
    Ref<data::CountdownLabel> timeLeft;
    Ref<SceneObject> confirmButton;
};

}  // namespace dezaz::meta::season
