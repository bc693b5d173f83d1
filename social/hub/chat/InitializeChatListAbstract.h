#pragma once

#include <map>

#include "social/hub/chat/InitializeChatListComponent.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

// Runs the repairs of a list of chats. A variant only asks its server and files the answers.
class InitializeChatListAbstract : public ServiceAbstract<InitializeChatListDto> {
protected:
    // Runs overlap, so each keeps its own.
    struct Run : InitializeChatListDto {
        // What was asked for one account must not reach the next.
        bool IsStale() const;
        void Fail(const char* text = fetchFailedText);

        std::string playerId;
        std::shared_ptr<Object> service;
        bool hasFailed = false;
    };
    using SharedRun = std::shared_ptr<Run>;

    virtual void StartGivingData(const SharedRun& run) = 0;

    // Around the request for a chat's newest page. EndFixing takes what files the page, or nothing after a failure.
    void BeginFixing(int chatId);
    void EndFixing(Run& run, int chatId, const dezaz::Action& file = {});

private:
    void Operation() override;
    bool IsBeingFixed(int chatId) const;

    // The chats whose newest page is on its way, and since when.
    std::map<int, double> fixingCache_;
};

}  // namespace dezaz::social
