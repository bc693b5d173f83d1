/*
 * Holds the rules by which commands and messages are admitted, chained and resumed, as constants
 * built at compile time. A Row takes code, name and type from its payload, chained calls fill in
 * further columns, and the result is copied into the array as a plain CommandKind. From that array
 * an index by code is derived, so finding a command's kind is one array access, while a message's
 * kind is found by walking its table. Both lookups give null for a code without a row, and the
 * pointers they return stay valid for the whole run.
 */
#include "classic/commands/CommandTable.h"

#include <array>

#include "classic/commands/Payloads.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::classic {
namespace {
namespace table {

using enum GameStates;
using enum RepeatRule;
using Step = FlowStep;

// A row of the table in the making. What it does not mention keeps the defaults of CommandKind.
template <class Data>
class Row {
public:
    // The code comes from the payload type, so a row cannot disagree with its payload about it.
    // TypeOf is kept as a function pointer and called only when a payload is read or written.
    // Lookups go by code and not by name, which is why two rows can both be called FinishGame.
    constexpr explicit Row(std::string_view name) : kind_{Data::code, name, &TypeOf<Data>} {}
    // Lets a chain of calls stand directly as an element of the array. The kind is copied out, so
    // nothing refers to the Row, which is gone once its element has been made.
    constexpr operator CommandKind() const { return kind_; }

    // Replaces the whole set and does not add to it, so a row needs all its phases in one call.
    constexpr Row& In(PhaseSet phases) { return Set(kind_.phases, phases); }
    // CommandChecker reads this: Freely is never a repeat, Once is one as soon as the day has a
    // command of the kind, and IfDifferent compares the contents that SaysTheSame knows.
    constexpr Row& Repeats(RepeatRule rule) { return Set(kind_.repeats, rule); }
    // Must come before a Resume that names no step, because that one copies the next step as it
    // stands at that moment. In the HandleIntroNight row, Then sets WaitForIntroNightAction and
    // Resume(10) picks it up; the other way round it would keep the default step.
    constexpr Row& Then(Step step) { return Set(kind_.next, step); }
    // A column apart from Then. A row may have both, with different steps as in AnnounceLastMove
    // or with the same step as in AnnounceMayorAction, and setting one does not fill the other.
    constexpr Row& AtTimeout(Step step) { return Set(kind_.atTimeout, step); }
    // CommandManager does not look at this flag: it files each command that it runs, stored or
    // not.
    constexpr Row& Stored() { return Set(kind_.isKeptInHistory, true); }
    // Changes the route alone, so the command is still remembered, whereas Aside(Route::Relay)
    // also clears isRemembered. UpdateInitialVotes takes the first way and AnnounceSendEmote the
    // second. Either way the command no longer counts for HasQueuedStep, which looks for
    // Route::Step.
    constexpr Row& Relayed() { return Set(kind_.route, Route::Relay); }
    // Beside the script: no new host resumes from it.
    constexpr Row& Aside(Route route) { return Set(kind_.route, route).Set(kind_.isRemembered, false); }
    // The step to resume with may differ from the one that normally follows. WaitForInitialVote
    // has no Then and resumes with CheckInitialVotingEnded and 8 seconds; AnnounceStartVote goes
    // on to CheckInitialVote but resumes with WaitForInitialVote. Leaving the seconds out stores
    // 0, which is still a given time.
    constexpr Row& Resume(Step step, float seconds = 0) { return Set(kind_.resumption, {step, seconds}); }
    // With the step named by Then.
    constexpr Row& Resume(float seconds = 0) { return Resume(kind_.next, seconds); }
    // Stores no time at all, which differs from the 0 that Resume stores by default. The two
    // opening rows use it, and StartGame shows that the step is free here too: it goes on to
    // InitBlindVoiceSpeakers but resumes with CheckBlindVoiceChat.
    constexpr Row& ResumeAtOnce(Step step) { return Set(kind_.resumption, {step, std::nullopt}); }

private:
    // The column's type is deduced from the member alone when the value is a braced list, so the
    // resumption can be given as a step and a time without naming its type. Returning the row
    // itself is what makes the calls chain.
    template <class Column>
    constexpr Row& Set(Column& column, Column value) {
        column = value;
        return *this;
    }

