#pragma once

#include "match/link/api/GameServerConnectionService.h"

namespace dezaz::devtools {

// Takes every call and writes it to the log. It never answers.
class MockedGameServerConnectionService final : public Object, public match::GameServerConnectionService {
public:
    Task<> Send(match::Message request) override;
    Task<> ConnectAsync() override;
    void Connect() override;
    void Connect(std::string, int) override { Connect(); }
    void SetMatchId(std::string_view matchId) override;
    Task<> DisconnectAsync() override;
    void Dispose() override;
    match::GameServerClient* GetClient() override { return nullptr; }
};

}  // namespace dezaz::devtools
