#pragma once

#include "match/board/turns/SpeakingTurnPresenter.h"

namespace dezaz::match {

class GameMasterSpeechPanelView;

// The speaking turns of the day, and what the listeners can do meanwhile.
class PlayerSpeakPresenter final : public SpeakingTurnPresenter {
public:
    explicit PlayerSpeakPresenter(MatchScene& matchScene);

    void Listen(Handlers& handlers) override;

private:
    enum class Kind { Day, BlindDay, GameMaster };

    template <class Response>
    void Take(Handlers& handlers, Kind kind);
    Task<> Present(PlayerTurnDto turn, Kind kind);
    void CatchUp(const PlayerTurnDto& turn, Kind kind);
    void Clean(Kind kind, Pace pace);
    Task<> PlayNextPlayerSound();
    Task<> Announce(const PlayerTurnDto& turn, Kind kind);
    void Show(const PlayerTurnDto& turn, Kind kind);
    void ShowListenerButtons(const PlayerTurnDto& turn, Kind kind);
    void ShowSpeechPanel();
    void Skip() override;
    bool MayReact() const;

    // From the server's notice until the next turn of a day.
    bool hasPlayerChallengeAbility_ = false;
    Ref<GameMasterSpeechPanelView> speechPanel_;
};

}  // namespace dezaz::match
