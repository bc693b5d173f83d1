/*
 * Sets up one player's copy of a live match and feeds it texts as if they came from the service.
 * The constructor sets the encryption key, joins the recording ports to the model and deals the
 * roles. After that, ReceiveText enciphers a text and hands it to the channel, and RunQueue runs
 * what has come of it. What the copy sends in return ends up in the channel's list.
 */
#include "classic/session/testing/LiveCopy.h"

#include "server/support/EncryptionManager.h"
#include "server/support/KeyContaioner.h"

namespace dezaz::classic {

MatchScript RecordingScript() {
    MatchScript script;
    // LiveCopy casts the model's flow to RecordingFlow without a check, so a script passed to it
    // must make that kind.
    script.makeFlow = [](GameModel& model, CommandDealer& dealer) {
        return std::make_unique<RecordingFlow>(model, dealer);
    };
    script.commands.Attach<
        Command<SetupGameCommandData>, Command<StartGameCommandData>, Command<ActivateVoiceCommandData>,
        Command<AnnounceChallengeCommandData>, Command<ChangeGameStateCommandData>,
        Command<WaitForInitialVoteCommandData>, Command<UpdateInitialVotesCommandData>, Command<HandleNightCommandData>,
        Command<EndOfTheNightCommandData>, Command<UpdateNightActionSelectionCommandData>,
        Command<KillingMurrovaneCommandData>, Command<SendReactCommandData>, Command<SendGameDataCommandData>,
        Command<FinishGameCommandData>, Command<HandleIntroNightCommandData>>();
    return script;
}

LiveCopy::LiveCopy(const Roles& deck, int myId, const MatchScript& script)
    : agent(script, {}, static_cast<int>(deck.size()), myId, channel, channel) {
    // Encipher takes no key of its own and counts on this call having been made.
    server::KeyContaioner container;
    container.keys = {{server::KeyEnums::SecKey, "a key for tests"}};
    server::EncryptionManager::SetKey(container);
    model.SetPorts(ports, ports, ports);
    model.gameLogicController.AssignRoles(deck);
}

std::string LiveCopy::Encipher(std::string_view text) {
    return server::EncryptionManager::Encrypt(text);
}

void LiveCopy::ReceiveText(std::string_view text, int sender) {
    channel->OnTransfererRecieveMatchState(0, Encipher(text), sender);
}

void LiveCopy::RunQueue() {
    // A held queue still has commands waiting, so the second test is what ends the loop then.
    CommandManager& queue = model.commandManager;
    while (queue.HasQueuedCommands() && queue.CanExecuteNextCommand()) queue.HandleCommands();
}

}  // namespace dezaz::classic
