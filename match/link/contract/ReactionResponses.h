/*
 * Reports to the clients what players express to each other: likes, dislikes, emotes, stickers and
 * pings.
 */
#pragma once

#include "match/link/contract/Request.h"
#include "match/link/contract/Response.h"

namespace dezaz::match {

struct PlayerLikeResponse : Response {
    int PlayerId = 0;
};

struct PlayerDislikeResponse : Response {
    int PlayerId = 0;
};

struct EmoteRecordData {
    int ReceiverId = 0;
    std::string EmoteName;
};

// Holds one emote with its sender and receiver, and beside it a list of records that name only
// receiver and emote.
struct PlayerEmoteResponse : Response {
    std::vector<match::EmoteRecordData> EmoteRecordData;
    int PlayerId = 0;
    std::string EmoteName;
    int ReceiverId = 0;
};

struct PlayerStickerResponse : Response {
    int PlayerId = 0;
    std::string StickerId;
};

// The enumeration comes from the request side, so both directions share its values.
struct PlayerPingResponse : Response {
    int PlayerId = 0;
    int ReceiverId = 0;
    match::PingType PingType = match::PingType::Accuse;
};

}  // namespace dezaz::match
