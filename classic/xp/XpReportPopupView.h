#pragma once

#include <vector>

#include "classic/xp/XpReportRowPresentation.h"
#include "data/views/PopupView.h"

namespace dezaz {
class ScrollView;
}

namespace dezaz::classic {

// Lists a match's acts one after the other, then counts up their total and holds it to what a match can earn.
class XpReportPopupView final : public data::PopupView {
public:
    // Also opens it. Only a server-run match has a highest total.
    void Setup(std::vector<XpOutcomeData> outcomes, bool hasHighestTotal = true);

private:
    REFLECTED(XpReportPopupView)

    Routine Fill(std::vector<XpOutcomeData> outcomes, int totalXp);
    void UpdateTotalXpPresentation(int totalXp);
    void AppendNotice(const Sequence& animation, std::string heading, std::string detail);
    Tween CountTotal(int from, int to);

    Ref<ScrollView> list;
    Ref<SceneObject> rows;
    Ref<SceneObject> noActsText;
    Ref<SceneObject> totalRow;
    Ref<Label> total;
    Ref<SceneObject> notice;
    Ref<Label> noticeHeading;
    Ref<Label> noticeDetail;
    int maxXpAmount = 0;
};

}  // namespace dezaz::classic
