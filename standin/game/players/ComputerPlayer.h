#pragma once

#include <array>
#include <functional>
#include <map>

#include "match/link/api/Message.h"
#include "match/link/contract/Request.h"
#include "standin/game/rules/Dice.h"
#include "standin/game/rules/Seating.h"

namespace dezaz::standin::game {

// Plays one seat from that seat's messages alone. Beyond them it knows only which seats are people.
class ComputerPlayer {
public:
    // What it means to do. When the time comes it may have thought better of it.
    struct Plan {
        double seconds;
        std::function<std::optional<Message>()> request;
    };

    // All players of a match share its seed, from which they draw the same suspects of the day.
    ComputerPlayer(int seat, int playerCount, SeatList humans, std::uint64_t matchSeed);
    ComputerPlayer(const ComputerPlayer&) = delete;

    std::vector<Plan> Hear(const Message& message);

private:
    template <class T>
    void On(std::function<void(const T&)> hear) {
        hearers_[&TypeOf<T>()] = [hear](const void* record) { hear(*static_cast<const T*>(record)); };
    }
    template <class T>
    void Send(T request, std::function<bool()> isStillWanted = {}) {
        SendIn(dice_.Between(0.5, 1.8), std::move(request), std::move(isStillWanted));
    }
    template <class T>
    void SendIn(double seconds, T request, std::function<bool()> isStillWanted = {}) {
        constexpr bool isWrapped = std::is_base_of_v<match::Request, T>;
        if constexpr (isWrapped) request.requesterId = seat_;
        const Message message = Message::Of(isWrapped ? Envelope::Request : Envelope::None, std::move(request));
        plans_.push_back(
            {seconds, [=] { return !isStillWanted || isStillWanted() ? std::optional(message) : std::nullopt; }});
    }
    // Answers the prompt on that share of occasions, with the target that `choose` picks of those offered.
    template <class Question, class Answer>
    void OnPrompt(double share, int (ComputerPlayer::*choose)(SeatList));

    void FollowTheTable();
    void JoinTheTalk();
    void JoinTheVotes();
    void UseAbilities();

    void BeginDay(int day);
    void NameSuspects();
    void Bury(const SeatList& seats);
    void Suspect(int seat, int witness, double weight);
    void OnSpeech(int speaker);
    void React(int speaker);
    bool WouldVoteOn(int candidate);
    int FinalChoice();

    bool IsAlive() const;
    bool IsTeammate(int seat) const;
    // A lone person is to see more than the first day.
    bool IsSpared(int seat) const { return day_ < 2 && humans_ == SeatList{seat}; }
    int AnyOne(SeatList offered);
    int AnyVictim(SeatList offered);
    int PrimeSuspect(SeatList offered);
    int MostTrusted(SeatList offered);
    int NextPatient(SeatList offered);

    const int seat_;
    const SeatList humans_;
    const std::uint64_t matchSeed_;
    Dice dice_;
    const bool isBold_;
    const bool isLively_;
    std::map<const TypeInfo*, std::function<void(const void*)>> hearers_;
    std::vector<Plan> plans_;

    int day_ = 0;
    SeatList living_;
    SeatList team_;
    SeatList exposed_;
    std::array<double, gameMasterId + 1> suspicion_{};
    // The dezaz dislike an inquiry, and it shows.
    std::array<int, gameMasterId + 1> inquiriesShunned_{};
    SeatList suspects_;
    SeatList defendants_;
    int finalChoice_ = noPlayer;
    int onTurn_ = noPlayer;
    int lastPatient_ = noPlayer;
    bool isSilenced_ = false;
    bool hasLostVote_ = false;
    bool mayChallenge_ = false;
    bool isChallengeTaken_ = false;
    bool hasSpokenToday_ = false;
    // The next bid; 0 while it cannot bid.
    int price_ = 0;
    int bidsToday_ = 0;
};

}  // namespace dezaz::standin::game
