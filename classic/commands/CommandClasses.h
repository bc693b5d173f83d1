#pragma once

#include <map>
#include <memory>

#include "classic/commands/BasicCommand.h"

namespace dezaz::classic {

// Which class runs which kind of command. A text of a kind without a class is dropped.
class CommandClasses {
public:
    // Starts with MessageCommand, which every script needs.
    CommandClasses();

    // Each class finds its row of the command table by its payload.
    template <class... Classes>
    void Attach() {
        (factories_.insert_or_assign(Classes::Data::code, &Make<Classes>), ...);
    }

    // With an empty payload; null when the kind has no class.
    std::shared_ptr<BasicCommand> Create(OpCode code, GameModel& gameModel) const {
        const auto found = factories_.find(code);
        return found == factories_.end() ? nullptr : found->second(gameModel);
    }

private:
    template <class Class>
    static std::shared_ptr<BasicCommand> Make(GameModel& gameModel) {
        // Converting first keeps every class from instantiating a shared_ptr of its own.
        return std::shared_ptr<BasicCommand>(static_cast<BasicCommand*>(new Class(gameModel)));
    }

    std::map<OpCode, std::shared_ptr<BasicCommand> (*)(GameModel&)> factories_;
};

}  // namespace dezaz::classic
