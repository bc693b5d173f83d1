/*
 * Fills one popup for two occasions, which differ in the page they read and in whether the button
 * is there. Setup starts the picture downloads without waiting for them, so the texts and the
 * countdown are set at once. The button closes this popup and opens the main page in its place.
 */
#include "meta/seasonpass/menu/Popup_SeasonPassIntroduction.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/page/Popup_SeasonPassMainPage.h"

namespace dezaz::meta::season {

REFLECT(Popup_SeasonPassIntroduction, Base(foundation::BasePopup), title, motto, background, header, timeLeft,
        confirmButton, Operation(OpenMainPagePopup))

void Popup_SeasonPassIntroduction::Setup(const Season& season, Occasion occasion) {
    const bool isIntroduction = occasion == Occasion::Introduction;
    const SeasonPassNoticePageDto& page = isIntroduction ? season.ui.introPage : season.ui.endNoticePage;
    title->SetText(season.ui.metaIconTitle);
    motto->SetText(page.description);
    ShowSeasonPicture(background, page.panelImageUrl);
    ShowSeasonPicture(header, page.titleImageUrl);
    CountToSeasonEnd(*timeLeft, season.model.finish);
    confirmButton->SetActive(isIntroduction);
}

void Popup_SeasonPassIntroduction::OpenMainPagePopup() {
    foundation::Popups().BeginQueueHandoff(this);
    // The main page is opened from the callback of Close, after the handoff has begun. The
    // callback captures nothing, so it does not depend on this popup.
    Close([] { Popup_SeasonPassMainPage::Open(); });
}

}  // namespace dezaz::meta::season
