#pragma once

#include "classic/xp/MatchActResult.h"
#include "classic/xp/XpReportRowPresentation.h"

namespace dezaz::classic {

// The XP of a classic match on its result popup. A tap opens the report.
class MatchXpItemPresentation final : public Component {
public:
    void Setup(const MatchActResult& result);

private:
    REFLECTED(MatchXpItemPresentation)
    void OnInfoButtonClicked();

    Ref<Label> rewardValueTxt;
    std::string rewardType;
    Color positiveValueColor{0.2f, 0.8f, 0.2f};
    Color negativeValueColor{0.8f, 0.2f, 0.2f};
    std::vector<XpOutcomeData> rows_;
};

}  // namespace dezaz::classic
