/*
 * Declares the requests a player can make by day: leaving, ending a speech, reacting, challenging
 * and voting. The empty ones say everything by their type.
 */
#pragma once

#include <string>

#include "match/link/contract/Request.h"

namespace dezaz::match {

struct ExitGameRequestModel : Request {};
struct SkippingSpeakRequestModel : Request {};
struct PlayerLikeRequest : Request {};
struct PlayerDisLikeRequest : Request {};

struct PlayerEmoteRequest : Request {
    std::string EmoteName;
    std::string EmoteId;
    int ReceiverId = 0;
};

struct PlayerPingRequest : Request {
    int ReceiverId = 0;
    // Qualified because the member shares the type's name. Accuse is the default, so set it for
    // another ping.
    match::PingType PingType = match::PingType::Accuse;
};

struct PlayerStickerRequest : Request {
    std::string StickerId;
};

// Carries no price of its own.
struct BidOnSpecialChallengeRequest : Request {};
struct ChallengeDemandRequest : Request {};

struct ChallengeAcceptRequest : Request {
    int challengeDemandant = 0;
};

struct DefenseVoteDemandRequest : Request {
    int Candidate = 0;
};

struct NormalEliminationVoteDemandRequest : Request {};
struct InquiryVoteDemandRequest : Request {};

struct ChaosHandshakingSelectionRequest : Request {
    int selectedPlayer = 0;
};

}  // namespace dezaz::match
