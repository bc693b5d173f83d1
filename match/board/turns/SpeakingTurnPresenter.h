#pragma once

#include <vector>

#include "engine/async/Task.h"
#include "match/assets/PhaseAnnouncerAssetUniqueIdentifiers.h"
#include "match/board/views/ShownOrHiddenView.h"
#include "match/bootstrap/MatchPresenter.h"
#include "match/link/contract/Response.h"
#include "match/scene/GameplayState.h"

namespace dezaz::match {

class SkipTurnView final : public ButtonView {};

// What the turns of the day and those of the defence have in common.
//
// A live turn waits for a sound or a banner before it shows. It gives up if meanwhile a newer turn has begun, or a
// later phase has cleaned its state: that is why the presenter is filed with the cleaner like one of its views.
class SpeakingTurnPresenter : public MatchPresenter, public View {
public:
    SpeakingTurnPresenter(MatchScene& matchScene, std::vector<GameplayState> states);

    void ResetView() override { BeginTurn(); }

protected:
    using Ticket = unsigned;

    Ticket BeginTurn() { return ++newestTurn_; }
    bool IsNewest(Ticket turn) const { return turn == newestTurn_; }
    bool IsFirstOfItsSeries() const { return lastSpokenPlayerId_ == noPlayer; }
    bool IsMine(const PlayerTurnDto& turn) const;
    static bool IsOver(const PlayerTurnDto& turn);

    void SelectForGameMaster(int speaker);
    void SetTitle(std::string title);
    void AnnounceOthersTurn(int speaker);
    // The header's countdown starts when the banner has gone.
    Task<> AnnounceOwnTurn(std::string title, PhaseAnnouncerAssetUniqueIdentifiers banner, PlayerTurnDto turn);
    // The ring, the next speaker's mark, the speaker's own buttons and the taps on the seats.
    void ShowTurn(const PlayerTurnDto& turn);
    void RegisterForCleaning(View& view);
    virtual void Skip();

private:
    void ShowRing(const PlayerTurnDto& turn);
    void ShowSpeakerButtons(bool isShown);

    std::vector<GameplayState> states_;
    Ticket newestTurn_ = 0;
    int lastSpokenPlayerId_ = noPlayer;
    Ref<ShownOrHiddenView> ring_;
    Ref<ShownOrHiddenView> nextPlayerMark_;
    // Of the last banner of an own turn. Every later ring starts that much late.
    TimeSpan announcerAnimationDuration_;
};

}  // namespace dezaz::match
