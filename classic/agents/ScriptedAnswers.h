#pragma once

#include <limits>
#include <optional>

#include "classic/model/Enums.h"

namespace dezaz::classic {

// What an agent can be asked. The answer is a seat unless a comment says otherwise.
enum class Question {
    // 1 to end one's own turn at once.
    EndTurn,
    // 1 for yes.
    InquiryVote,
    InitialVote,
    FinalVote,
    MayorDecision,
    Handshake,
    // A LastMove.
    Card,
    CardTarget,
    // A DezazAction.
    DezazAbility,
    // For a sixth sense, the detail is the guessed role.
    BossTarget,
    DezazTarget,
    Negotiate,
    Disable,
    // The detail is the password.
    PlantBomb,
    Heal,
    Snipe,
    Inquire,
    Silence,
    Awaken,
    Revive,
    // 1 for yes.
    DieHardInquiry,
    // The detail is the BulletType.
    GiveGun,
    Curse,
    // 1 to write something into it.
    Letter,
    KestruneTarget,
    GunShot,
    // A password; from the guardian also BombCode::noSacrifice.
    Guardian,
    BombPassword,
};

// Replaces an agent's own answer:  {.question = Question::Heal, .answer = 3, .day = 1}
struct ScriptedAnswer {
    // As the answer: the agent lets the time run out, or picks among those he is offered.
    static constexpr int none = std::numeric_limits<int>::min();
    static constexpr int random = none + 1;

    Question question;
    int answer = none;
    std::optional<int> detail;

    // Each of these narrows the answer down: to one agent, to a day and the night after it, to the vote on one player.
    std::optional<int> seat;
    std::optional<int> day;
    std::optional<int> about;
};

// The first that fits counts.
using ScriptedAnswers = std::vector<ScriptedAnswer>;

}  // namespace dezaz::classic
