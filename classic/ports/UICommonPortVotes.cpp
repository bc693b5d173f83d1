// Votes, the Mayor's decision and the handshake.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/options/PlayerOptionContents.h"
#include "classic/model/TimersConfig.h"
#include "classic/ports/UICommonPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/ModeratorTextConfig.h"

namespace dezaz::classic {
namespace {

// The first match wins. No dezaz and 4 citizens dead gives the shame sound; one dezaz and one
// kestrune dead make 2 and give the grateful one; a second inquiry with one dezaz dead and the
// kestrune alive gives the third. Everything else is Default.
SoundType ReactionToInquiry(int usedInquiryCount, int dezazDead, int kestruneDead, int cityDead) {
    if (dezazDead == 0 && cityDead >= 4) return SoundType::ShameReactionToInquiry;
    if (dezazDead + kestruneDead > 1) return SoundType::GratefulReactionToInquiry;
    return usedInquiryCount == 2 && kestruneDead == 0 ? SoundType::KestruneIsAliveReactionToInquiry
                                                      : SoundType::Default;
}

}  // namespace

// A voter's card points at his button; the others only see the hand.
void UICommonPort::ShowVoteCard(const std::string& text, bool canIVote, Action onClosed) {
    // Done before the overlay opens, since for a voter the overlay is given the hand that sits
    // inside this presenter.
    Screen().votePresenter->SetActive(canIVote);
    SceneObject& hand = Screen().votePresenter->GetVoteImageGameObject();
    if (canIVote) return UpdateTextOverlay(text, std::move(onClosed), hand);
    // The presenter is switched off for those who cannot vote, so the overlay gets a copy. Hiding
    // and resizing the copy leaves the presenter's own hand as it was.
    const Ref<SceneObject> copy = Instantiate(hand);
    copy->SetActive(false);
    copy->GetTransform().SetSize({240, 240});
    UpdateTextOverlay(text, std::move(onClosed), std::vector{copy});
}

// The steps are nested so that each starts when the one before is over: the sound and the line, a
// pause to read, the card, a last delay and then finish.
void UICommonPort::AnnounceStartInquiryVote(bool canIVote, Action finish) {
    SetAcceptChallenge(nobody);
    Screen().ResetAllVoiceStateOptions();
    PlaySound(SoundType::GameStagesStartInquiryVotes);
    UpdateModerator(Texts().goToInquiryVote);
    Delay(GetWriteTime(1), [=, this] {
        ShowVoteCard(Texts().goToInquiryVote, canIVote,
                     [=, this] { DelayAndStopTimer(Timers().AnnounceStartInquiryVote(), finish); });
    });
}

// Runs on every client, voter or not, so that all go through the same timed step. Those who cannot
// vote just get no options.
void UICommonPort::WaitForInquiryVote(bool canIVote, float spentTime, Callback<int> finish) {
    const auto open = [&] {
        UpdateModerator(Texts().waitForInquiryVote);
        Boards().SetAllPlayerDim();
        Boards().SetupVotePresenter(nobody);
        Screen().SetInquiryVoteOptionsActive(canIVote);
    };
    const auto close = [=, this](const StepAnswer& vote) {
        Screen().SetInquiryVoteOptionsActive(false);
        // An answer that holds no number is reported as 0, so finish is called however the step
        // ends.
        Call(finish, AnswerOr(vote, 0));
    };
    // Watchers and the moderator follow the time on the HUD, the others on the players' boards.
    StartStep({.spentTime = spentTime,
               .time = Timers().InquiryVote(),
               .timerType = Boards().AmIWatching() || AmIGod() ? TimerType::HUD : TimerType::OnPlayer,
               .onStart = open,
               .onComplete = close});
}

// Also used by the initial vote and by the final vote with a single defendant. It undoes, for one
// voter, the dimming that the step began with.
void UICommonPort::UpdateInquiryVote(int voter) {
    Boards().SetPlayerDim(voter, false);
    Boards().SetupVotePresenter(voter);
}

// Both outcomes end in react, which plays the sound and passes onComplete on. The reaction is
// worked out beforehand from the counts of the dead.
void UICommonPort::AnnounceInquiryVoteResults(const AnnounceInquiryVoteResultsCommandData& data, int dezazDeathsCount,
                                              int kestruneDeathsCount, int cityDeathCount, Action onComplete) {
    const SoundType reaction =
        ReactionToInquiry(data.usedInquiryCount, dezazDeathsCount, kestruneDeathsCount, cityDeathCount);
    const auto react = [=, this] {
        PlaySound(reaction);
        DelayAndStopTimer(Timers().AnnounceFinalVoteAfterShowResultFinalStep(), onComplete);
    };
    Boards().SetupVotePresenter(nobody);
    Screen().SetInquiryVoteOptionsActive(false);
    // Results on show need no reading pause here. When they may not be shown, the moderator's line
    // gets its write time before the reaction.
    if (data.canIShowTheResults) {
        Screen().ShowInquiryResults(true);
        return react();
    }
    UpdateModerator(Texts().announceNotEnoughInquiryVote);
    Delay(GetWriteTime(1), react);
}

void UICommonPort::AnnounceStartVote(bool canIVote, Action finish) {
    DeactiveAllEmote();
    SetAcceptChallenge(nobody);
    Screen().ResetAllVoiceStateOptions();
    // Clears the moderator's line; unlike the inquiry, this vote is announced on the card alone.
    UpdateModerator({});
    PlaySound(SoundType::GameStagesStartVotes);
    ShowVoteCard(Texts().goToVote, canIVote, [=, this] { DelayAndStopTimer(Timers().AnnounceStartVote(), finish); });
}

// Serves two rounds. With isReallyInitialVote the players already in defence are marked again;
// without it a sound asks who wants to vote, and another length and timer type apply.
void UICommonPort::WaitForInitialVote(int toBeVoted, int nextToBeVoted, bool canIVote, float spentTime,
                                      Callback<int> finish, bool isReallyInitialVote, const Seats& inDefences) {
    ResetUIDataForActivateVoice();
    if (isReallyInitialVote) {
        Boards().SetInDefencePlayers(inDefences, true);
    } else {
        PlaySound(SoundType::WhoWantsToVote, Timers().WhoWantsToVoteSoundDelay());
    }
    const auto open = [&] {
        UpdateModerator(About(Texts().waitForInitialVote, toBeVoted));
        Boards().SetAllPlayerDim();
        Boards().SetupVotePresenter(nobody);
        Screen().SetVoteOptionsActive(toBeVoted, nextToBeVoted, true, canIVote);
    };
    const auto close = [=, this](const StepAnswer& vote) {
        Screen().SetVoteOptionsActive(toBeVoted, nextToBeVoted, false, false);
        // No vote is reported as 0, the same as in the inquiry.
        Call(finish, AnswerOr(vote, 0));
    };
    StartStep({.spentTime = spentTime,
               .time = isReallyInitialVote ? Timers().InitialVote() : Timers().SecondVoteOneInDefense(),
               .timerType = isReallyInitialVote ? TimerType::OnPlayer : TimerType::Both,
               .playerId = toBeVoted,
               .onStart = open,
               .onComplete = close});
}

void UICommonPort::UpdateInitialVote(int voter, const std::optional<Seats>& inDefencePlayers) {
    UpdateInquiryVote(voter);
    // No value leaves the marks alone, while an empty list is still passed on to the boards.
    if (inDefencePlayers) Boards().SetInDefencePlayers(*inDefencePlayers, true);
}

// The options and votes of the last round are cleared before the defendants are marked and
// undimmed, so that the board shows them alone.
void UICommonPort::AnnounceInitialVoteResults(const Seats& inDefencePlayerIds, Action onComplete) {
    Screen().ResetAllVoiceStateOptions();
    Screen().votePresenter->SetActive(false);
    Boards().SetupVotePresenter(nobody);
    UpdateModerator(Texts().announceInitialVoteResults);
    Boards().SetInDefencePlayers(inDefencePlayerIds, true);
    Boards().SetPlayerDim(inDefencePlayerIds, false);
    if (inDefencePlayerIds.size() == 1) PlaySound(SoundType::OnePlayerInDefence);
    DelayAndStopTimer(GetWriteTime(1), std::move(onComplete));
}

// Has three ways out: one defendant, whose voters are shown directly; a result that may not be
// shown; and the full count, defendant by defendant. The first and the last end in close.
void UICommonPort::AnnounceFinalVoteResults(const AnnounceFinalVoteResultsCommandData& data, bool amIAlive,
                                            bool canShowResult, Action onComplete) {
    const auto close = [=, this] {
        Boards().SetupVotePresenter(nobody);
        Boards().SetInDefencePlayers(false);
        // Offered only after the votes are told, and only to a player who is out and may leave.
        if (!amIAlive && MayLeave()) ActivateKillRequestButton(true);
        DelayAndStopTimer(Timers().AnnounceFinalVoteAfterShowResultFinalStep(), onComplete);
    };
    Screen().ResetAllVoiceStateOptions();
    Screen().votePresenter->SetActive(false);
    // The map goes from defendant to voters, so one entry means one defendant and there is nothing
    // to count up: his voters light up together.
    if (std::ranges::distance(data.finalVotes) == 1) {
        for (const int voter : data.finalVotes.begin()->second) UpdateInquiryVote(voter);
        return Delay(Timers().AnnounceFinalVoteOneDefense(), close);
    }
    // close is not run on this path, so the defence marks stay on the boards.
    if (!canShowResult) return DelayAndStopTimer(Timers().AnnounceFinalVoteAfterMayorDecision(), std::move(onComplete));
    PlaySound(SoundType::WakeupFromMidDaySleep);
    StartShowFinalData(data.finalVotes, close);
}

// Also used by AnnounceMayorAction, which continues with the Mayor's decision where the final vote
// continues with close.
void UICommonPort::StartShowFinalData(const SeatMap<Seats>& finalVotes, Action doneAction) {
    const auto count = [=, this] {
        Boards().SetupVotePresenter(nobody);
        // The map is copied into a vector because the telling uses it up from the back, one entry
        // in each round.
        ShowFinalVoteOnModerator({finalVotes.begin(), finalVotes.end()}, doneAction);
    };
    UpdateTextOverlayWithSpine(Texts().announceFinalVote, count, Texts().voteResultSpine);
}

// From the last defendant to the first.
void UICommonPort::ShowFinalVoteOnModerator(std::vector<std::pair<int, Seats>> untold, Action doneAction) {
    using namespace PresenterUtility;
    // The end of the recursion, and also the way an empty result still reaches doneAction.
    if (untold.empty()) return Delay(Timers().FinalVotesOnModeratorDelay(), std::move(doneAction));
    // Both values are copied out first, since pop_back destroys the entry they come from.
    const int defendant = untold.back().first;
    const int votes = static_cast<int>(untold.back().second.size());
    untold.pop_back();
    UpdateModerator(Format(Texts().announceFinalVoteResult, SeatNumber(defendant), ConvertToPersianNumber(votes)));
    Boards().SetPlayerDim(defendant, false);
    // Each round passes on a shortened copy. With seat 2 holding 3 votes and seat 5 holding 1,
    // listed in that order, seat 5 is told first, then seat 2, and the next call finds the list
    // empty.
    Delay(GetWriteTime(1), [=, this] {
        Boards().SetVoteNumberActive(defendant, votes);
        ShowFinalVoteOnModerator(untold, doneAction);
    });
}

// Tells the votes again before the decision. The three endings are ability not used, order
// cancelled and player sent out, and each passes through end once.
void UICommonPort::AnnounceMayorAction(const SeatMap<Seats>& finalVotes, MayorAction mayorAction, Action onComplete) {
    // The zero delay is there for the timer: it goes through DelayAndStopTimer so that the step
    // ends like the others.
    const Action end = [=, this] { DelayAndStopTimer(0, onComplete); };
    StartShowFinalData(finalVotes, [=, this] {
        const ModeratorTextConfig& texts = Texts();
        if (!mayorAction.abilityUsed) return UpdateTextOverlay(texts.mayorNotUsedAction, end);
        // This overlay takes no callback. end goes with the one that follows, otherwise the step
        // would be finished twice.
        UpdateTextOverlay(texts.mayorUsedAction);
        // A negative seat with the ability used means that the Mayor cancelled the exit.
        if (mayorAction.selectedId < 0) return UpdateTextOverlay(texts.mayorCancelOrder, end, texts.mayorCancel);
        UpdateTextOverlay(About(texts.mayorExitOrder, mayorAction.selectedId), end, texts.mayorExit);
    });
}

// The player to leave is already known; the popup merely plays the draw among equalVotes. The
// result is written when the popup calls back, so it does not give the draw away.
void UICommonPort::RandomExitPlayer(int exitId, const Seats& equalVotes, Action finish) {
    PlaySound(SoundType::RandomExit);
    Boards().SetupRandomExitPopup(equalVotes, exitId, Guarded([=, this] {
                                      UpdateModerator(About(Texts().annunceRandomExitResult, exitId));
                                      DelayAndStopTimer(GetWriteTime(1), finish);
                                  }));
}

void UICommonPort::AnnounceHandshakeSelect(SelectorSelected pair, Action finish) {
    using PresenterUtility::SeatNumber;
    Boards().SetHandshakeSelect(pair, true);
    UpdateModerator(Format(Texts().announceHandshakeSelect, SeatNumber(pair.selector), SeatNumber(pair.selected)));
    // The timer's value goes through GetWriteTime here, where the vote results use a fixed
    // argument.
    DelayAndStopTimer(GetWriteTime(Timers().AnnounceHandshakeSelect()), std::move(finish));
}

// The seat and the roles are not used. The text depends only on whether the result is a loop.
void UICommonPort::AnnounceHandshakeResult(int, bool isLoopResult, RoleList, Action finish) {
    UpdateModerator(isLoopResult ? Texts().AnnounceHandshakeResultInLoop : Texts().announceHandshakeResultSuccess);
    DelayAndStopTimer(GetWriteTime(Timers().AnnounceHandshakeResult()), std::move(finish));
}

}  // namespace dezaz::classic
