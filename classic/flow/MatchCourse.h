#pragma once

#include "classic/flow/FlowStep.h"
#include "classic/model/GameModel.h"

namespace dezaz::classic {

// Where the script stands within the day: what a copy needs besides the table to show the running step, to count its
// votes and to take over as host. It travels in the snapshot's state store.
struct MatchCourse final : IGameStateData {
    static MatchCourse Of(const GameModel& model);

    std::string_view GetId() const override { return "crs"; }
    bool IsSound(SeatRange seats) const;
    void ApplyTo(GameModel& model) const;

    // The texts of the latest step and of the choices made in it; empty when the snapshot had no such record.
    std::vector<std::string> runningStep;
    FlowStep onTimeout = FlowStep::Nothing;
    bool isNight = false;

    Seats queue;
    int currentSpeakerId = 0;
    int firstSpeakerId = 0;
    int challengeSpeakerId = nobody;
    bool hasFirstSpoken = false;
    bool canGiveChallenge = false;
    DateTime waitForStartTime;
    FlowStep onCompleteVoice = FlowStep::Nothing;
    FlowStep onCompleteGuardian = FlowStep::Nothing;

    VoteTable initialVotes;
    VoteTable finalVotes;
    Seats inquiryVotes;
    int inquiryVoteCounter = 0;
    SeatMap<int> handshakeVotes;
    int startedHandshakes = 0;

    DayAnnouncementData morning;
    Seats outOnLastMorning;
    std::optional<std::string> kestruneLetter;
    int lastBombCarrierId = nobody;

    PlayerVoteTracker voteTracker;
    TotalMatchStats stats;
};

}  // namespace dezaz::classic
