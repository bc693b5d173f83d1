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
    struct Said {
        ChatMessage message;
        DateTime time;
    };

    bool Say(int seat, const SendMessageRequest& request);
    // A message travels with its age, not with its time.
    ChatHistory History() const;

    Table& table_;
    Audience members_;
    std::vector<Said> said_;
};

}  // namespace dezaz::standin::game
