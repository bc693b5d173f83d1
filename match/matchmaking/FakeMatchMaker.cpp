/*
 * Joins with one packet that carries the access token as the player's id. The waiting page appears
 * only when SendPacket reports success, and leaving just clears the flag without telling the
 * server.
 */
#include "match/matchmaking/FakeMatchMaker.h"

#include "data/store/DataFields.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/link/api/GameServerConnection.h"
#include "match/link/contract/LinkMessages.h"
#include "match/matchmaking/MatchMakingPage.h"

namespace dezaz::match {

Task<> FakeMatchMaker::Join(std::string, std::string) {
    const FakeJoinedMatchMaking join{.id = data::Field<data::AccessToken>().value};
    isInMatchmaking_ = foundation::ServiceLocator::Find<GameServerConnection>().SendPacket(Message::Bare(join));
    if (isInMatchmaking_) page_->Present();
    co_return;
}

Task<> FakeMatchMaker::Leave() {
    isInMatchmaking_ = false;
    return {};
}

}  // namespace dezaz::match
