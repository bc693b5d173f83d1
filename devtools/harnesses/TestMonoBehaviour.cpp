/*
 * Sets up and runs an offline classic match in which each seat has a GameModel of its own. The
 * launch step or a test fills Global<OfflineTableSetup>(), OnCreated registers the services, and
 * TestGame reads the setup, deals the same deck to all copies, gives the agents their ports and
 * opens the screen on the person's copy. Update then has the agents' commands handled frame by
 * frame. The setup is read at the start of a match, so a change to it counts from the next
 * TestGame on.
 */
#include "devtools/harnesses/TestMonoBehaviour.h"

#include "classic/agents/AIPortController.h"
#include "classic/commands/CommandInvoker.h"
#include "classic/session/GamePlayManager.h"
#include "classic/session/MatchScreen.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Moderator.h"
#include "classic/ui/PresenterUtilities.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "devtools/harnesses/TestOperations.h"
#include "devtools/harnesses/voice/MockLegacyVoiceChatService.h"
#include "engine/base/Global.h"
#include "engine/base/Random.h"
#include "engine/host/Launch.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::devtools {
namespace {

using classic::RoleList;

// Seats count from 0 and the game master sits right behind the players, so the index of that seat
// is also the number of players.
constexpr int playingSeats = classic::gameMasterSeat;
constexpr char offlineMatchScene[] = "DevClassicMatch";

const CommandLineOption roleOption("--role", "ROLE", "with --scene DevClassicMatch: the role you get, such as Doctor");
const CommandLineOption mockVoiceOption("--mock-voice", "",
                                        "with --scene DevClassicMatch: log what the match asks of its voice");

const LaunchStep offlineMatchStep(LaunchPhase::BeforeFirstScene, [](Launch& launch) {
    // The menu launcher's step replaces firstScene with Intro, so this step has to see the name
    // before that one runs.
    if (launch.firstScene != offlineMatchScene) return;
    Global<OfflineTableSetup>().areAgentsLively = true;
    Global<OfflineTableSetup>().hasVoiceMock = launch.commandLine.Has(mockVoiceOption);
    if (launch.commandLine.Has(roleOption)) {
        Global<OfflineTableSetup>().role = ParseEnum<RoleList>(launch.commandLine.Text(roleOption));
        // An unknown name has to stop the launch, because an empty role would otherwise pass for
        // no wish at all.
        Expect(Global<OfflineTableSetup>().role, "There is no role {}.", launch.commandLine.Text(roleOption));
    }
});

// Takes one card out for the wanted role, shuffles the rest and puts the role where the person
// sits. Of eleven cards ten are shuffled and the role goes to the front, which is seat 0. For God
// nothing is taken out: all eleven are shuffled and God follows as the twelfth, at index 11.
classic::Roles DealFor(RoleList role, const classic::PlayerCountList& cards) {
    classic::Roles deck;
    for (const auto& [card, count] : cards.roleCountData) deck.insert(deck.end(), count, card);
    if (role != RoleList::God && !RemoveFirst(deck, role))
        RemoveFirst(deck, classic::PresenterUtility::IsDezaz(role) ? RoleList::Pemberlow : RoleList::NormalCitizen1);
    Random::Shuffle(deck);
    deck.insert(role == RoleList::God ? deck.end() : deck.begin(), role);
    return deck;
}

void StackDeck(classic::GameModel& model, const classic::Roles& deck) {
    // Without shuffling, the position in the deck is the seat, which is what DealFor and a given
    // deal count on.
    classic::PlayerCountList cards = {.playerCounts = model.playerCount, .shouldShuffle = false};
    for (const RoleList role : deck) cards.roleCountData.push_back({role});
    model.gameInfromationController.gameConfig.roleConfig.cards = {std::move(cards)};
}

// The seat count has to lie between 10 and 12: there are twelve names, and seats 4 and 9 get their
// clan in every match.
std::vector<realtime::PlayerData> OfflinePlayers(int seatCount, int personsSeat) {
    constexpr const char* names[] = {"پارسا", "شیرین",       "آرمان", "مهسا",   "بهرام خوش‌تیپ",
                                     "ترانه", "Kian_77",     "یلدا",  "داریوش", "رها",
                                     "سینا",  "استاد کامران"};
    std::vector<realtime::PlayerData> players;
    for (int seat = 0; seat < seatCount; ++seat)
        players.push_back({names[seat], seat, Format("agent-{}", seat), ToText(seat + 1), seat + 2});
    // A new guest has not been asked for his name yet.
    if (const std::string& name = data::Field<data::ProfileName>().value; !name.empty())
        players[personsSeat].playerName = name;
    players[4].clanData = realtime::ClanData{"گرگ", 2, "owner"};
    players[9].clanData = realtime::ClanData{"گرگ", 2, "member"};
    return players;
}

}  // namespace

