/*
 * Turns taps on other players' seats into an action or a menu. Once the seats are made, each name
 * gets a click action; the pictures get theirs when TakeAvatarTaps is called. A tap is first
 * offered to the action panel, and only if that declines does a bubble open beside the seat. The
 * bubble's choice then leads to the profile, the report or a friend request.
 */
#include "match/board/seats/SeatMenuPresenter.h"

#include "engine/templates/Instantiate.h"
#include "match/board/actions/BottomActionPanelPresenter.h"
#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/SeatPopupView.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/player/InGameProfilePresenter.h"
#include "match/panels/player/InGameReportPresenter.h"

namespace dezaz::match {

SeatMenuPresenter::SeatMenuPresenter(MatchScene& matchScene) : MatchPresenter(matchScene) {
    // The menus need the seated players' views, so they are made on this signal and not in the
    // constructor.
    scene.Get<PlayerInfoPresenter>().seatsMade.Connect(this, [this](Pace) { CreateContextMenus(); });
}

void SeatMenuPresenter::CreateContextMenus() {
    const Seats& seats = scene.Get<Seats>();
    for (int id : seats.All()) {
        if (id == seats.Me()) continue;
        seats.GetOrCreate<PlayerContextMenuView>(id)->SetClickAction(Bind(this, [this, id] {
            if (!OfferToArmedButton(id)) ShowBubbleOption(id);
        }));
    }
}

void SeatMenuPresenter::TakeAvatarTaps() {
    const Seats& seats = scene.Get<Seats>();
    for (int id : seats.All()) {
        if (id == seats.Me()) continue;
        seats.Find<AvatarIconView>(id)->SetOnClickAction(Bind(this, [this, id] {
            // Differs from a tap on the name: for the game master a picture that no armed button
            // takes does nothing.
            if (!OfferToArmedButton(id) && !scene.Get<Seats>().AmIGameMaster()) ShowBubbleOption(id);
        }));
    }
}

bool SeatMenuPresenter::OfferToArmedButton(int playerLogicalId) {
    auto* panel = scene.Find<BottomActionPanelPresenter>();
    // The panel may be absent, which counts as declined, so the tap goes on to the menu.
    return panel && panel->TryHandleTarget(playerLogicalId);
}

void SeatMenuPresenter::ShowBubbleOption(int playerLogicalId) {
    const auto* seat = scene.Get<Seats>().Find<PlayerInfoParentView>(playerLogicalId);
    if (!seat) return;
    // Keeps one bubble at a time: the previous one is closed before its reference is overwritten.
    if (lastBubble_) lastBubble_->ClosePopup();
    lastBubble_ = Instantiate<InGameBubbleOptionPopupView>(scene.PopupLayer());
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameReportState, lastBubble_);
    lastBubble_->onChosen = Bind(this, [=, this](InGameBubbleOptionPopupView::Choice choice) {
        using Choice = InGameBubbleOptionPopupView::Choice;
        switch (choice) {
            case Choice::Profile: return scene.Get<InGameProfilePresenter>().Present(playerLogicalId);
            case Choice::Report: return scene.Get<InGameReportPresenter>().Present(playerLogicalId);
            case Choice::AddFriend: break;
        }
        // Reached by AddFriend alone, as the other choices return inside the switch.
        return scene.Get<InGameProfilePresenter>().SendFriendRequest(playerLogicalId);
    });
    lastBubble_->OpenBeside(seat->GetObject());
}

}  // namespace dezaz::match
