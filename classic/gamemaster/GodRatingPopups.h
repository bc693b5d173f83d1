#pragma once

#include "classic/reports/ReasonsPopup.h"
#include "data/services/messages/PatientPopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

// Was the game master right to do that? A no counts as a report.
class Popup_GodActScore final : public data::PatientPopup {
public:
    // The seat's number as it is shown.
    void Setup(const std::string& actName, int targetNumber);

private:
    REFLECTED(Popup_GodActScore)

    void OnYesButtonPressed();
    void OnNoButtonPressed();

    Ref<Label> text;
};

class Popup_GodOverallScore final : public data::PatientPopup {
    REFLECTED(Popup_GodOverallScore)

    void SendScore(int score);
    void OnApproveButtonPressed() { TakeAnswer(); }
};

// Each chosen reason goes to the host as a report of its own.
class Popup_GodReport final : public ReasonsPopup {
    REFLECTED(Popup_GodReport)

    void OnCreated() override;
    void Send() override;

    std::vector<ReportReasonDataModel> reasons;
};

}  // namespace dezaz::classic