REFLECT(TestMonoBehaviour, Base(Component), mainGamePresenterManager, commandInvoke, fromIndex, Operation(TestGame),
        Operation(StartGame), Operation(MoveItemOfIndexToFront))

void TestMonoBehaviour::OnCreated() {
    classic::InitializeApplicationSettings();
    classic::HoldBackMenuPopups();
    realtime::InstallGameplaySessionServices(realtime::ClassicVoice::None);
    if (Global<OfflineTableSetup>().hasVoiceMock)
        foundation::ServiceLocator::Register(std::make_shared<MockLegacyVoiceChatService>());
    const auto connection = std::make_shared<realtime::NakamaManager>(/*isFriendly=*/false);
    foundation::ServiceLocator::Register(connection);
    connection_ = connection.get();
}

void TestMonoBehaviour::TestGame() {
    if (screen_) {
        foundation::ServiceLocator::Find<classic::Moderator>().Clear();
        foundation::Popups().CloseAllPopups();
        screen_->SetActive(false);
        screen_->GetObject().Destroy();
    }
    const OfflineTableSetup& setup = Global<OfflineTableSetup>();
    const bool isGod = setup.role == RoleList::God;
    // A God role with no deck gives max(12, 0) = 12 seats, a plain match max(11, 0) = 11, and a
    // given deck of twelve cards also 12.
    const int seatCount = std::max(playingSeats + (isGod ? 1 : 0), static_cast<int>(setup.deck.size()));
    const int personsSeat = isGod ? classic::gameMasterSeat : 0;
    agents_ = std::make_shared<classic::MultipleAgentGameplayController>(seatCount);
    classic::GameModel& person = Copy(personsSeat);
    // A role wins over a given deck. The cards are asked for the playing seats even when God makes
    // one seat more, since DealFor adds that card itself.
    const classic::Roles deck =
        setup.role ? DealFor(*setup.role, *person.Config().GetSuitableRoles(playingSeats)) : setup.deck;
    const auto answers = std::make_shared<const classic::ScriptedAnswers>(setup.answers);
    for (int seat = 0; seat < seatCount; ++seat) {
        // An empty deck leaves each copy with the cards of its own configuration.
        if (!deck.empty()) StackDeck(Copy(seat), deck);
        Copy(seat).offlineHostId = personsSeat;
        Copy(seat).playerController.amIAi = seat != personsSeat;
        if (seat != personsSeat)
            classic::GiveAgentPorts(Copy(seat), {.answers = answers, .isLively = setup.areAgentsLively});
    }
    // A plain pointer into agents_, which therefore has to live as long as the instance is in use.
    classic::GameModel::Instance() = &person;
    screen_ = &classic::OpenMatchScreen(mainGamePresenterManager, GetObject().Parent(), person);
    // The names go in after the screen is open but before the game starts, so the start finds both
    // in place.
    person.offlinePlayers = OfflinePlayers(seatCount, personsSeat);
    person.StartGame([] {});
}

void TestMonoBehaviour::StartGame(int playerCount) {
    bareMatch_ = GenerateTestGameModel(playerCount, *commandInvoke);
}

void TestMonoBehaviour::MoveItemOfIndexToFront() {
    MoveLetterToFront(fromIndex);
}

classic::GameModel& TestMonoBehaviour::Copy(int seat) const {
    return agents_->GetAgent(seat).GetGame();
}

void TestMonoBehaviour::Update() {
    // Handles only the match of TestGame; the one in bareMatch_ gets no such call.
    if (agents_) agents_->HandleCommands();
}

void TestMonoBehaviour::OnDestroyed() {
    if (!connection_) return;
    // The matchmaker and the presences are reached through the connection, so the connection has
    // to be unregistered after them.
    foundation::ServiceLocator::UnRegister(&connection_->Matchmaker());
    foundation::ServiceLocator::UnRegister(&connection_->Presences());
    foundation::ServiceLocator::UnRegister(connection_.Get());
    realtime::RemoveGameplaySessionServices();
}

}  // namespace dezaz::devtools
