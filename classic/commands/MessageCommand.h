#pragma once

#include "classic/commands/BasicCommand.h"
#include "classic/commands/payloads/MatchPayloads.h"

namespace dezaz::classic {

// A player's decision on its way to the host. Running it starts the step of the script that answers it.
class MessageCommand final : public Command<MessageCommandData> {
public:
    using Command::Command;
    void Execute() override;
};

}  // namespace dezaz::classic
