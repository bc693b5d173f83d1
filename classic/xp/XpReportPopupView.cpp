/*
 * Shows a match's acts row by row and then its total. Setup works out the cap and the raw total,
 * opens the popup and starts Fill. Fill adds the rows one after the other and hands the total to
 * UpdateTotalXpPresentation, which builds a single sequence: count to the raw total, go on to the
 * granted one if they differ, and then explain why.
 */
#include "classic/xp/XpReportPopupView.h"

#include "data/store/DataFields.h"
#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz::classic {

REFLECT(XpReportPopupView, Base(data::PopupView), list, rows, noActsText, totalRow, total, notice, noticeHeading,
        noticeDetail)

void XpReportPopupView::Setup(std::vector<XpOutcomeData> outcomes, bool hasHighestTotal) {
    // Only a search stores it; a room's match may come first.
    const int highest = data::Field<data::MaxXp>().value;
    // Without a known highest total the limit is the largest int, so the comparisons below need no
    // special case.
    maxXpAmount = hasHighestTotal && highest > 0 ? highest : std::numeric_limits<int>::max();
    noActsText->SetActive(outcomes.empty());
    int totalXp = 0;
    for (const XpOutcomeData& outcome : outcomes) totalXp += outcome.Maturity;
    // The same two conditions decide in UpdateTotalXpPresentation whether the notice gets its
    // text.
    notice->SetActive(totalXp < 0 || totalXp > maxXpAmount);
    OpenPopup();
    // The total is summed before this move empties the list. Fill takes the rows by value, since
    // it still needs them after Setup has returned.
    StartRoutine(Fill(std::move(outcomes), totalXp));
}

Routine XpReportPopupView::Fill(std::vector<XpOutcomeData> outcomes, int totalXp) {
    co_await NextFrame();
    for (const XpOutcomeData& outcome : outcomes) {
        auto& row = *Instantiate<XpReportRowPresentation>(rows);
        row.Setup(outcome);
        // The layout is brought up to date first, so that the scroll position is set with the new
        // row included.
        Layout::Now(GetObject());
        list->SetVerticalPosition(0);
        co_await row.StartOpeningAnimation();
    }
    UpdateTotalXpPresentation(totalXp);
}

void XpReportPopupView::UpdateTotalXpPresentation(int totalXp) {
    // With a limit of 100, a total of 130 grants 100, one of -20 grants 0, and 60 stays 60.
    const int granted = std::max(0, std::min(totalXp, maxXpAmount));
    const Sequence animation = Sequence(this).Append(Tweens::Scale(*totalRow, 1, 0.5f).SetEase(Ease::OutBack));
    if (granted != totalXp) animation.Append(Tweens::Tint(*total, totalXp < 0 ? Color{1, 0, 0} : Color{0, 1, 0}, 0.5f));
    // Joined, not appended, so the count runs along with the step before it: the tint if there is
    // one, otherwise the scaling of the row.
    animation.Join(CountTotal(0, totalXp));
    if (granted != totalXp) animation.AppendInterval(0.5f).Append(CountTotal(totalXp, granted));
    // A negative total turns red and goes back to white once it has been counted up to zero. A
    // total above the limit keeps its green.
    if (totalXp < 0) animation.AppendCallback([this] { total->SetColor(Color::White()); });
    animation.Append(Tweens::PunchScale(total->GetObject(), {0.2f, 0.2f}, 0.4f));

    if (totalXp < 0) {
        AppendNotice(animation, "حداقل امتیاز", "حداقل امتیاز تجربه صفر است");
    } else if (totalXp > maxXpAmount) {
        AppendNotice(animation, "حداکثر امتیاز", Format("حداکثر امتیاز تجربه {0} است", PersianNumber(maxXpAmount)));
    }
}

// The texts are set at once, while the sequence is being built; only the scaling waits for its
// turn.
void XpReportPopupView::AppendNotice(const Sequence& animation, std::string heading, std::string detail) {
    noticeHeading->SetText(std::move(heading));
    noticeDetail->SetText(std::move(detail));
    animation.Append(Tweens::Scale(*notice, 1, 0.2f))
        .Append(Tweens::PunchScale(noticeHeading->GetObject(), {0.3f, 0.3f}, 0.4f));
}

// Takes one second whatever the distance, and also counts downwards, as from 130 to 100.
Tween XpReportPopupView::CountTotal(int from, int to) {
    return Tweens::FromTo(this, from, to, 1, [this](int value) { total->SetText(PersianNumber(value)); });
}

}  // namespace dezaz::classic
