/*
 * Sums the maturity of a match's act rows into one signed, coloured label, and keeps the named
 * rows so that a tap on the info button can list them in a report popup.
 */
#include "classic/xp/MatchXpItemPresentation.h"

#include "classic/xp/XpReportPopupView.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::classic {

REFLECT(MatchXpItemPresentation, rewardValueTxt, rewardType, positiveValueColor, negativeValueColor,
        Operation(OnInfoButtonClicked))

void MatchXpItemPresentation::Setup(const MatchActResult& result) {
    int value = 0;
    rows_.clear();
    for (const ActXpDto& row : result.ActXp) {
        value += row.maturity;
        // A row without an act still counts in the value, but has no name to be listed under.
        if (row.act) rows_.push_back({row.act->name, row.maturity});
    }
    // The sign is written apart from the digits, hence the std::abs: -5 becomes "-" and 5, and
    // zero takes the "+".
    rewardValueTxt->SetText(Format("{}{} {}", value < 0 ? "-" : "+", PersianNumber(std::abs(value)), rewardType));
    rewardValueTxt->SetColor(value < 0 ? negativeValueColor : positiveValueColor);
}

void MatchXpItemPresentation::OnInfoButtonClicked() {
    SceneObject& resultPopup = GetObject().GetComponentInParent<foundation::BasePopup>()->GetObject();
    Instantiate<XpReportPopupView>(&resultPopup)->Setup(rows_, /*hasHighestTotal=*/false);
}

}  // namespace dezaz::classic
