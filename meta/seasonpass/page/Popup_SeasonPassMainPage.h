#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::meta::season {

class SeasonPassMainPagePresentation;

class Popup_SeasonPassMainPage final : public foundation::BasePopup {
public:
    // Once the season's pictures are there.
    static Task<> Open();

    void Back() override { ClosePopup(); }

private:
    REFLECTED(Popup_SeasonPassMainPage)

    void OnCreated() override;
    void OpenTutorialPopup();
    void OpenTicketOffer();
    // What was claimed and bought reaches wallet, inventory and profile before the menu shows again.
    void ClosePopup();
    Task<> RefreshUserProfileThenClose();

    Ref<SeasonPassMainPagePresentation> seasonPassMainPagePresentation;
    bool isLeaving_ = false;
};

}  // namespace dezaz::meta::season