    CommandKind kind_;
};

// ActivateVoice and GunExplosion are admitted in these three phases. The challenge commands are
// narrower and take DaySpeaking alone.
constexpr PhaseSet duringSpeeches = {DaySpeaking, DefenseSpeaking, GameStates::FinalVote};
// The first round of speeches belongs to the StartGame phase, so what may happen there as well as
// by day needs both. ActivateVoiceNoChallenge, HandleIntroNight and AnnounceSendEmote use this
// set.
constexpr PhaseSet blindOrDay = {StartGame, DaySpeaking};
// Shared by the inquiry commands and the InquiryVote message, so a vote is admitted in the same
// phase as the commands that deal with it.
constexpr PhaseSet inInquiryVote = {GameStates::InquiryVote};
// For the commands that must not run once the final vote has begun. WaitForInitialVote may come
// again on the same day here, provided that its toBeVoted differs.
constexpr PhaseSet inInitialVote = {GameStates::InitialVote};
// WaitForFinalVote and UpdateFinalVotes repeat freely within it. WaitForMayorAction belongs here
// too, so it has to come before the phase moves on to MayorAction.
constexpr PhaseSet inFinalVote = {GameStates::FinalVote};
// The InitialVote message and UpdateInitialVotes must share this set: if the message were admitted
// in FinalVote and the command were not, the vote would be taken and its update refused.
constexpr PhaseSet inEitherVote = {GameStates::InitialVote, GameStates::FinalVote};
// The mayor's message and AnnounceMayorAction need this phase, while the command that waits for
// the mayor needs FinalVote, so the phase has to change between the wait and the answer.
constexpr PhaseSet inMayorAction = {GameStates::MayorAction};
// Covers the waits of the night and nearly all the choices made in it. HandleNightCommand and
// UpdateNightActions name no phases and keep the default.
constexpr PhaseSet atNight = {GameStates::NightActions};

// clang-format off
constexpr CommandKind commandKinds[] = {
    // The opening
    Row<SetupGameCommandData>("SetupGame")
        .In({StartGame}).Then(Step::StartGame).ResumeAtOnce(Step::StartGame).Stored(),
    Row<StartGameCommandData>("StartGame")
        .In({StartGame}).Then(Step::InitBlindVoiceSpeakers).ResumeAtOnce(Step::CheckBlindVoiceChat).Stored(),
    Row<ActivateVoiceNoChallengeCommandData>("ActivateVoiceNoChallenge")
        .In(blindOrDay).Repeats(Freely).AtTimeout(Step::OnCompleteVoice).Resume(Step::CheckBlindVoiceChat, 40),
    Row<HandleIntroNightCommandData>("HandleIntroNight")
        .In(blindOrDay).Then(Step::WaitForIntroNightAction).Resume(10),
    Row<WaitForIntroNightActionCommandData>("WaitForIntroNightActionCommand")
        .AtTimeout(Step::EndOfTheIntroNight).Resume(Step::EndOfTheIntroNight, 10),
    Row<EndOfTheIntroNightCommandData>("HandleEndOfTheIntroNight")
        .Then(Step::CallCheckEndGameFalse).Resume(7),

    // Speeches
    Row<ActivateVoiceCommandData>("ActivateVoice")
        .In(duringSpeeches).Repeats(Freely).AtTimeout(Step::OnCompleteVoice).Resume(Step::CheckDayVoiceChat, 40)
        .Stored(),
    Row<AnnounceChallengeCommandData>("AnnounceChallenge")
        .Relayed().In({DaySpeaking}).Repeats(Freely).Resume(Step::OnCompleteVoice, 7).Stored(),
    Row<SetChallengeSpeakerCommandData>("SetChallengeSpeaker")
        .Relayed().In({DaySpeaking}).Repeats(IfDifferent).Resume(Step::OnCompleteVoice, 7).Stored(),
    Row<ChangeGameStateCommandData>("ChangeGameStateCommand")
        .Repeats(IfDifferent).Resume().Stored(),

    // The gun and the bomb
    Row<GunCarrierRequestShotCommandData>("SendGunCarrierRequestShotCommand")
        .Relayed().In({DaySpeaking}).Repeats(Freely),
    Row<WaitForShotGunCarrierCommandData>("WaitGunCarrierShotCommand")
        .Relayed().In({DaySpeaking}),
    Row<GunCarrierShotResultCommandData>("WaitGunCarrierShotCommand")
        .Then(Step::CheckDayVoiceChat).Resume(),
    Row<AnnounceOfGunCarrierCommandData>("GunExplosion")
        .In(duringSpeeches).Then(Step::CheckIfEarlySleepOrVoting).Resume(3).Stored(),
    Row<AnnounceEarlyMidDaySleepCommandData>("AnnounceEarlyMidDaySleepCommand")
        .In({DaySpeaking}).Then(Step::WaitForGuardianAction).Resume(),
    Row<WaitForGuardianActionCommandData>("WaitForGuardianActionCommand")
        .In({EarlySleep}).AtTimeout(Step::AnnounceGuardianDecision).Resume(Step::AnnounceGuardianDecision, 10),
    Row<AnnounceGuardianDecisionCommandData>("AnnounceGuardianDecisionCommand")
        .In({EarlySleep}).Then(Step::OnCompleteGuardian).AtTimeout(Step::OnCompleteGuardian).Resume(),
    Row<WaitForBombCarrierCommandData>("WaitForBombCarrierCommand")
        .In({EarlySleep}).AtTimeout(Step::AnnounceEarlyMidDayResult).Resume(Step::AnnounceEarlyMidDayResult, 10),
    Row<UpdateBombCarrierDecisionCommandData>("UpdateBombCarrierDecisionCommand")
        .Relayed().In({EarlySleep}).Repeats(Freely).Resume(Step::AnnounceEarlyMidDayResult, 10),
    Row<AnnounceEarlyMidDaySleepResultCommandData>("AnnounceEarlyMidDaySleepResultCommand")
        .In({EarlySleep}).Then(Step::AnnounceStartVote).Resume(),

    // The inquiry vote
    Row<AnnounceStartInquiryVoteCommandData>("Announce Start Inquiry Vote")
        .In(inInquiryVote).Then(Step::WaitForInquiryVote).Resume(),
    Row<WaitForInquiryVoteCommandData>(" WaitForInquiryVote")
        .In(inInquiryVote).Repeats(Freely).Resume(Step::AnnounceInquiryVoteResults, 7),
    Row<UpdateInquiryVotesCommandData>("UpdateInquiryVotes")
        .Relayed().In(inInquiryVote).Repeats(Freely).AtTimeout(Step::AnnounceInquiryVoteResults)
        .Resume(Step::AnnounceInquiryVoteResults, 7).Stored(),
    Row<AnnounceInquiryVoteResultsCommandData>("AnnounceInquiryVoteResults")
        .In(inInquiryVote).Then(Step::PrepareSpeakingStateAfterInquiryVoting).AtTimeout(Step::CheckDayVoiceChat)
        .Resume().Stored(),

    // The initial and the final vote
    Row<AnnounceStartVoteCommandData>("Announce Start Vote")
        .Then(Step::CheckInitialVote).Resume(Step::WaitForInitialVote).Stored(),
    Row<WaitForInitialVoteCommandData>(" WaitForInitialVote")
        .In(inInitialVote).Repeats(IfDifferent).Resume(Step::CheckInitialVotingEnded, 8).Stored(),
    Row<UpdateInitialVotesCommandData>("UpdateInitalVotes")
        .Relayed().In(inEitherVote).Repeats(Freely).AtTimeout(Step::CheckInitialVotingEnded)
        .Resume(Step::CheckInitialVotingEnded, 8).Stored(),
    Row<AnnounceInitialVoteResultsCommandData>("AnnounceInitialVoteResults")
        .In(inInitialVote).Then(Step::GoToDefense).Resume().Stored(),
    Row<WaitForFinalVoteCommandData>("WaitForFinalVote")
        .In(inFinalVote).Repeats(Freely).Resume(Step::CheckFinalVotingEnded, 10).Stored(),
    Row<UpdateFinalVotesCommandData>("UpdateFinalVotes")
        .Relayed().In(inFinalVote).Repeats(Freely).Resume(Step::CheckFinalVotingEnded, 10).Stored(),
    Row<AnnounceFinalVoteResultsCommandData>("AnnounceFinalVoteResults")
        .Then(Step::CheckEqualVoting).AtTimeout(Step::CheckFinalVotingEnded).Resume().Stored(),
    Row<WaitForMayorActionCommandData>("WaitForMayorAction")
        .In(inFinalVote).Resume(Step::CheckMayorDecision, 10).Stored(),
    Row<AnnounceMayorActionCommandData>("AnnounceMayorAction")
        .In(inMayorAction).Then(Step::CheckMayorDecision).AtTimeout(Step::CheckMayorDecision).Resume().Stored(),

    // Exits and last-move cards
    Row<RandomPlayerExitCommandData>("RandomPlayerExit")
        .Then(Step::CheckPlayerToExitAndWaitForLastMoveSelect).Resume(10).Stored(),
    Row<WaitForLastMoveSelectCommandData>("WaitForLastMoveSelect")
        .Resume(Step::AnnounceRandomLastMove, 15).Stored(),
    Row<AnnounceLastMoveCommandData>("AnnounceLastMove")
        .Then(Step::CheckSelectedLastMove).AtTimeout(Step::AnnounceRandomLastMove).Resume().Stored(),
    Row<WaitForVertigoSelectCommandData>("WaitForVertigoSelect")
        .Resume(Step::OnSelectNoOneLastMove, 30).Stored(),
    Row<WaitForGreenPathSelectCommandData>("WaitForGreenPathSelect")
        .Resume(Step::OnSelectNoOneLastMove, 30).Stored(),
    Row<WaitForRedCarpetSelectCommandData>("WaitForRedCarpetSelect")
        .Resume(Step::OnSelectNoOneLastMove, 30).Stored(),
    Row<WaitForBeautifulMindSelectCommandData>("waitForBeautifulMindSelect")
        .Resume(Step::OnSelectNoOneLastMove, 30).Stored(),
    Row<WaitForSilentOfLambsSelectCommandData>("waitForSilentOfLambsSelectCommandData")
        .Resume(Step::OnSelectNoOneLastMove, 30),
    Row<SetVertigoOnPlayerCommandData>("SetVertigoOnPlayer")
        .Then(Step::AnnouncementOfTheDaysDeaths).AtTimeout(Step::OnSelectNoOneLastMove).Resume().Stored(),
    Row<AnnounceGreenPathCommandData>("AnnounceGreenPath")
        .Then(Step::AnnouncementOfTheDaysDeaths).AtTimeout(Step::OnSelectNoOneLastMove).Resume().Stored(),
    Row<AnnounceRedCarpetCommandData>("AnnounceRedCarpet")
        .Then(Step::CallCheckEndGame).AtTimeout(Step::OnSelectNoOneLastMove).Resume().Stored(),
    Row<AnnounceBeautifulMindCommandData>("AnnounceBeautifulMind")
        .Then(Step::AnnouncementOfTheDaysDeaths).AtTimeout(Step::OnSelectNoOneLastMove).Resume().Stored(),
    Row<AnnounceSilentOfLambsCommandData>("AnnounceSilentOfLambs")
        .Then(Step::AnnouncementOfTheDaysDeaths).AtTimeout(Step::OnSelectNoOneLastMove).Resume(),
    Row<SetIdentityDisclosureCommandData>("SetFinalShot")
        .Repeats(Freely).Then(Step::AnnouncementOfTheDaysDeaths).AtTimeout(Step::OnSelectNoOneLastMove).Resume()
        .Stored(),
    Row<AnnouncementOfTheDaysDeathsCommandData>("AnnouncementOfTheDaysDeathsCommand")
        .Then(Step::CheckCursedOfMurrovaneIsKilled).Resume(10).Stored(),
    Row<AnnounceExposingMurrovaneCommandData>("AnnounceExposingMurrovaneCommand")
        .Then(Step::CallCheckEndGame).Resume(10).Stored(),
    Row<KillingMurrovaneCommandData>("KillingMurrovaneCommand")
        .Then(Step::CallCheckEndGame).Resume(10).Stored(),

    // Night and morning
    Row<HandleNightCommandData>("HandleNightCommand")
        .Then(Step::WaitForFirstPartOfNightActions).Resume().Stored(),
    Row<WaitForFirstPartOfTheNightActionsCommandData>("WaitForFirstPartOfTheNightActions")
        .In(atNight).AtTimeout(Step::WaitForSecondPartOfNightActions).Resume(Step::WaitForSecondPartOfNightActions, 20)
        .Stored(),
    Row<WaitForSecondPartOfTheNightActionsCommandData>("WaitForSecondPartOfTheNightActions")
        .In(atNight).AtTimeout(Step::HandleTavroskNight).Resume(Step::HandleTavroskNight, 28.2f).Stored(),
    Row<HandleTavroskNightCommandData>("HandleTavroskNightCommand")
        .In(atNight).Then(Step::WaitForThirdPartOfNightActions).Resume(1),
    Row<WaitForThirdPartOfTheNightActionsCommandData>("WaitForThirdPartOfTheNightActions")
        .In(atNight).AtTimeout(Step::CheckEndOfTheNight).Resume(Step::CheckEndOfTheNight, 15).Stored(),
    Row<UpdateNightActionSelectionCommandData>("UpdateNightActions")
        .Relayed().Repeats(Freely).AtTimeout(Step::CheckEndOfTheNight)
        .Resume(Step::CheckGameStateForUpdateNightAction, 30).Stored(),
    Row<EndOfTheNightCommandData>("EndOfTheNight")
        .In(atNight).Then(Step::HandleDayAnnouncement).Resume().Stored(),
    Row<DayAnnouncementCommandData>("DayAnnouncement")
        .In({DayAnnouncement}).Then(Step::AnnounceKestruneLetter).Resume().Stored(),
    Row<AnnounceKestruneLetterCommandData>("AnnounceKestruneLetter")
        .In({ShowKestruneLetter}).Then(Step::CallCheckEndGameFalse).Resume(),

    // The handshake and the end
    Row<ActivateSimVoiceCommandData>("ActivateSimVoice")
        .Repeats(Freely).AtTimeout(Step::StartHandleHandshakeVote).Resume(Step::StartHandleHandshakeVote, 30).Stored(),
    Row<WaitForHandshakeCommandData>("WaitForHandshake")
        .Repeats(Freely).AtTimeout(Step::SelectHandshakeRandom).Stored(),
    Row<AnnounceHandshakeSelectCommandData>("AnnounceHandshakeSelect")
        .Repeats(Freely).Then(Step::CheckHandshakeState).AtTimeout(Step::CheckHandshakeState).Resume().Stored(),
    Row<AnnounceHandshakeResultCommandData>("AnnounceHandshakeResult")
        .Repeats(Freely).Then(Step::CallCheckEndGameFalse).Resume().Stored(),
    Row<FinishGameCommandData>("FinishGame")
        .Repeats(Freely).Then(Step::SetGameFinish).Resume().Stored(),
    Row<FinishGodModeGameCommandData>("FinishGame")
        .Repeats(Freely).Then(Step::SetGameFinish).Resume().Stored(),

    // At any time; a message has the phases and the repeat rule of its own kind
    Row<MessageCommandData>("Message").Aside(Route::ToHost).Stored(),
    Row<SendGameDataCommandData>("SendGameData").Aside(Route::ToClient).Repeats(Freely).Stored(),
    Row<EmptyCommandData>("EmptyCommand").Aside(Route::Local),
    Row<SendReactCommandData>("SendReactCommand").Aside(Route::FromAnybody).Repeats(Freely).Stored(),
    Row<AnnounceSendEmoteCommandData>("AnnounceSendEmote").Aside(Route::Relay).In(blindOrDay).Repeats(Freely).Stored(),
    Row<UpdateGodActionCommandData>("UpdateGodAction").Aside(Route::Relay).Repeats(Freely),
    Row<UpdateReportGodCommandData>("SendReportGod").Aside(Route::Relay).Repeats(Freely),
    Row<UpdateGodScoreCommandData>("UpdateGodScore").Aside(Route::Relay).Repeats(Freely),
};
// clang-format on

constexpr auto commandKindsByCode = [] {
    // There is one slot for each code up to UpdateCancelMatch, and those without a row stay null.
    // A row with a greater code would write past the end, which a constant expression does not
    // allow, so the build would stop; the bound must then be raised.
    std::array<const CommandKind*, static_cast<std::size_t>(OpCode::UpdateCancelMatch) + 1> byCode = {};
    // The loop variable has to be a reference, since the address stored is that of the table's own
    // element. If two rows had the same code, the later one would take the slot without a word.
    for (const CommandKind& kind : commandKinds) byCode[static_cast<std::size_t>(kind.code)] = &kind;
    return byCode;
}();

using Message = MessageOpcodes;
// Lifts the test of the phase and nothing else. ActivateVoiceChat may come at any time, yet the
// same text from the same seat still counts as a repeat on that day, unless the turn is the game
// master's.
constexpr PhaseSet anyPhase = PhaseSet::Any();
// Named by the rows of all the night choices and by MurrovaneCursed. One command kind serves them
// all, so its own row has to repeat freely: with Once, the second choice of a day would be taken
// for a repeat.
constexpr OpCode nightAnswer = OpCode::UpdateNightActionSelection;

// These rows give messages the phases and the repeat rule that CommandChecker applies, in place of
// those of the Message row above. The rule matters when a player changes his mind. If a seat sends
// DoctorHeal with the texts A, B and A on one day, the third is a repeat, because the search
// covers all earlier messages of that day and not just the last. DezazTarget is Freely, so there
// the third A passes and the choice can go back.
constexpr MessageKind messageKinds[] = {
    {Message::DoctorHeal, atNight, IfDifferent, nightAnswer},
    {Message::SniperShot, atNight, IfDifferent, nightAnswer},
    {Message::DetectiveInquiry, atNight, IfDifferent, nightAnswer},
    {Message::DieHardInquiry, atNight, IfDifferent, nightAnswer},
    {Message::PsychiatristSilence, atNight, IfDifferent, nightAnswer},
    {Message::DezazTarget, atNight, Freely, nightAnswer},
    {Message::DrHalvenorHeal, atNight, IfDifferent, nightAnswer},
    {Message::FinalShot, atNight, IfDifferent, nightAnswer},
    {Message::KestruneLetter, atNight, IfDifferent, nightAnswer},
    {Message::KestruneShot, atNight, IfDifferent, nightAnswer},
    {Message::Tavrosk, atNight, IfDifferent, nightAnswer},
    {Message::Gunner, atNight, IfDifferent, nightAnswer},
    {Message::ThessamarRevive, atNight, IfDifferent, nightAnswer},
    {Message::MurrovaneCursed, anyPhase, IfDifferent, nightAnswer},

    {Message::InquiryVote, inInquiryVote, IfDifferent, OpCode::AnnounceInquiryVote},
    {Message::InitialVote, inEitherVote, Freely, OpCode::AnnounceInitialVote},
    {Message::FinalVote, inFinalVote, Freely, OpCode::UpdateFinalVotes},
    {Message::MayorAction, inMayorAction, IfDifferent, OpCode::AnnounceMayorAction},
    {Message::Handshake, anyPhase, Freely, OpCode::AnnounceHandshakeSelect},

    {Message::LastMove, {LastMoveSelection}, IfDifferent, OpCode::AnnounceLastMove},
    {Message::VertigoSelect, {LastMoveSelection}, IfDifferent, OpCode::SetVertigoOnPlayer},
    {Message::GreenPath, {LastMoveSelection}, IfDifferent, OpCode::AnnounceGreenPath},
    {Message::RedPath, {LastMoveSelection}, IfDifferent, OpCode::AnnounceRedCarpet},
    {Message::BeautifulMind, {LastMoveSelection}, IfDifferent, OpCode::AnnounceBeautifulMind},
    {Message::SilentOfLambs, anyPhase, IfDifferent, OpCode::AnnounceSilentOfLambs},

    {Message::ActivateVoiceChat, anyPhase, IfDifferent, OpCode::ActivateVoice},
    {Message::RequestChallenge, {DaySpeaking}, Freely, {}},
    {Message::AcceptChallenge, {DaySpeaking}, IfDifferent, OpCode::SetChallengeSpeaker},
    {Message::GunCarrierAbility, anyPhase, Freely, OpCode::RequestGunCarrierAbility},
    {Message::GunCarrierShot, anyPhase, Freely, OpCode::WaitForShotGunCarrier},
    {Message::BombPassword, {EarlySleep}, IfDifferent, OpCode::UpdateBombCarrierDecision},

    {Message::SendGodAbilityAction, anyPhase, Freely, {}},
    {Message::SendGodReport, anyPhase, Freely, {}},
    {Message::SendGodScore, anyPhase, Freely, {}},
    {Message::SendEmote, anyPhase, Freely, {}},
};

}  // namespace table
}  // namespace

// BasicCommand::Kind uses the result without a test, so a payload whose command is named, written
// or run must have a row in the table. Callers that start from a received code have to expect
// null.
const CommandKind* FindCommandKind(OpCode code) {
    // A negative code turns into a huge index here, so the single comparison below refuses it
    // along with codes that are too great.
    const auto index = static_cast<std::size_t>(code);
    return index < table::commandKindsByCode.size() ? table::commandKindsByCode[index] : nullptr;
}

// The first row with the code wins, so a second row for the same message would have no effect.
const MessageKind* FindMessageKind(MessageOpcodes code) {
    for (const MessageKind& kind : table::messageKinds) {
        if (kind.code == code) return &kind;
    }
    // For such a code IsRepeatedMessage reports no repeat, so it is IsAllowedInPhase that turns an
    // unknown message away. A caller that asks only about repeats would let it through.
    return nullptr;
}

}  // namespace dezaz::classic
