/*
 * Gives tests a match whose course is fixed by a deck and a list of answers, and lets them move it
 * from one command to the next. Start deals the deck unshuffled, puts fallback answers behind
 * those of the test and attaches a fresh audit and story. PlayThrough then runs the engine until
 * the host's history has gained a command of the wanted type, which Sent reads from the same
 * history. Start has to come before anything that touches the match, since it fills the optional
 * that holds it.
 */
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "classic/offline/MatchAudit.h"
#include "classic/offline/MatchStory.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic {

// The index is the seat: Brontick 0, the other dezaz 1 and 2, Doctor 3, Detective 4, citizens 5 to
// 10. Tests name players by these numbers and replace single entries, so the order must stay.
inline const Roles plainTable = [] {
    using enum RoleList;
    return Roles{Brontick,       NormalDezaz,    NormalDezaz,    Doctor,         Detective,     NormalCitizen1,
                 NormalCitizen1, NormalCitizen1, NormalCitizen2, NormalCitizen2, NormalCitizen2};
}();
inline const Roles bombTable = [] {
    using enum RoleList;
    return Roles{Brontick, Bomber,    NormalDezaz,    Doctor,         Professional, Psychiatrist,
                 DieHard,  Thessamar, NormalCitizen1, NormalCitizen2, Murrovane};
}();

inline ScriptedAnswers operator+(ScriptedAnswers first, const ScriptedAnswers& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// The card is not tied to the seat: it answers whoever is asked to draw on that day.
inline ScriptedAnswers VoteOut(int seat, int day, LastMove card) {
    return {{.question = Question::InitialVote, .answer = 1, .day = day, .about = seat},
            {.question = Question::FinalVote, .answer = 1, .day = day, .about = seat},
            {.question = Question::Card, .answer = static_cast<int>(card), .day = day}};
}

// The deck is dealt in its order, and nobody does anything that the test has not scripted.
class ScriptedMatchTest : public EngineTest {
protected:
    ScriptedMatchTest() { InstallOfflineMatchServices(); }

    void Start(const Roles& deck, ScriptedAnswers answers = {}) {
        // The fallbacks go behind the test's own answers, which have to prevail over them.
        answers.push_back({Question::DezazAbility, DezazAction::shot});
        for (const Question vote : {Question::InquiryVote, Question::InitialVote, Question::FinalVote})
            answers.push_back({vote, 0});
        for (const Question choice :
             {Question::BossTarget, Question::DezazTarget, Question::PlantBomb, Question::Heal, Question::Snipe,
              Question::Silence, Question::Revive, Question::DieHardInquiry, Question::GiveGun})
            answers.push_back({choice, ScriptedAnswer::none});
        // This ends the match of an earlier Start, so a test may call Start in a loop; references
        // into the old match die with it.
        match.emplace(MatchRecipe{.deck = deck, .shouldShuffle = false, .answers = std::move(answers)});
        match->Observe(audit = {});
        match->Observe(story = {});
    }

    // Until the host has run the next such command and everybody has caught up with him.
    template <class Data>
    const Data& PlayThrough() {
        // Commands that have already run do not count: with two in the history, before is 2 and
        // the third is returned. One that ran while another type was awaited is therefore passed
        // over.
        const std::size_t before = Sent<Data>().size();
        const bool came = match->PlayUntil(*engine, [&] { return match->IsIdle() && Sent<Data>().size() > before; });
        Expect(came, "The command never came:\n{}", story.Text());
        EXPECT_EQ(audit.Verdict().Message(), "");
        return *Sent<Data>()[before];
    }

    template <class Data>
    std::vector<const Data*> Sent() const {
        std::vector<const Data*> sent;
        for (const auto& command : match->Host().commandManager.History()) {
            if (const Data* data = command->As<Data>()) sent.push_back(data);
        }
        return sent;
    }

    // For the cards that are in no deck.
    void StartWithCard(LastMove card, const Roles& deck, ScriptedAnswers answers) {
        Start(deck, std::move(answers));
        // Only the host's copy gets the card, and only after Start, which builds a new match.
        match->Host().playerController.lastMoveModel.availableLastMoves = {card};
    }

    void ForEachTable(const Callback<PlayerController&>& act) {
        for (int seat = 0; seat < match->SeatCount(); ++seat) act(match->Copy(seat).playerController);
    }

    void CatchUp() {
        ASSERT_TRUE(match->PlayUntil(*engine, [&] { return match->IsIdle(); }));
    }

    // The last seat's copy, which knows only what it was sent.
    GameModel& Client() const { return match->Copy(match->SeatCount() - 1); }
    const Seats& Out() const { return Client().playerController.spectatorsId; }

    // The audit and the story are declared before the match, so they outlive it while it reports
    // to them.
    MatchAudit audit;
    MatchStory story;
    std::optional<OfflineMatch> match;
};

}  // namespace dezaz::classic
