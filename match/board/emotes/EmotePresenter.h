#pragma once

#include <string>

#include "engine/async/Task.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class SelectEmotePopup;
struct PlayerEmoteResponse;

// Lets the player throw paid emotes at any seat, and flies those of all players. He pays when the server has taken one.
class EmotePresenter final : public MatchPresenter {
public:
    explicit EmotePresenter(MatchScene& matchScene);

    void Listen(Handlers& handlers) override;

private:
    void CreateEmoteButtons(Pace pace);
    void OpenTheChoice(int receiver);
    void ShowWallet(SelectEmotePopup& popup);
    void ShowEmotes(SelectEmotePopup& popup, int receiver);
    void Choose(SelectEmotePopup& popup, int receiver, const std::string& name, const std::string& id);
    void LeadToTheShop(SelectEmotePopup& popup);
    Task<> AskTheShop();

    void Present(const PlayerEmoteResponse& emote);
    void CatchUp(const PlayerEmoteResponse& emote);
    void ShowAsLastReceived(int receiver, const std::string& emoteName);

    bool isShopAvailable_ = false;
};

}  // namespace dezaz::match
