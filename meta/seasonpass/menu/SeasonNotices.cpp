/*
 * Decides whether the season's introduction or its end notice is due, and shows it. Each notice
 * has a stored flag, and both share the stored finish time of the season last noticed. TakeNotice
 * reads and updates these, after which ShowNotice loads the pictures and brings up the popup.
 */
#include "meta/seasonpass/menu/SeasonNotices.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/PopupPriorities.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/menu/Popup_SeasonPassIntroduction.h"
#include "meta/seasonpass/offer/Popup_SeasonPassTicketOffer.h"
#include "server/support/Utility.h"

namespace dezaz::meta::season {
namespace {

using data::Field;
using Occasion = Popup_SeasonPassIntroduction::Occasion;

// Of the season for which a notice was last shown.
std::optional<DateTime> NoticedSeasonFinish() {
    // A stored value that is no number counts as no season noticed yet.
    const auto seconds = ParseLong(Field<data::LastSeasonPassFinishDateTime>().value);
    return seconds ? std::optional(DateTime::FromUnixSeconds(static_cast<double>(*seconds))) : std::nullopt;
}

// True for the one call that may show the notice.
template <class ShownOnce>
bool TakeNotice(const Season& season) {
    const std::optional<DateTime> finish = NoticedSeasonFinish();
    // Must be worked out before the flag is set below. Say the stored finish is day 30 and the
    // introduction has been shown: on day 28 the end notice still passes by its own flag, but on
    // day 40 both are used up, whatever their flags say.
    const bool isUsedUp = finish && (Field<ShownOnce>().value || server::Utility::GetDateTimeUtc() > *finish);
    Field<ShownOnce>().SetValue(true);
    if (!isUsedUp) Field<data::LastSeasonPassFinishDateTime>().SetValue(ToText(season.model.finish.ToUnixSeconds()));
    return !isUsedUp;
}

// The season is copied, since the caller's reference may not last through the downloads.
Task<> ShowNotice(Season season, Occasion occasion) {
    const bool isIntroduction = occasion == Occasion::Introduction;
    const SeasonPassNoticePageDto& page = isIntroduction ? season.ui.introPage : season.ui.endNoticePage;
    const std::vector urls{page.panelImageUrl, page.titleImageUrl};
    co_await LoadSeasonPictures(urls);
    // Captures copies as well, because a queued popup may be set up long after this coroutine has
    // ended.
    const auto setup = [season, occasion](Popup_SeasonPassIntroduction& popup) { popup.Setup(season, occasion); };
    if (isIntroduction) {
        foundation::Popups().EnqueuePopup<Popup_SeasonPassIntroduction>(
            foundation::popup_priorities::seasonIntroduction, setup);
    } else if (auto* popup = foundation::Popups().OpenPopup<Popup_SeasonPassIntroduction>()) {
        setup(*popup);
    }
}

}  // namespace

void IntroduceSeasonOnce(const Season& season) {
    // Has to come before TakeNotice, which stores a finish time and so would make this condition
    // false.
    if (!NoticedSeasonFinish()) Field<data::HasPlayerSeenSeasonPassTutorialForTheFirstTime>().SetValue(false);
    // TakeNotice stands first so that it runs in the first session too and uses up the
    // introduction there.
    if (TakeNotice<data::IsSeasonPassIntroPageShownOnce>(season) &&
        Field<data::IsThisUsersFirstGameplaySession>().value != 1)
        ShowNotice(season, Occasion::Introduction);
}

void RemindOfSeasonEndOnce(const Season& season) {
    const bool isDue = season.ui.mainPage.endOfSeasonPassReminderTime < server::Utility::GetDateTimeUtc();
    // These tests come before TakeNotice, or a call made too early would spend the reminder
    // without showing it.
    if (!isDue || !SeasonPass().IsAnySeasonPassActive()) return;
    if (!TakeNotice<data::IsSeasonPassEndNoticePageShownOnce>(season)) return;
    if (season.model.Owns(SeasonPassSubscriptionCatalog::TopPurchasableTier)) {
        ShowNotice(season, Occasion::EndNotice);
    } else {
        Popup_SeasonPassTicketOffer::Open();
    }
}

}  // namespace dezaz::meta::season
