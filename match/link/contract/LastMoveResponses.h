/*
 * Covers the last move of a player: the draw of a card, then the records that belong to the card
 * drawn. The cards with a target follow one pattern of announcement, prompt, result and, for two
 * of them, a later removal of the effect. Which stage a message stands for is told by its type
 * alone, so even a record without members carries meaning.
 */
#pragma once

#include "match/link/contract/LastMoveCardType.h"
#include "match/link/contract/PlayerRoleDto.h"
#include "match/link/contract/Response.h"

namespace dezaz::match {

// The card member bears the name of its type, so the type has to be written with its namespace to
// stay reachable inside the record.
struct LastMoveCardAnnouncement : Response {
    int PlayerToChooseCard = 0;
    int CardCount = 0;
    // The card that will be drawn, whichever he picks.
    match::LastMoveCardType LastMoveCardType = match::LastMoveCardType::None;
    DateTime StartTime;
    DateTime EndTime;
};

struct LastMoveCardSelectionResultResponse : Response {
    match::LastMoveCardType LastMoveCardType = match::LastMoveCardType::None;
};

struct NotUsedLastCardMoveResponse : Response {};

// The span is called Start and End here but StartTime and EndTime in the face-off and beautiful
// mind records. Member names are wire format, so making them alike would change the messages.
struct IdentityDisclosureAnnouncementResponse : Response {
    DateTime Start;
    DateTime End;
    PlayerRoleDto RevealedPlayer;
};

struct SilenceOfLambsAnnouncementResponse : Response {
    DateTime Start;
    DateTime End;
};

struct SilenceOfLambsSelectAPlayerResponse : Response {
    DateTime Start;
    DateTime End;
    std::vector<int> AvailablePlayers;
};

// The default 0 is also the first seat and so does not mean that nobody was chosen; noPlayer is
// -1.
struct SilenceOfLambsSelectionResultResponse : Response {
    int PlayerId = 0;
};

struct RemoveSilenceOfLambsEffectResponse : Response {
    int PlayerId = 0;
};

struct GreenPathAnnouncementResponse : Response {
    DateTime Start;
    DateTime End;
};

struct GreenPathSelectAPlayerResponse : Response {
    DateTime Start;
    DateTime End;
    std::vector<int> AvailablePlayers;
};

struct GreenPathSelectionResult : Response {
    int PlayerId = 0;
};

struct RemoveGreenPathEffectResponse : Response {
    int PlayerId = 0;
};

struct FaceOffAnnouncementResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
};

// The players to choose from come with the base, so only the time span is added.
struct PendingFaceOffResponse : TargetedAbilityResponse {
    DateTime StartTime;
    DateTime EndTime;
};

struct SuccessfulFaceOffResponse : Response {};

struct BeautifulMindAnnouncementResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
};

struct UseBeautifulMindAbilityResponse : Response {
    DateTime StartTime;
    DateTime EndTime;
    std::vector<int> AvailablePlayers;
    // Otherwise he guesses whom the wizard has cursed.
    bool IsChoosingWizard = false;
};

struct BeautifulMindResultResponse : Response {
    bool IsCorrect = false;
    bool HasTriedToGuessWizard = false;
};

}  // namespace dezaz::match
