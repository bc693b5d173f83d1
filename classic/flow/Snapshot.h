#pragma once

#include "classic/commands/payloads/MatchPayloads.h"
#include "classic/flow/MatchCourse.h"

namespace dezaz::classic {

std::string CompressAndEncodeToBase64(std::string_view text);
// Fails for a text that is damaged or unpacks to more than 8 MB.
std::string DecodeBase64AndDecompress(std::string_view state);

// The whole match as this copy has it, without the addressee and the voice room.
SendGameDataCommandData TakeSnapshot(GameModel& model);

struct RestoredSnapshot {
    GameData gameData;
    MatchCourse course;
};
// Fails when the snapshot is not one of this table; the copy is then not fit to be used until it has had another.
RestoredSnapshot RestoreSnapshot(GameModel& model, const SendGameDataCommandData& snapshot);

}  // namespace dezaz::classic
