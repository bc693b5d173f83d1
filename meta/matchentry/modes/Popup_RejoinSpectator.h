#pragma once

#include "data/services/messages/PatientPopup.h"

namespace dezaz::meta {

// Offers to go on watching the match that the player was watching when the client stopped.
class Popup_RejoinSpectator final : public data::PatientPopup {
public:
    void Setup(Callback<const std::string& /*matchId*/> joinAsSpectator);
    void OnYesButtonPressed();
    void OnNoButtonPressed();

private:
    Callback<const std::string&> joinAsSpectator_;
};

}  // namespace dezaz::meta
