#pragma once

#include "engine/async/Task.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/ChatMessages.h"

namespace dezaz::match {

class MatchChatPanelView;

// The players' chat after the match. A message shows when the server has sent it back, also the player's own.
class MatchChatPanelPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;
    bool IsOpen() const;

private:
    void Join(const JoinedChatResponse& joined);
    void AddMessage(const ChatMessage& message);
    void Send(const std::string& text);
    Task<> Report(ChatMessage message);

    Ref<MatchChatPanelView> panel_;
};

}  // namespace dezaz::match
