#include "app/randomplay/Mishaps.h"

#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "engine/base/Strings.h"
#include "standin/backend/StandIns.h"
#include "standin/game/GameFront.h"
#include "standin/realtime/RealtimeServer.h"

namespace dezaz {

using standin::Backend;
using standin::Reply;

std::string Mishaps::Cause() {
    Backend& backend = standIns_.GetBackend();
    const Reply failures[] = {Reply::Refusal(500), Reply::Refusal(400, "unheard_of"), Reply::HangUp(),
                              Reply(502, "<html>Bad Gateway</html>", "text/html"), Reply(200, "{\"cut\":")};
    // Drawn even when the case below has no use for it, so each mishap takes two throws of the
    // dice.
    const Reply& failure = failures[dice_() % std::size(failures)];
    switch (dice_() % 6) {
        case 0:
            backend.AnswerAlways(Backend::anyPath, failure);
            return Format("every request gets {} {}", failure.status, failure.body);
        case 1:
            backend.AnswerOnce(Backend::anyPath, failure);
            return Format("the next request gets {} {}", failure.status, failure.body);
        case 2: backend.Delay(Backend::anyPath, 0.7); return "the backend stalls";
        case 3: backend.LoseReplies(Backend::anyPath, 10); return "ten replies are lost";
        case 4: backend.Lock()->players.Expire(standin::Token::Access); return "the token expires";
        default: CutSockets(); return "the sockets drop";
    }
}

void Mishaps::End() {
    standIns_.GetBackend().ClearScripts();
}

// The backend and the game front know the player by number, the realtime server by UUID.
void Mishaps::CutSockets() {
    const int playerId = data::OwnPlayerId();
    const std::string uuid = data::Field<data::UUID>().value;
    standIns_.GetBackend().CutSockets(playerId);
    standIns_.Companion<standin::game::GameFront>("game").Cut(playerId);
    standIns_.Companion<standin::RealtimeServer>("realtime").CutPlayer(uuid);
}

}  // namespace dezaz
