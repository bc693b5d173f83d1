/*
 * Decides when the panel below the footer opens and which of its buttons can be used. Match
 * messages come down to two facts, whether it is the local player's turn and whether he is out,
 * and each change runs RefreshAvailability, which pushes the result to the view. Features register
 * a segment first and then its buttons. A tap on a selectable button arms it, and TryHandleTarget
 * then passes tapped seats to its TargetAction until it is disarmed.
 */
#include "match/board/actions/BottomActionPanelPresenter.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "match/board/actions/BottomActionPanelView.h"
#include "match/board/footer/PlayerFooterView.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/EndResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/StartResponses.h"
#include "match/link/contract/VoteResponses.h"

namespace dezaz::match {

BottomActionPanelPresenter::BottomActionPanelPresenter(MatchScene& matchScene) : MatchPresenter(matchScene) {
    auto& footer = scene.Get<PlayerFooterView>();
    view_ = Instantiate<BottomActionPanelView>(footer);
    footer.AttachBottomActionExtension(view_->GetObject(), *view_->arrow);
    view_->SetClickAction(Bind(this, &BottomActionPanelPresenter::OnHandleClicked));
    // ResetView in the view ends by calling this, so the presenter's turn and armed button are
    // dropped together with what is on screen.
    view_->SetResetAction(Bind(this, &BottomActionPanelPresenter::OnViewReset));
    scene.Ui().RegisterViewToGetClean(GameplayState::DayActionsState, view_);
}

void BottomActionPanelPresenter::Listen(Handlers& handlers) {
    const auto dayTurn = [this](const auto& message) { UpdateTurn(message.PlayerTurnDto.CurrentTurn); };
    const auto nobodysTurn = [this] { UpdateTurn(noPlayer); };
    using Day = EliminatedPlayerAnnouncementResponse;
    using Night = NightEliminationResponse;
    handlers.Both<GameMasterModeStartGameSuccessResponseModel>(nobodysTurn)
        .Both<DayPlayerSpeakingResponse>(dayTurn)
        .Both<BlindDayPlayerSpeakingResponse>(dayTurn)
        .Both<DefenseSpeakingTurnResponse>(
            [this](const DefenseSpeakingTurnResponse& defence) { UpdateTurn(defence.TurnDto.CurrentTurn); })
        .Both<DefenseVotingAnnouncementResponse>(nobodysTurn)
        .Both<NormalEliminationVotePlayerTurnResponse>(nobodysTurn)
        .Both<IntroNightAnnouncementResponse>(nobodysTurn)
        .Both<NightAnnouncementResponse>(nobodysTurn)
        .Both<NightPartOneAnnouncementResponse>(nobodysTurn)
        .Both<NightPartTwoAnnouncementResponse>(nobodysTurn)
        .Both<NightPartThreeAnnouncementResponse>(nobodysTurn)
        // Also when the player has opened it himself: it would cover his seat's role.
        .Live<FinishGameResponse>([this] {
            // UpdateTurn returns early when the turn has not changed, so it alone would not close
            // a panel opened by hand.
            UpdateTurn(noPlayer);
            SetExpanded(false, Pace::Live);
        })
        .Live<Day>([this](const Day& day) { HandleEliminations(day.NewDeadPlayers); })
        .Live<Night>([this](const Night& night) { HandleEliminations(night.NewEliminatedPlayers); })
        .CatchUp<Day>(
            [this](const Day& day) { SetEliminatedStateFromRejoin(day.AlreadyDeadPlayers, day.NewDeadPlayers); })
        .CatchUp<Night>([this](const Night& night) {
            SetEliminatedStateFromRejoin(night.AlreadyDeadPlayers, night.NewEliminatedPlayers);
        });
}

void BottomActionPanelPresenter::RegisterSegment(BottomActionSegmentDefinition definition) {
    if (IsBlank(definition.Id) || FindSegment(definition.Id)) return;
    // The handler keeps a copy of the id and looks the segment up on each click: the definition is
    // moved away on the next line, and segments_ may move its elements as it grows.
    view_->RegisterSegment(definition, Bind(this, [this, id = definition.Id] { OnHeaderClicked(id); }));
    segments_.push_back({std::move(definition)});
    // Lets a segment added in the middle of the player's turn work at once. It is not expanded
    // automatically until a later turn begins, as UpdateTurn does that.
    RefreshAvailability();
}

void BottomActionPanelPresenter::RegisterButton(const std::string& segmentId, BottomActionButtonDefinition definition) {
    // Button ids must be unique across all segments, not just within one: the view keeps its
    // buttons in a single map, and the armed button is recognised by its id.
    const auto hasIt = [&](const Segment& each) {
        return std::ranges::count(each.buttons, definition.Id, &BottomActionButtonDefinition::Id);
    };
    Segment* segment = FindSegment(segmentId);
    if (!segment || IsBlank(definition.Id) || std::ranges::any_of(segments_, hasIt)) return;
    view_->RegisterButton(segmentId, definition, Bind(this, [this, definition] { OnButtonClicked(definition); }));
    segment->buttons.push_back(std::move(definition));
    RefreshAvailability();
}

bool BottomActionPanelPresenter::TryHandleTarget(int playerLogicalId) {
    const Seats& seats = scene.Get<Seats>();
    // Being armed is not enough: the button must have a target action and still be usable at the
    // moment of the tap.
    if (!armed_ || !armed_->TargetAction || !IsAvailable(*armed_) || IsEliminated()) return false;
    // The player himself, the game master and the eliminated cannot be targets; the button stays
    // armed for another seat.
    if (playerLogicalId == seats.Me() || playerLogicalId == seats.GameMaster() || seats.IsEliminated(playerLogicalId))
        return false;
    Call(armed_->TargetAction, playerLogicalId);
    return true;
}

void BottomActionPanelPresenter::UpdateTurn(int speaker) {
    const Seats& seats = scene.Get<Seats>();
    // Me() can be noPlayer too, so without the first test nobody's turn would pass for the
    // player's own.
    const bool isMine = speaker != noPlayer && speaker == seats.Me() && !seats.AmIGameMaster();
    const bool hasChanged = std::exchange(isLocalPlayerTurn_, isMine) != isMine;
    // Comes before the expansion below, because the view expands a segment only if it is already
    // enabled.
    RefreshAvailability();
    // A repeated message for the same turn leaves the panel as the player has set it and emits no
    // signal.
    if (!hasChanged) return;
    for (const Segment& segment : segments_) {
        // The view collapses the others each time, so of several such segments the last one able
        // to expand stays open.
        if (isMine && segment.definition.ExpandAutomaticallyWhenEnabled) view_->ExpandSegment(segment.definition.Id);
    }
    SetExpanded(isMine, Pace::Live);
    LocalPlayerTurnChanged.Emit(isMine);
}

void BottomActionPanelPresenter::HandleEliminations(const std::vector<int>& newlyEliminated) {
    // Only adds: a live message lists the newly dead, so a player already out must not be brought
    // back by a list without him.
    isLocalPlayerEliminated_ |= Contains(newlyEliminated, scene.Me());
    RefreshAvailability();
}

void BottomActionPanelPresenter::SetEliminatedStateFromRejoin(const std::vector<int>& alreadyDead,
                                                              const std::vector<int>& newlyEliminated) {
    // Assigns rather than adds, since the message carries the whole state. With 3 already dead, 5
    // newly dead and the local player 5, this gives false and the next line turns it to true.
    isLocalPlayerEliminated_ = Contains(alreadyDead, scene.Me());
    HandleEliminations(newlyEliminated);
}

void BottomActionPanelPresenter::RefreshAvailability() {
    if (scene.Get<Seats>().AmIGameMaster()) view_->Hide();
    for (Segment& segment : segments_) Refresh(segment);
}

void BottomActionPanelPresenter::Refresh(Segment& segment) {
    const BottomActionSegmentDefinition& definition = segment.definition;
    const bool isActive =
        !scene.Get<Seats>().AmIGameMaster() && !(definition.DisableWhenLocalPlayerEliminated && IsEliminated());
    // On the player's turn an active segment is enabled even without buttons. Off turn it starts
    // as false, and one AlwaysActive button is enough to make it true, while its TurnOnly
    // neighbours stay unusable.
    segment.isEnabled = isActive && isLocalPlayerTurn_;
    for (const BottomActionButtonDefinition& button : segment.buttons) {
        const bool isUsable = isActive && IsAvailable(button);
        segment.isEnabled |= isUsable;
        view_->SetButtonInteractable(button.Id, isUsable);
        // A button that can no longer be used must not stay highlighted and armed, for instance
        // when the turn ends.
        if (!isUsable && armed_ && armed_->Id == button.Id) Arm({});
    }
    view_->SetSegmentEnabled(definition.Id, segment.isEnabled);
    // The exchange stands last, so the tip counts as shown only when the segment is enabled and
    // has a text.
    if (segment.isEnabled && !IsBlank(definition.ActionTipText) && !std::exchange(segment.hasShownTip, true)) {
        view_->ShowActionTip(definition.ActionTipText);
    }
}

bool BottomActionPanelPresenter::IsEliminated() const {
    const Seats& seats = scene.Get<Seats>();
    return isLocalPlayerEliminated_ || seats.IsEliminated(seats.Me());
}

bool BottomActionPanelPresenter::IsAvailable(const BottomActionButtonDefinition& button) const {
    return isLocalPlayerTurn_ || button.Availability == ActionButtonAvailability::AlwaysActive;
}

BottomActionPanelPresenter::Segment* BottomActionPanelPresenter::FindSegment(const std::string& id) {
    return FindIf(segments_, [&](const Segment& segment) { return segment.definition.Id == id; });
}

void BottomActionPanelPresenter::OnHandleClicked() {
    // Done on opening as well as on closing, so a panel opened by hand starts with its headers in
    // sight.
    view_->CollapseAllSegments();
    SetExpanded(!isExpanded_, Pace::Live);
}

void BottomActionPanelPresenter::OnHeaderClicked(const std::string& segmentId) {
    const Segment& segment = *FindSegment(segmentId);
    if (!segment.isEnabled) return;
    if (segment.definition.IsExpandable) return view_->ToggleSegmentExpansion(segmentId);
    if (!segment.buttons.empty()) OnButtonClicked(segment.buttons.front());
}

void BottomActionPanelPresenter::OnButtonClicked(const BottomActionButtonDefinition& button) {
    if (!IsAvailable(button)) return;
    // The second tap only disarms; Callback is not called again.
    if (armed_ && armed_->Id == button.Id) return Arm({});
    if (button.IsSelectable) Arm(button);
    Call(button.Callback);
}

void BottomActionPanelPresenter::OnViewReset() {
    // The view has already cleared its highlight, so Arm is not needed here. The elimination flag
    // and the shown tips outlive the reset.
    armed_.reset();
    isLocalPlayerTurn_ = false;
    SetExpanded(false, Pace::FastForward);
    RefreshAvailability();
}

// Keeps armed_ and the highlight in step. The definition is stored as a copy, so it does not
// depend on the segments' storage.
void BottomActionPanelPresenter::Arm(std::optional<BottomActionButtonDefinition> button) {
    armed_ = std::move(button);
    view_->SetSelectedButton(armed_ ? armed_->Id : "");
}

void BottomActionPanelPresenter::SetExpanded(bool isExpanded, Pace pace) {
    isExpanded_ = isExpanded;
    if (!isExpanded) view_->HideActionTip();
    scene.Get<PlayerFooterView>().SetBottomActionExtensionExpanded(isExpanded, pace);
}

}  // namespace dezaz::match
