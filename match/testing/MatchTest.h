#pragma once

#include "engine/base/Global.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/PresenterRegistry.h"
#include "match/link/contract/StartResponses.h"
#include "match/link/testing/RecordingGameServer.h"
#include "match/scene/SFXViewManager.h"
#include "server/account/testing/AccountTest.h"

namespace dezaz::match {

// The real root and the real scene with all its features, before a server that only records:
//
//   SeatPlayers(3);
//   Deliver(UseHealAbilityResponse{{{}, {1, 2}}});
//   Player().Tap("...");
//   EXPECT_EQ(server.Sent<DoctorHealAbilityRequest>().size(), 1);
//
// There is no voice chat unless the test registers one with the service locator before the scene opens.
class MatchTest : public server::AccountTest {
protected:
    static constexpr const char* matchId = "0b0e9f6e-0000-4000-8000-000000000001";

    MatchTest();

    // An empty table under the loading overlay. The messages are those that came while the scene was built.
    void OpenMatch(const std::vector<Message>& missed = {});
    // Opens the match if need be, starts it as after a return, and waits until all are seated.
    void SeatPlayers(int me, int playerCount = 11);
    // With gameMasterId as `me`, the player is the game master.
    void SeatPlayersWithGameMaster(int me, int playerCount = 11);
    // Player N is called "بازیکن N+1" and has the server id 100 + N.
    static StartGameSuccessResponseModel StartMessage(int me, int playerCount = 11);
    static GameMasterModeStartGameSuccessResponseModel GameMasterStartMessage(int me, int playerCount = 11);

    template <class T>
    static void Deliver(T response) {
        PresenterRegistry::InvokePresenters(Message::Live(std::move(response)));
    }
    // As the replay of the queue does: live if no presenter takes it as a catch-up.
    template <class T>
    static void CatchUp(T response) {
        const bool isTaken = PresenterRegistry::Takes(Envelope::CatchUp, TypeOf<T>());
        PresenterRegistry::InvokePresenters(
            Message::Of(isTaken ? Envelope::CatchUp : Envelope::Live, std::move(response)));
    }

    void TapSeat(int id) { Player().Tap(Format("Seat{}/AvatarIconView", id)); }

    static MatchScene& Match();
    // That many seconds from now, by the server's clock.
    static DateTime In(double seconds) { return MatchScene::Now().AddSeconds(seconds); }
    static PlayerTurnDto Turn(int current, int next, double seconds) { return {current, next, In(0), In(seconds)}; }
    // The header's whole title, however much of it has been typed.
    static std::string Title();
    bool WasPlayed(SFXViewManager::Sound sound) const { return std::ranges::count(sounds, sound) > 0; }

    RecordingGameServer& server;
    std::vector<SFXViewManager::Sound> sounds;

private:
    void AwaitSeats(size_t count);
};

}  // namespace dezaz::match
