#pragma once

// Every length of a match, in seconds. They leave the client's banners and sounds the time to play.
namespace dezaz::standin::game::lengths {

// A computer player has nothing to say.
struct Turn {
    double human;
    double computer;
};

inline constexpr double gathering = 30;
// A start message that comes before the scene is ready is played as a catch-up.
inline constexpr double afterLastJoin = 3;
inline constexpr double start = 15;
inline constexpr double roleCard = 14;

inline constexpr double transition = 2;
inline constexpr double banner = 3;
inline constexpr double notice = 4;
inline constexpr double report = 5;
inline constexpr double reveal = 6;
inline constexpr double daysExits = 7;
inline constexpr double resultForEachDefendant = 2.5;
inline constexpr double lottery = 13;
inline constexpr double cardReveal = 11;
inline constexpr double chaosTalk = 25;
inline constexpr double finalChat = 330;

inline constexpr Turn blindSpeech{15, 3};
inline constexpr Turn speech{30, 4};
inline constexpr Turn challenge{15, 4};
inline constexpr Turn extraSpeech{20, 4};
inline constexpr Turn defence{25, 4};
inline constexpr Turn cardDraw{10, 5};
inline constexpr Turn cardChoice{15, 3};
inline constexpr Turn handshake{10, 2};
inline constexpr double inquiryVote = 5;
inline constexpr double firstVoteTurn = 4;
inline constexpr double finalVoteTurn = 5;
// Of speeches and vote turns once no person takes part in them.
inline constexpr double hurriedTurn = 2;

inline constexpr double firstCurse = 10;
inline constexpr double nightPartOne = 20;
inline constexpr double nightPartTwo = 15;
inline constexpr double nightPartThree = 5;
// Of a part of the night in which the table's only person has nothing to do.
inline constexpr double idleNightPart = 4;
// A popup may send its choice a second late.
inline constexpr double grace = 2;

inline constexpr double beforeAskingAgain = 3;
inline constexpr double absence = 120;

}  // namespace dezaz::standin::game::lengths
