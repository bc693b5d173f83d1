/*
 * Decides for each player on the roster whether this client hears him, and tells the voice chat.
 * Every change recomputes the whole roster.
 */
#include "match/board/turns/AudiblePlayers.h"

#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"
#include "realtime/voice/VoiceChat.h"

namespace dezaz::match {

void AudiblePlayers::UnmuteOnlyThesePlayers(const std::vector<int>& ids) {
    allowed_ = {ids.begin(), ids.end()};
    mutedByMe_ = -1;
    Reapply();
}

bool AudiblePlayers::ToggleOwnMute(int speaker) {
    // There is one slot only: with 4 muted, toggling 5 stores 5 and frees 4, and toggling 5 again
    // stores -1.
    mutedByMe_ = mutedByMe_ == speaker ? -1 : speaker;
    Reapply();
    return mutedByMe_ == speaker;
}

void AudiblePlayers::Reapply() const {
    realtime::VoiceChat* voice = scene_.Voice();
    if (!voice) return;
    const Seats& seats = scene_.Get<Seats>();
    for (int id : roster_) {
        if (id == seats.Me()) continue;
        const bool isHeard = allowed_.contains(id) && id != mutedByMe_ && !seats.IsEliminated(id);
        isHeard ? voice->SetUnMutePlayerLocally(id) : voice->SetMutePlayerLocally(id);
    }
}

}  // namespace dezaz::match
