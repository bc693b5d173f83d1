/*
 * Plays out the end of a condemned player: he draws a card, the card takes effect, and the exits
 * are carried out. Play sets drawer_ and exits_, and the cards' methods change exits_ before it is
 * handed to LeaveByDay at the end. A card that needs a target goes through Choose, which leaves
 * the answer in target_, or noPlayer if there was none. What outlasts the card, such as a silenced
 * player, is written to Fates.
 */
#include "standin/game/rules/LastMoves.h"

#include "match/link/contract/AbilityRequests.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"

namespace dezaz::standin::game {
namespace {

using Card = LastMoveCardType;

// The cards' messages have two names for the same two moments.
template <class T>
T Lasting(T message, DateTime start, DateTime end) {
    // Picks the pair of fields that the message type has at compile time, so one helper serves
    // both kinds.
    if constexpr (requires { message.Start; }) {
        message.Start = start, message.End = end;
    } else {
        message.StartTime = start, message.EndTime = end;
    }
    return message;
}

}  // namespace

LastMoves::LastMoves(Table& table, Fates& fates) : table_(table), fates_(fates), forced_(table.setup.forcedCards) {
    table_.Always<TestLastMoveCardSelection>([this](int, const TestLastMoveCardSelection& wish) {
        // A wish goes to the front, so the latest one is drawn before those from the setup.
        if (table_.setup.obeysCheats) forced_.insert(forced_.begin(), wish.CardType);
        return table_.setup.obeysCheats;
    });
}

Script LastMoves::Play(int condemned) {
    // The wizard is exposed instead of leaving: he draws no card, and no exit is carried out.
    if (table_.seats[condemned].role == RoleType::Wizard) {
        fates_.isWizardRevealed = table_.seats[condemned].isExposed = true;
        table_.TellAll(RevealWizardAnnouncementResponse{.playerId = condemned}, Kept::Match);
        co_return co_await table_.Pause(lengths::reveal);
    }

    drawer_ = condemned;
    exits_ = {};
    // Added without being for good, so the drawer can still become a ghost unless his card decides
    // otherwise.
    exits_.Add(drawer_);
    if (const std::vector<Card> stack = Stack(); !stack.empty()) {
        // The card is settled before the drawer's time starts and is already in the announcement;
        // the wait does not change it.
        const Card card = Draw(stack);
        const DateTime end = table_.In(table_.LengthFor(drawer_, lengths::cardDraw));
        const LastMoveCardAnnouncement draw{
            .PlayerToChooseCard = drawer_, .CardCount = static_cast<int>(stack.size()), .LastMoveCardType = card};
        table_.TellAll(Lasting(draw, table_.Now(), end), Kept::Day);
        co_await table_.PauseUntil(end);
        table_.TellAll(LastMoveCardSelectionResultResponse{.LastMoveCardType = card});
        co_await table_.Pause(lengths::cardReveal);
        co_await Use(card);
        co_await table_.Pause(lengths::reveal);
    }
    co_await fates_.LeaveByDay(exits_);
}

std::vector<Card> LastMoves::Stack() const {
    std::vector<Card> stack = EnumValues<Card>();
    // Cards drawn earlier are left out, so each comes up at most once in a match. When all are
    // used, the condemned leaves without one.
    std::erase_if(stack, [this](Card card) { return card == Card::None || Contains(drawn_, card); });
    // This card's method takes a living wizard for granted, so it is kept out of the stack without
    // him.
    if (table_.seats.Living(RoleType::Wizard) == noPlayer) std::erase(stack, Card::BeautifulMind);
    return stack;
}

Card LastMoves::Draw(const std::vector<Card>& stack) {
    // This also removes a forced card once it has been played. With FaceOff and GreenPath forced,
    // the first draw gives FaceOff; the second finds it gone from the stack, drops it and gives
    // GreenPath.
    std::erase_if(forced_, [&](Card card) { return !Contains(stack, card); });
    return drawn_.emplace_back(forced_.empty() ? table_.dice.Pick(stack) : forced_.front());
}

Script LastMoves::Use(Card card) {
    switch (card) {
        case Card::SilenceOfLambs: co_return co_await Silence();
        case Card::GreenPath: co_return co_await GreenPath();
        case Card::FaceOff: co_return co_await FaceOff();
        case Card::BeautifulMind: co_return co_await BeautifulMind();
        case Card::IdentityDisclosure: co_return Disclose();
        case Card::None: co_return;
    }
}

template <class Request, class Announcement, class Question>
Script LastMoves::Choose(Question question) {
    const DateTime end = table_.In(table_.LengthFor(drawer_, lengths::cardChoice));
    // Cleared before the question, or the target of an earlier card would pass for an answer when
    // the drawer gives none.
    target_ = noPlayer;
    table_.BeginStep();
    table_.TellAll(Lasting(Announcement(), table_.Now(), end));
    table_.AskForTarget<Request>(drawer_, Lasting(question, table_.Now(), end), target_);
    co_await table_.AwaitAnswers(end);
    if (target_ == noPlayer) table_.TellAll(NotUsedLastCardMoveResponse());
}

Script LastMoves::Silence() {
    co_await Choose<SilenceOfLambsUseRequest, SilenceOfLambsAnnouncementResponse>(
        SilenceOfLambsSelectAPlayerResponse{.AvailablePlayers = Without(table_.seats.Living(), drawer_)});
    // Written even without a choice, so noPlayer then replaces any earlier target.
    fates_.silenced = target_;
    if (target_ != noPlayer) table_.TellAll(SilenceOfLambsSelectionResultResponse{.PlayerId = target_}, Kept::Match);
}

Script LastMoves::GreenPath() {
    co_await Choose<GreenPathUseRequest, GreenPathAnnouncementResponse>(
        GreenPathSelectAPlayerResponse{.AvailablePlayers = Without(table_.seats.Living(), drawer_)});
    fates_.onGreenPath = target_;
    if (target_ != noPlayer) table_.TellAll(GreenPathSelectionResult{.PlayerId = target_}, Kept::Match);
}

Script LastMoves::FaceOff() {
    Seating& seats = table_.seats;
    // A player whose role is already exposed cannot be chosen for the swap.
    const SeatList unknown = seats.Where([](const Seat& seat) { return seat.life == Life::Alive && !seat.isExposed; });
    co_await Choose<UseFaceOffRequest, FaceOffAnnouncementResponse>(
        PendingFaceOffResponse{{.AvailablePlayers = Without(unknown, drawer_)}});
    if (target_ == noPlayer) co_return;

    // Kept aside because the next line overwrites it, and the target needs it.
    const RoleType drawersRole = seats[drawer_].role;
    fates_.ChangeRole(drawer_, seats[target_].role);
    fates_.ChangeRole(target_, drawersRole);
    fates_.TellGameMaster();
    // For good, so that he cannot come back as a ghost with the role he has just taken.
    exits_.AddForGood(drawer_);

    // The drawer takes his new role to the grave, and must not learn its team on the way.
    seats[drawer_].life = Life::NotInPlay;
    fates_.TellTeam({drawer_, target_});
    // He must count as living again before the exits are carried out, since CarryOut passes over
    // everyone else.
    seats[drawer_].life = Life::Alive;

    // The two look at their new cards before the banner covers the table.
    co_await table_.Pause(lengths::reveal);
    table_.TellAll(SuccessfulFaceOffResponse());
}

Script LastMoves::BeautifulMind() {
    const int wizard = table_.seats.Living(RoleType::Wizard);
    // The card has two forms: while the wizard is hidden the drawer looks for him, and once he is
    // revealed, for the player he has cursed.
    const bool seeksWizard = !fates_.isWizardRevealed;
    co_await Choose<BeautifulMindUseAbilityRequest, BeautifulMindAnnouncementResponse>(UseBeautifulMindAbilityResponse{
        .AvailablePlayers = Without(table_.seats.Living(), seeksWizard ? drawer_ : wizard),
        .IsChoosingWizard = seeksWizard});
    if (target_ == noPlayer) co_return;

    const bool isCorrect = target_ == (seeksWizard ? wizard : fates_.cursed);
    table_.TellAll(BeautifulMindResultResponse{.IsCorrect = isCorrect, .HasTriedToGuessWizard = seeksWizard});
    if (!isCorrect) co_return;
    // A correct guess saves the drawer: his own exit is wiped, and the wizard leaves in his place.
    // After a wrong guess or none he leaves as planned.
    exits_ = {};
    exits_.AddForGood(wizard);
    table_.TellAll(RevealRoleResponse{.PlayerRoleDto = {wizard, RoleType::Wizard}}, Kept::Match);
}

void LastMoves::Disclose() {
    const IdentityDisclosureAnnouncementResponse disclosure{.RevealedPlayer = {drawer_, table_.seats[drawer_].role}};
    table_.TellAll(Lasting(disclosure, table_.Now(), table_.In(lengths::reveal)), Kept::Match);
    // His role is now known to the table, and he leaves for good, with no return as a ghost.
    exits_.AddForGood(drawer_);
}

}  // namespace dezaz::standin::game
