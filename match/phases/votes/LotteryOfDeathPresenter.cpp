/*
 * Starts the roulette that shows which player a random exit sends away. It turns the server's
 * message into a list of seated players and a set of timings, hands both to a fresh popup and
 * plays the sound. Messages that are caught up on are ignored, so the popup belongs to live play.
 */
#include "match/phases/votes/LotteryOfDeathPresenter.h"

#include "engine/base/Lists.h"
#include "engine/templates/Instantiate.h"
#include "match/board/seats/PlayerVisualViewFactory.h"
#include "match/board/seats/Seats.h"
#include "match/phases/votes/LotteryOfDeathView.h"

namespace dezaz::match {

void LotteryOfDeathPresenter::Listen(Handlers& handlers) {
    handlers.Live<RandomExitAnnouncementResponse>(&LotteryOfDeathPresenter::Present)
        .IgnoreCatchUp<RandomExitAnnouncementResponse>();
}

void LotteryOfDeathPresenter::Present(const RandomExitAnnouncementResponse& lottery) {
    std::vector<int> onDeathRow;
    for (int id : lottery.Participants) {
        // Keeps the server's order but drops repeated and unseated ids: 4, 9, 4 with 9 not seated
        // leaves just 4.
        if (Table().IsSeated(id) && !Contains(onDeathRow, id)) onDeathRow.push_back(id);
    }
    if (lotteryOfDeathView_) lotteryOfDeathView_->ClosePopup();
    lotteryOfDeathView_ = Instantiate<LotteryOfDeathView>(scene.PopupLayer());
    lotteryOfDeathView_->OpenPopup();
    lotteryOfDeathView_->DoRoulette({
        .participants = std::move(onDeathRow),
        .victim = lottery.Victim,
        .scrollSpeed = 1237,
        .closePopupDelay = 3,
        .decisionDuration = static_cast<float>((lottery.EndTime - lottery.StartTime).TotalSeconds()),
        .makeCard = [this](int id,
                           SceneObject& parent) { scene.Get<PlayerVisualViewFactory>().CreatePlayerCard(id, parent); },
    });
    Play(Sound::LotteryOfDeathSoundAsset);
}

}  // namespace dezaz::match
