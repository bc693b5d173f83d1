/*
 * Copies the running state of the day between the live match and a MatchCourse record, and checks
 * such a record against the seats of the match. Of and ApplyTo go through the same list of member
 * pairs in ForEachCourseMember and differ only in the direction of the copy. The running step is
 * the exception: Of writes it as texts, and ApplyTo does not put it back.
 */
#include "classic/flow/MatchCourse.h"

#include <algorithm>

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/flow/HostFlow.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

// Pairs each member of the record with its place in the match, for copying either way.
template <class Course, class Model, class Copy>
void ForEachCourseMember(Course& course, Model& model, Copy copy) {
    auto& players = model.playerController;
    // The cast is not checked at run time, so the model's flow must really be a HostFlow.
    auto& flow = static_cast<HostFlow&>(model.Flow());
    // This step lives in the strategy, while the two onComplete steps further down live in the
    // flow.
    copy(course.onTimeout, model.Strategy().onTimeout);
    copy(course.isNight, model.isNight);
    copy(course.queue, players.InQueuePlayerList);
    copy(course.currentSpeakerId, flow.currentSpeakerId);
    copy(course.firstSpeakerId, flow.firstSpeakerId);
    copy(course.challengeSpeakerId, flow.challengeSpeakerId);
    copy(course.hasFirstSpoken, flow.hasFirstSpoken);
    copy(course.canGiveChallenge, flow.canCurrentSpeakerGiveChallenge);
    copy(course.waitForStartTime, flow.waitForStartTime);
    copy(course.onCompleteVoice, flow.onCompleteVoice);
    copy(course.onCompleteGuardian, flow.onCompleteGuardian);
    copy(course.initialVotes, model.initialVotes);
    copy(course.finalVotes, model.finalVotes);
    copy(course.inquiryVotes, model.inquiryVotes);
    copy(course.inquiryVoteCounter, model.inquiryVoteCounter);
    copy(course.handshakeVotes, players.handshakePlayerVotes);
    copy(course.startedHandshakes, flow.startedHandshakes);
    copy(course.morning, model.dayAnnouncementData);
    copy(course.outOnLastMorning, model.outOnLastMorning);
    copy(course.kestruneLetter, players.kestruneLetter);
    copy(course.lastBombCarrierId, players.lastBombCarrierId);
    copy(course.voteTracker, model.PlayerVoteTracker);
    copy(course.stats, model.gameLogicController.overalMatchStats);
}

}  // namespace

// Lists the fields of MatchCourse for reflection. A new field must be added here and, if it
// mirrors live state, to ForEachCourseMember as well; otherwise it keeps its default when the
// record is taken and is not applied.
REFLECT(MatchCourse, Base(IGameStateData), runningStep, onTimeout, isNight, queue, currentSpeakerId, firstSpeakerId,
        challengeSpeakerId, hasFirstSpoken, canGiveChallenge, waitForStartTime, onCompleteVoice, onCompleteGuardian,
        initialVotes, finalVotes, inquiryVotes, inquiryVoteCounter, handshakeVotes, startedHandshakes, morning,
        outOnLastMorning, kestruneLetter, lastBombCarrierId, voteTracker, stats)

MatchCourse MatchCourse::Of(const GameModel& model) {
    MatchCourse course;
    // The record's member is always the first argument of the copy, so here the live value is
    // written into it.
    ForEachCourseMember(course, model, [](auto& member, const auto& live) { member = live; });
    // Commands are kept as text, in the order in which the rejoin handler returns them.
    for (const auto& command : model.Strategy().rejoinHandler.RunningStep())
        course.runningStep.push_back(command->ToString());
    return course;
}

void MatchCourse::ApplyTo(GameModel& model) const {
    // The reverse direction: every pair is overwritten in the live match, with no checks made
    // here. IsSound is the separate test for that.
    ForEachCourseMember(*this, model, [](const auto& member, auto& live) { live = member; });
}

bool MatchCourse::IsSound(SeatRange seats) const {
    // An initial row needs a valid seat as its key and exactly one entry per seat, so in a match
    // of 10 a row of 9 is refused. A final row may have another length, but its entries must
    // themselves be seats.
    const auto isInitialRow = [&](const auto& row) {
        return seats.Has(row.first) && std::ssize(row.second) == seats.count;
    };
    const auto isFinalRow = [&](const auto& row) { return seats.Has(row.first) && seats.HasAll(row.second); };
    // The four single seats may also be nobody, while the queue and the inquiry votes may not
    // contain it. The counter may lie from 0 up to the number of inquiry votes, so three votes
    // allow 0 to 3. Empty tables pass, since there is no row to fail.
    return seats.HasAll(queue) && seats.HasAll(inquiryVotes) && morning.IsSound(seats) &&
           seats.HasAllOrNobody({currentSpeakerId, firstSpeakerId, challengeSpeakerId, lastBombCarrierId}) &&
           inquiryVoteCounter >= 0 && inquiryVoteCounter <= std::ssize(inquiryVotes) &&
           std::ranges::all_of(initialVotes, isInitialRow) && std::ranges::all_of(finalVotes, isFinalRow) &&
           std::ranges::all_of(handshakeVotes, [&](const auto& row) { return seats.Has(row.first); });
}

}  // namespace dezaz::classic
