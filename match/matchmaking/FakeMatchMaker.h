#pragma once

#include "engine/base/Ref.h"
#include "match/matchmaking/MatchMaker.h"

namespace dezaz::match {

class MatchMakingPage;

// For a game server that makes matches itself, without the backend's lobby. It answers with a FakeMatchMade.
class FakeMatchMaker final : public Object, public MatchMaker {
public:
    explicit FakeMatchMaker(Ref<MatchMakingPage> page) : page_(std::move(page)) {}

    Task<> Join(std::string matchType, std::string userInGameType) override;
    Task<> Leave() override;
    bool IsInMatchmaking() const override { return isInMatchmaking_; }
    bool IsConnected() const override { return false; }

private:
    Ref<MatchMakingPage> page_;
    bool isInMatchmaking_ = false;
};

}  // namespace dezaz::match
