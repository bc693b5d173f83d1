/*
 * Runs one client's connection and writes down what it hears. Restart builds the connection anew
 * and hangs the listeners on it: commands are kept in order, while signals pass through Note,
 * which keeps the latest text of an opcode. FindMatch and Join hand their work to the connection
 * and do not wait, so a test waits for signals or joinOutcome.
 */
#include "realtime/link/testing/TestPlayer.h"

#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::realtime {

TestPlayer::TestPlayer(std::string uuid, NakamaClientSettings settings)
    : uuid(std::move(uuid)), settings_(std::move(settings)) {
    Restart();
}

void TestPlayer::Restart() {
    // What was heard is forgotten, while uuid, settings_, joinOutcome and answersProbes carry over
    // into the new session.
    commands.clear();
    signals.clear();
    hasLostMatch = false;
    connection = std::make_shared<NakamaManager>(false);
    foundation::ServiceLocator::UnRegister(&Matchmaker());
    foundation::ServiceLocator::UnRegister(&Presences());
    connection->SetClientSettings(settings_);
    connection->SetCredentials(uuid);
    connection->RegisterMatchStateOutsideNakamaSecondaryCallback(
        [this](int, const std::string& text, const std::string&) { commands.push_back(text); });
    connection->RegisterSpecificOpcodesCallback(Bind(this, &TestPlayer::Note));
    connection->RegisterLobbyStateCallback(Bind(this, &TestPlayer::Note));
    connection->RegisterChatStateCallback(Bind(this, &TestPlayer::Note));
    connection->RegisterMatchDataRetrieveCallback([this](const auto& text) { Note(opcode::roomData, text); });
    connection->RegisterMatchStartFailedCallback([this](const auto& text) { Note(opcode::startFailed, text); });
    connection->RegisterOnSocketCloseInGameCallback([this](bool) { hasLostMatch = true; });
}

void TestPlayer::FindMatch(int size) {
    connection->HandleNakamaActivityPrequesites([this, size] { Matchmaker().RequestToFindAMatch({size, size}); });
}

void TestPlayer::Join(const std::string& matchId) {
    // Cleared first, so that a value tells of this attempt and not of an earlier one.
    joinOutcome.reset();
    connection->HandleNakamaActivityPrequesites([this, matchId] {
        Matchmaker().JoinMatchOfID(matchId, [this](bool success, bool mustWipe) {
            joinOutcome = {success, mustWipe};
            // JoinMatchOfID leaves the status alone. Without Done the lobby's listeners would go
            // on hearing tables, and a lost socket would not be reported as one lost in the game.
            if (success) Matchmaker().SetMatchMakingStatus(NakamaMatchmakingStatus::Done);
        });
    });
}

std::string TestPlayer::Table() const {
    std::vector<std::string> rows;
    for (const auto& row : Presences().GetUserPresencesTable()) {
        if (row) rows.push_back(Format("{}:{}:{}", row->logicalId, row->username, row->currentStatus));
    }
    return dezaz::Join(rows, " ");
}

void TestPlayer::Note(int opCode, const std::string& text) {
    signals[opCode] = text;
    // Replies in place of a running game. A test can clear answersProbes to play a host who keeps
    // silent.
    if (opCode == opcode::hostProbe && answersProbes) Send(opcode::hostIsAlive);
}

}  // namespace dezaz::realtime
