#pragma once

#include "app/testing/ClientTest.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "classic/ui/MainGamePresenterManager.h"

namespace dezaz::classic {

// A seated table whose ports the test calls itself; no command runs.
class MatchScreenTest : public ClientTest {
protected:
    MatchScreenTest() { StartAsGuest(); }

    // A local id beyond the deck is a watcher's.
    void SeatTable(const Roles& deck, int myId = 0);
    GameModel& Model() const { return agents_->GetAgent(0).GetGame(); }
    ICommonPort& Port() const { return Model().GetCommonPort(); }
    PlayerInfoPresenter& Board(int seat) const { return *screen->Boards().GetPlayerPresenter(seat); }
    void TapBoard(int seat) { Player().Tap(Format("board{}/selectButton", seat + 1)); }
    Action Counting() {
        return [this] { ++doneCount; };
    }

    static inline const Roles usualDeck = {RoleList::Doctor,   RoleList::Brontick,       RoleList::Murrovane,
                                           RoleList::Magician, RoleList::NormalCitizen1, RoleList::Thessamar};
    Ref<MainGamePresenterManager> screen;
    // What the player has done, such as "react 0" or "accept 3".
    std::vector<std::string> deeds;
    int doneCount = 0;
    int hostTimeouts = 0;

private:
    std::unique_ptr<MultipleAgentGameplayController> agents_;
};

}  // namespace dezaz::classic
