#pragma once

#include <optional>

#include "classic/popups/PublicRolePresenter.h"
#include "classic/reports/ReasonsPopup.h"

namespace dezaz {
class TextInput;
}

namespace dezaz::classic {

// The report of a player. That he gave his role away counts only if the reporter can name the role.
class Popup_Report final : public ReasonsPopup {
public:
    using Sender = Callback<const ReportDataModel&, Callback<bool>>;

    void Setup(int seat, PublicRole roles, const std::vector<ReportReasonDataModel>& reasonsList, Sender send);

private:
    REFLECTED(Popup_Report)

    // The developers' hidden button.
    void ActiveLog();
    void Send() override;
    void DecisionToSend(std::optional<int> unprovenReason);

    Ref<Label> reportedPlayer;
    Ref<TextInput> inputText;
    PublicRole roleData;
    std::optional<int> roleExposeId_;
    Sender sendData;
};

}  // namespace dezaz::classic
