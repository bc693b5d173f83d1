#pragma once

#include "engine/async/Task.h"
#include "engine/base/Signal.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/StartResponses.h"

namespace dezaz::match {

struct GameMasterModeStartGameSuccessResponseModel;
struct StartGameSuccessResponseModel;

// Lays the table when a match starts, and writes what the rest of the match reads about its players.
//
// Seats and model are complete at once; only their appearing takes time. So the messages that follow the start
// closely find every seat.
class PlayerInfoPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;

    // For the features that hang views on the seats. A second start in one scene raises both again.
    Signal<Pace> seatsMade;
    // When the last player is seen to sit.
    Signal<> tableLaid;

private:
    struct Start {
        int me;
        int gameMaster;
        std::vector<int> roster;
        std::vector<Profile> profiles;
        std::vector<RoleType> roles;
    };

    void StartMatch(const StartGameSuccessResponseModel& start, Pace pace);
    void StartMatchWithGameMaster(const GameMasterModeStartGameSuccessResponseModel& start, Pace pace);
    Task<> Present(Start start, Pace pace);
    void UpdateGameModel(const Start& start);
    void OpenTheMatch(Pace pace);
    void BuildSeats(const Start& start);
    void CreateSeat(int id, int seatIndex);
    void FillSeat(int id, const Profile& profile);
    void SetTag(int id, const std::optional<Clan>& clan);
    Task<> ShowSeats(Pace pace);
    Task<> ShowTableItems(Pace pace);
};

}  // namespace dezaz::match
