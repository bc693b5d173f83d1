#pragma once

#include "match/link/contract/ChatMessages.h"
#include "standin/game/rules/Table.h"

namespace dezaz::standin::game {

// It shows the roles, so it opens only with the finish.
class FinalChat {
public:
    explicit FinalChat(Table& table) : table_(table) {}

    void Open();

private:
    bool Say(int seat, const SendMessageRequest& request);

    Table& table_;
    Audience members_;
    ChatHistory history_;
};

}  // namespace dezaz::standin::game
