/*
 * Turns what one seat hears into requests to be sent some seconds later. The constructor registers
 * a handler for each message type it cares about; Hear runs the matching one and hands over the
 * plans that it queued. Handlers keep a picture of the table (the living, the team, suspicion by
 * seat), and votes, pings and night targets are chosen from it. Many plans carry a condition that
 * is tested only when they fall due, so they judge the state of that moment. Chance comes from the
 * seat's own dice, except for the day's suspects, which are drawn from the match seed.
 */
#include "standin/game/players/ComputerPlayer.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "match/link/contract/AbilityRequests.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/ChaosResponses.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/InquiryResponses.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"
#include "standin/holdings/Currencies.h"

namespace dezaz::standin::game {
namespace {

// Compared with the price of the next bid, so with prices rising by 10 it still bids at 30 but no
// longer at 40.
constexpr int highestComputerBid = 30;
constexpr int computerBidsInADay = 2;
// From here on a player counts as a suspect, whatever the day's draw says.
constexpr double strongSuspicion = 6;

constexpr const char* greetings[] = {"خسته نباشید همگی",
                                     "بازی خوبی بود!",
                                     "از روز اول بهش شک داشتم",
                                     "دمتون گرم، یه دست دیگه؟",
                                     "اصلاً فکرشو نمی‌کردم",
                                     "دفعه‌ی بعد جبران می‌کنم"};

}  // namespace

// The seat is mixed into the seed so that players of one match roll differently: seed 7 gives 219
// for seat 2 and 220 for seat 3. The two traits are drawn from dice_, which must therefore stay
// declared before them.
ComputerPlayer::ComputerPlayer(int seat, int playerCount, SeatList humans, std::uint64_t matchSeed)
    : seat_(seat),
      humans_(std::move(humans)),
      matchSeed_(matchSeed),
      dice_(Dice(matchSeed * 31 + seat).Next()),
      isBold_(dice_.Chance(0.5)),
      isLively_(dice_.Chance(0.5)) {
    for (int player = 0; player < playerCount; ++player) living_.push_back(player);
    // There is one handler for a message type. Registering a type again, even from another of
    // these methods, replaces the earlier handler, so all that a message should do belongs in one
    // lambda.
    FollowTheTable();
    JoinTheTalk();
    JoinTheVotes();
    UseAbilities();
}

// Types without a handler are ignored. The queue is emptied as it is returned, so a plan is handed
// over once.
std::vector<ComputerPlayer::Plan> ComputerPlayer::Hear(const Message& message) {
    if (const auto hearer = hearers_.find(&message.Type()); hearer != hearers_.end()) hearer->second(message.Record());
    return std::exchange(plans_, {});
}

void ComputerPlayer::FollowTheTable() {
    On<DayAnnouncementResponse>([this](auto& morning) { BeginDay(morning.Day); });
    // The list replaces the team instead of adding to it, so hearing it again makes no duplicates.
    On<IntroNightVisiblePlayersResponse>([this](auto& visible) {
        team_.clear();
        for (const PlayerRoleDto& member : visible.visiblePlayers) team_.push_back(member.PlayerId);
    });
    On<EliminatedPlayerAnnouncementResponse>(
        [this](auto& exits) { Bury(exits.NewDeadPlayers), Bury(exits.NewGhostPlayers); });
    On<NightEliminationResponse>(
        [this](auto& exits) { Bury(exits.NewEliminatedPlayers), Bury(exits.NewGhostPlayers); });
    On<GameMasterInstantEliminationResponse>([this](auto& kick) { Bury({kick.Target}); });
    On<GameMasterNightEliminationResponse>([this](auto& kicks) { Bury(kicks.Targets); });
    On<RevivedPlayerResultResponse>([this](auto& revival) { living_.push_back(revival.playerId); });
    On<MartyrInquiryResultResponse>([this](auto& inquiry) { exposed_.push_back(inquiry.playerId); });
    // The card on another seat also clears the flag, since just the seat named last is silenced.
    On<SilenceOfLambsSelectionResultResponse>([this](auto& card) { isSilenced_ = card.PlayerId == seat_; });
    On<RemoveSilenceOfLambsEffectResponse>([this](auto&) { isSilenced_ = false; });
    On<GameMasterPrivateRevokedVotePermissionResponse>([this](auto&) { hasLostVote_ = true; });
    // An accusation adds 1 to the receiver and another ping takes 1 away, so suspicion can fall
    // below zero.
    On<PlayerPingResponse>(
        [this](auto& ping) { Suspect(ping.ReceiverId, ping.PlayerId, ping.PingType == PingType::Accuse ? 1 : -1); });
    // A vote counts against whoever is on turn, which is why the turn handlers must set onTurn_
    // even when this player will not act.
    On<VoteDemandResponse>([this](auto& vote) { Suspect(onTurn_, vote.LastVoterId, 0.4); });
}

// Suspicion fades by half each day, 8 becoming 4 and then 2. The suspects of the day before stay
// in place until NameSuspects runs.
void ComputerPlayer::BeginDay(int day) {
    day_ = day;
    hasLostVote_ = hasSpokenToday_ = false;
    bidsToday_ = 0;
    defendants_.clear();
    for (double& suspicion : suspicion_) suspicion /= 2;
}

// All computer players come to the same two, which is what makes the votes gather.
void ComputerPlayer::NameSuspects() {
    // The seed depends on the match and the day alone. Anything private, such as team_ or
    // suspicion_, must stay out of this ranking, or the players would name different suspects.
    Dice shared(matchSeed_ * 131 + day_);
    std::array<double, gameMasterId + 1> talk{};
    // Every seat gets a draw, even a dead one, so that a seat's number does not depend on who is
    // still living.
    for (int seat = 0; seat < gameMasterId; ++seat) {
        // A draw of 0.3 with two shunned inquiries makes 1.3, more than a seat with none can
        // reach. Being exposed adds 10, which normally outweighs both.
        talk[seat] = shared.Between(0, 1) + 0.5 * inquiriesShunned_[seat] + (Contains(exposed_, seat) ? 10 : 0);
    }
    suspects_ = living_;
    std::erase_if(suspects_, [this](int seat) { return IsSpared(seat); });
    // The highest talk comes first. The seat breaks ties, so the order within living_ has no
    // influence.
    std::ranges::sort(suspects_, {}, [&](int seat) { return std::pair(-talk[seat], seat); });
    suspects_.resize(std::min<std::size_t>(suspects_.size(), 2));
    // The 20 for an exposed seat is still 10 after one night and so above strongSuspicion; after
    // two it is 5.
    for (const int seat : suspects_) suspicion_[seat] += Contains(exposed_, seat) ? 20 : 2;
}

void ComputerPlayer::Bury(const SeatList& seats) {
    std::erase_if(living_, [&](int seat) { return Contains(seats, seat); });
}

// The noPlayer test guards the array index. Its own votes and pings are left out, as they would
// feed its own suspicion. A person's word counts double: a vote weighs 0.8 instead of 0.4.
void ComputerPlayer::Suspect(int seat, int witness, double weight) {
    if (seat != noPlayer && witness != seat_) suspicion_[seat] += Contains(humans_, witness) ? 2 * weight : weight;
}

void ComputerPlayer::JoinTheTalk() {
    On<BlindDayPlayerSpeakingResponse>([this](auto& speech) { React(speech.PlayerTurnDto.CurrentTurn); });
    On<DayPlayerSpeakingResponse>([this](auto& speech) { OnSpeech(speech.PlayerTurnDto.CurrentTurn); });
    On<SpecialChallengeSpeakingResponse>([this](auto& speech) { React(speech.PlayerTurnDto.CurrentTurn); });
    On<PlayerChallengeAvailabilityResponse>([this](auto& offer) { mayChallenge_ = offer.IsChallengeAvailable; });
    On<ChallengeAcceptResponse>([this](auto&) { isChallengeTaken_ = true; });
    // A person's demand is always taken up, one from a computer player in 70% of cases. Two
    // demands may both be planned within the 0.4 seconds; the second then finds the challenge
    // taken and lapses.
    On<ChallengeDemandResponse>([this](auto& demand) {
        if (onTurn_ != seat_ || (!Contains(humans_, demand.playerId) && dice_.Chance(0.3))) return;
        SendIn(0.4, ChallengeAcceptRequest{.challengeDemandant = demand.playerId},
               [this] { return !isChallengeTaken_; });
    });

    // The opening of the auction is also the moment at which the suspects of the day are named,
    // before the votes use them.
    On<SpecialChallengeAuctionOpenedResponse>([this](auto& auction) {
        price_ = auction.initialPriceOptions.at(0).amount;
        NameSuspects();
    });
    // The owner's price becomes 0, which keeps it from bidding against itself. For the others, a
    // first bid of 10 makes the price 20.
    On<SpecialChallengeBidAcceptedResponse>(
        [this](auto& bid) { price_ = bid.newOwnerPlayerId == seat_ ? 0 : bid.nextChallengePriceOptions.at(0).amount; });
    // The permission may come several times a day; the exchange lets the first one through and
    // BeginDay resets it.
    On<GameMasterActionPermissionGrantedResponse>([this](auto&) {
        if (!std::exchange(hasSpokenToday_, true)) SendIn(0, GameMasterReserveChallengeSpeakingRequest());
    });

    On<FinishGameResponse>([this](auto&) { Send(JoinToChatRoomRequest()); });
    On<JoinedChatResponse>([this](auto& chat) {
        if (!isLively_) return;
        SendIn(dice_.Between(4, 40), SendMessageRequest{.Message = dice_.Pick(greetings), .ChannelId = chat.ChannelId});
    });
}

// The turn is recorded before the check for life, so the state stays right for a player who is
// revived later.
void ComputerPlayer::OnSpeech(int speaker) {
    onTurn_ = speaker;
    isChallengeTaken_ = false;
    if (!IsAlive()) return;
    React(speaker);

    // Dividing by the number of the living keeps the total activity about level as the table
    // shrinks. With ten living, each one challenges a person with a chance of 0.08. The divisor is
    // at least 1, because this player is alive.
    const double share = 1.0 / static_cast<double>(living_.size());
    const int suspect = speaker == seat_ ? PrimeSuspect(Without(living_, seat_)) : noPlayer;
    if (suspect != noPlayer) Send(PlayerPingRequest{.ReceiverId = suspect, .PingType = PingType::Accuse});
    if (mayChallenge_ && dice_.Chance(share * (Contains(humans_, speaker) ? 0.8 : 0.25))) {
        Send(ChallengeDemandRequest(), [this] { return !isChallengeTaken_; });
    }
    // The bid is counted when planned, even if it lapses later. The price is tested when the plan
    // falls due, as others may have raised it or the auction may have opened since.
    if (!isSilenced_ && bidsToday_ < computerBidsInADay && dice_.Chance(share * (isBold_ ? 0.2 : 0.05))) {
        ++bidsToday_;
        Send(BidOnSpecialChallengeRequest(), [this] { return price_ > 0 && price_ <= highestComputerBid; });
    }
}

// At most one reaction comes of a speech: a like or dislike, else a sticker, else an emote. With
// ten living, a lively player has a share of 0.26 and another 0.12.
void ComputerPlayer::React(int speaker) {
    if (!IsAlive() || speaker == seat_) return;
    const bool isPerson = Contains(humans_, speaker);
    const double share = (isLively_ ? 2.6 : 1.2) / static_cast<double>(living_.size());
    // A person's speech never goes unanswered.
    const bool isFirstListener = isPerson && seat_ == Without(living_, speaker).front();
    // The list behind front() is not empty, since this player is alive and is not the speaker.
    if (isFirstListener || dice_.Chance(share)) {
        const double seconds = dice_.Between(0.5, isPerson ? 8 : 1.8);
        // A teammate is always liked. A suspect is liked in a quarter of cases and anybody else in
        // 70%.
        const bool agrees = IsTeammate(speaker) || dice_.Chance(Contains(suspects_, speaker) ? 0.25 : 0.7);
        agrees ? SendIn(seconds, PlayerLikeRequest()) : SendIn(seconds, PlayerDisLikeRequest());
    } else if (dice_.Chance(share / 8)) {
        Send(PlayerStickerRequest{.StickerId = ToText(1 + dice_.Below(12))});
    } else if (dice_.Chance(share / 16)) {
        // Emote ids count from 1 and the names from 0, hence the added 1 below.
        const int emote = dice_.Below(std::size(emoteNames));
        Send(PlayerEmoteRequest{
            .EmoteName = std::string(emoteNames[emote]), .EmoteId = ToText(emote + 1), .ReceiverId = speaker});
    }
}

void ComputerPlayer::JoinTheVotes() {
    On<InquiryVotingResponse>([this](auto&) {
        // All the living are marked as shunning the inquiry at first, and each accepted vote takes
        // one mark back. Whoever voted in one of two inquiries ends with 1. Players with a team
        // vote less often, so their marks pile up.
        for (const int seat : living_) ++inquiriesShunned_[seat];
        if (IsAlive() && dice_.Chance(team_.empty() ? 0.8 : 0.25)) Send(InquiryVoteDemandRequest());
    });
    On<AcceptedInquiryVoteResponse>([this](auto& vote) { --inquiriesShunned_[vote.voterId]; });
    // The turn is stored before any return, so that the votes of others are held against the right
    // candidate. The right to vote is tested when the plan falls due, as it may be revoked
    // meanwhile.
    On<DefenseVotePlayerTurnResponse>([this](auto& turn) {
        onTurn_ = turn.TurnDto.CurrentTurn;
        if (!turn.IsVoteAvailable || !WouldVoteOn(onTurn_)) return;
        Send(DefenseVoteDemandRequest{.Candidate = onTurn_}, [this] { return !hasLostVote_; });
    });
    On<VoteDefendantIndicatorResponse>([this](auto& hammer) { defendants_.push_back(hammer.LastDefendantId); });
    // The choice is made once, before the turns begin. Drawing anew at each turn could give votes
    // to several defendants.
    On<SecondVoteEliminationPhaseAnnounceResponse>([this](auto&) { finalChoice_ = FinalChoice(); });
    On<NormalEliminationVotePlayerTurnResponse>([this](auto& turn) {
        onTurn_ = turn.TurnDto.CurrentTurn;
        if (turn.IsVoteAvailable && onTurn_ == finalChoice_) Send(NormalEliminationVoteDemandRequest());
    });
    On<ChaosHandshakingResponse>([this](auto& chaos) {
        // The player must take itself out, because the rules refuse a handshake with oneself.
        Send(ChaosHandshakingSelectionRequest{.selectedPlayer = MostTrusted(Without(chaos.CandidatePlayers, seat_))});
    });
}

bool ComputerPlayer::WouldVoteOn(int candidate) {
    if (candidate == seat_ || IsSpared(candidate)) return false;
    // Strong suspicion is enough without the draw: three accusations by people make 6 and reach
    // the limit.
    const bool isSuspect = Contains(suspects_, candidate) || suspicion_[candidate] >= strongSuspicion;
    // Sparing a teammate whom all suspect would give both away.
    if (IsTeammate(candidate)) return Contains(exposed_, candidate) || (isSuspect && dice_.Chance(0.6));
    // A named suspect can be cleared again. Its 2 points from NameSuspects and one friendly ping
    // by a person, worth -2, make 0, and the chance drops to 0.1.
    return dice_.Chance(!isSuspect || suspicion_[candidate] <= 0 ? 0.1 : isBold_ ? 0.85 : 0.7);
}

// Itself and those no longer living are dropped. One time in ten, or when no defendant remains, it
// returns noPlayer, which matches no turn, so no vote is cast.
int ComputerPlayer::FinalChoice() {
    std::erase_if(defendants_, [this](int seat) { return seat == seat_ || !Contains(living_, seat); });
    return dice_.Chance(0.9) ? PrimeSuspect(defendants_) : noPlayer;
}

// The share and the chooser are captured by value because the handler outlives this call. When the
// dice say no or the chooser finds nobody, nothing is sent and the prompt goes unanswered.
template <class Question, class Answer>
void ComputerPlayer::OnPrompt(double share, int (ComputerPlayer::*choose)(SeatList)) {
    On<Question>([=, this](const Question& prompt) {
        Answer answer;
        answer.TargetId = dice_.Chance(share) ? (this->*choose)(prompt.AvailablePlayers) : noPlayer;
        if (answer.TargetId != noPlayer) Send(answer);
    });
}

void ComputerPlayer::UseAbilities() {
    using Me = ComputerPlayer;
    using enum DezazTeamAbility;
    // Negotiating goes before guessing. With both enabled the chances are 0.4, then 0.6 * 0.35 =
    // 0.21, and 0.39 for the shot.
    On<DravokSelectAbilityResponse>([this](auto& offer) {
        const bool negotiates = offer.NegotiationAbilityEnabled && dice_.Chance(0.4);
        const bool guesses = offer.SixSenseAbilityEnabled && dice_.Chance(0.35);
        Send(DravokSelectAbilityRequest{.SelectedAbility = negotiates ? DravokNegotiation
                                                           : guesses  ? SixthSense
                                                                      : Shot});
    });
    On<NegotiatorSelectAbilityResponse>([this](auto&) {
        Send(NegotiatorSelectAbilityRequest{.SelectedAbility = dice_.Chance(0.6) ? NegotiatorNegotiation : Shot});
    });
    On<UseDravokSixthSenseAbilityResponse>([this](auto& prompt) {
        // The role is a blind pick from those offered. If everybody offered is spared, no request
        // is made.
        const int target = AnyVictim(prompt.AvailablePlayers);
        if (target != noPlayer) Send(SixthSenseAbilityRequest{{.TargetId = target}, dice_.Pick(prompt.AvailableRoles)});
    });
    OnPrompt<UseDravokShotAbilityResponse, DezazShotAbilityRequest>(1, &Me::AnyVictim);
    OnPrompt<UseNegotiatorShotAbilityResponse, DezazShotAbilityRequest>(1, &Me::AnyVictim);
    OnPrompt<UseTricksterShotAbilityResponse, DezazShotAbilityRequest>(1, &Me::AnyVictim);
    OnPrompt<UseNormalDezazShotAbilityResponse, DezazShotAbilityRequest>(1, &Me::AnyVictim);
    OnPrompt<UseNegotiatorNegotiationAbilityResponse, NegotiationAbilityRequest>(1, &Me::AnyOne);
    OnPrompt<UseLockAbilityResponse, LockAbilityRequest>(1, &Me::AnyVictim);
    OnPrompt<UseHealAbilityResponse, DoctorHealAbilityRequest>(1, &Me::NextPatient);
    // A share below 1 makes the player hold back: this shot is taken at about one prompt in four.
    OnPrompt<UseProfessionalAbilityResponse, ProfessionalShotAbilityRequest>(0.25, &Me::PrimeSuspect);
    OnPrompt<UseMartyrInquiryResponse, MartyrInquiryRequest>(0.4, &Me::PrimeSuspect);
    OnPrompt<UseResurrectionResponse, PriestResurrectionRequest>(0.4, &Me::MostTrusted);
    OnPrompt<WizardSelectACurseResponse, WizardSelectionRequest>(1, &Me::AnyOne);
    OnPrompt<SilenceOfLambsSelectAPlayerResponse, SilenceOfLambsUseRequest>(0.9, &Me::PrimeSuspect);
    OnPrompt<GreenPathSelectAPlayerResponse, GreenPathUseRequest>(0.9, &Me::MostTrusted);
    OnPrompt<PendingFaceOffResponse, UseFaceOffRequest>(0.9, &Me::AnyOne);
    OnPrompt<UseBeautifulMindAbilityResponse, BeautifulMindUseAbilityRequest>(1, &Me::AnyOne);
}

bool ComputerPlayer::IsAlive() const {
    return Contains(living_, seat_);
}

bool ComputerPlayer::IsTeammate(int seat) const {
    return Contains(team_, seat);
}

int ComputerPlayer::AnyOne(SeatList offered) {
    return offered.empty() ? noPlayer : dice_.Pick(offered);
}

int ComputerPlayer::AnyVictim(SeatList offered) {
    std::erase_if(offered, [this](int seat) { return IsSpared(seat); });
    return AnyOne(offered);
}

// The draw of up to 4 blurs the order of close suspects, but 7 against 2 always wins. The draws
// are stored first, because a projection that rolled dice could give one seat different values
// during the search.
int ComputerPlayer::PrimeSuspect(SeatList offered) {
    std::erase_if(offered, [this](int seat) { return IsSpared(seat) || IsTeammate(seat); });
    std::map<int, double> hunch;
    for (const int seat : offered) hunch[seat] = suspicion_[seat] + dice_.Between(0, 4);
    return offered.empty() ? noPlayer : std::ranges::max(offered, {}, [&](int seat) { return hunch[seat]; });
}

// Teammates get -100 and so come first in practice. For others each shunned inquiry weighs 2, so
// suspicion 1 with two shunned starts at 5, behind suspicion 3 with none.
int ComputerPlayer::MostTrusted(SeatList offered) {
    std::map<int, double> doubt;
    for (const int seat : offered)
        doubt[seat] = IsTeammate(seat) ? -100 : suspicion_[seat] + 2 * inquiriesShunned_[seat] + dice_.Between(0, 4);
    return offered.empty() ? noPlayer : std::ranges::min(offered, {}, [&](int seat) { return doubt[seat]; });
}

// The same patient is not chosen twice running. If the last one is the only one offered, the
// result is noPlayer, which is stored too and makes that patient eligible again at the next
// prompt.
int ComputerPlayer::NextPatient(SeatList offered) {
    return lastPatient_ = MostTrusted(Without(std::move(offered), lastPatient_));
}

}  // namespace dezaz::standin::game
