/*
 * Follows an inquiry vote from its announcement through the voting to either its result or the
 * failure to reach enough votes, each stage as a record of its own on top of the match id.
 */
#pragma once

#include "match/link/contract/Response.h"

namespace dezaz::match {

struct InquiryVoteAnnouncementResponse : Response {};
struct InquiryVoteDidNotReachMinimumVotesResponse : Response {};

struct InquiryVotingResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
};

struct AcceptedInquiryVoteResponse : Response {
    std::vector<int> acceptedInquiryVotes;
    int voterId = 0;
};

struct InquiryVoteResultAnnouncementResponse : Response {
    // These count the players who remain.
    int CitizenCount = 0;
    int DezazCount = 0;
    int IndependentCount = 0;
    int DayNumber = 0;
};

}  // namespace dezaz::match
