#pragma once

#include "classic/reports/ReportReasonDataModel.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
class Toggle;
}  // namespace dezaz

namespace dezaz::classic {

class ReportReasonsPresneter final : public Component {
public:
    void Setup(const ReportReasonDataModel& reason, Callback<bool> onChanged);

private:
    REFLECTED(ReportReasonsPresneter)

    Ref<Toggle> toggle;
    Ref<Label> title;
    Ref<Label> description;
};

// Base of the reports of a player and of the game master: reasons to tick, of which there must be one.
class ReasonsPopup : public foundation::BasePopup {
protected:
    void InstantiateReasonGameObjects(const std::vector<ReportReasonDataModel>& reasons);
    virtual void Send() = 0;
    void CloseWithThanks();

    // Their ids, in the order in which they were ticked.
    std::vector<int> aprrovedReasons;

private:
    REFLECTED(ReasonsPopup)

    void SendButton();

    Ref<SceneObject> reportReasonsParent;
    Ref<SceneObject> noReasons;
    bool isSent_ = false;
};

}  // namespace dezaz::classic
