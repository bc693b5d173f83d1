/*
 * The popup that asks which engine runs the match; both engine buttons end in Choose, which
 * reports through a callback.
 */
#pragma once

#include "data/services/messages/PatientPopup.h"
#include "meta/matchentry/modes/ServerModeChoice.h"

namespace dezaz::meta {

class MatchMakingServerChooserButton;

// Which of the two engines?
class Popup_GameServerMode final : public data::PatientPopup {
public:
    // Has to run before a press, as it stores the callback and decides which buttons are usable.
    Popup_GameServerMode* Setup(GameMode mode, Callback<ServerModeChoice> onChosen);

    void OnServerAuthModeButtonPressed() { Choose(ServerModeChoice::ServerAuthoritative_Zura); }
    void OnNakamaModeButtonPressed() { Choose(ServerModeChoice::ClientAuthoritative_Nakama); }
    void OnHintButtonClick();

private:
    REFLECTED(Popup_GameServerMode)

    void Choose(ServerModeChoice choice);

    Ref<MatchMakingServerChooserButton> ServerAuthModeButton;
    Ref<MatchMakingServerChooserButton> nakamaModeButton;
    // Kept from Setup until an answer is taken.
    Callback<ServerModeChoice> OnServerModeChosen;
};

}  // namespace dezaz::meta
