// Two whole clients and nine agents play what their lobbies begin.
#include "app/testing/ClassicLockstep.h"
#include "app/testing/Hearing.h"
#include "app/testing/PlayerSteps.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/options/PlayerOptions.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/scene/Scene.h"
#include "standin/backend/StandIns.h"
#include "standin/books/MatchBooks.h"

namespace dezaz {
namespace {

// Sums up one player's coins and the length of his match history, read under the backend's lock.
std::string BooksOf(const std::string& id) {
    const auto world = RemoteStandIns::Services().GetBackend().Lock();
    return Format("{} coins, {} matches", world->holdings.Amount(*ParseInt(id), "coin"),
                  standin::MatchBooks(*world).HistoryOf(*ParseInt(id)).size());
}

// The name on the board that shows such an option.
template <class Option>
std::string PlayerWith() {
    // Returns the first player whose option is on his board and visible. An empty name means that
    // the match screen is not there or that nobody shows the option, so callers must allow for it.
    const auto* screen = Scene::Find<classic::MainGamePresenterManager>();
    if (!screen) return "";
    for (const auto& board : screen->Boards().GetAllPlayers()) {
        const auto* option = board->GetOption<Option>();
        if (option && option->presenter->GetObject().IsActiveSelf())
            return screen->Boards().GetPlayerData(board->GetId()).playerName;
    }
    return "";
}

class PrivateMatchesTest : public testing::Test {
protected:
    // The two must be friends and in one group before Omid opens the group's lobby, which Mina
    // then joins from her own list.
    void GatherInTheGroup() {
        for (RemoteClient* player : {&omid, &mina}) {
            steps::AwaitMenu(*player);
            steps::ForgoTheStarterPacksReminder(*player);
            player->Tap({"socialTab"});
        }
        steps::BecomeFriends(omid, mina);
        steps::FoundGroup(omid, "Owls", mina);
        omid.Tap({"openMatches", "createLobby", "dangiDongiButton", "openLobbyButton"});
        mina.Tap({"joinLobby", "confirm", "readyButton"});
    }

    void GatherAsFriends() {
        omid.Tap({"homeTab", "friendlyMatchButton", "openLobbyButton"});
        // Waits until the lobby counts its owner, one of eleven, before the invitation link is
        // read from his stored data.
        omid.AwaitShown("۱ / ۱۱");
        const std::string link = omid.Ask([] { return data::Field<data::LastFriendlyMatchDeepLink>().value; });
        // Only the part from the scheme onward is a link; any text in front of it is cut off.
        // Emitting it on Mina's device stands for her opening the invitation.
        mina.Do([](const std::string& url) { Device::Links().activated.Emit(url); }, link.substr(link.find("dravok:")));
        mina.Tap({"readyButton"});
        omid.Tap({"onlineFriendsButton", "selectAll", "confirmButton"});
    }

    // Starts only once all eleven places are taken, then puts both clients under the lockstep that
    // drives the match.
    ClassicLockstep SitDown() {
        omid.AwaitShown("۱۱ / ۱۱");
        omid.Tap({"startGameButton"});
        ClassicLockstep table(standIns);
        table.AddSeated(omid);
        table.AddSeated(mina);
        return table;
    }

    // An agent speaks before him, so that he has not begun yet.
    bool IsPersonNext() {
        // Both names come from Omid's screen. An empty speaker is refused, as nobody would be
        // speaking yet, and so is a speaker who is one of the two clients.
        const std::string speaker = omid.Ask(PlayerWith<classic::PlayerSpeakerOption>);
        const std::string next = omid.Ask(PlayerWith<classic::PlayerNextIconOption>);
        return !speaker.empty() && speaker != "Omid" && speaker != "Mina" && (next == "Omid" || next == "Mina");
    }

    // Stops just before one of the clients speaks, so the other can be made the listener in time.
    // The listener's own screen must show the speaker before the button is tapped.
    void MuteASpeaker(ClassicLockstep& table) {
        table.PlayUntil([this] { return IsPersonNext(); });
        const std::string speaker = omid.Ask(PlayerWith<classic::PlayerNextIconOption>);
        RemoteClient& listener = speaker == "Omid" ? mina : omid;
        listener.Await(PlayerWith<classic::PlayerSpeakerOption>, speaker);
        // The first tap mutes the speaker and the second brings the voice back, so the order of
        // the two words matters.
        for (const char* heard : {"silence", "a voice"}) {
            listener.Tap({"PlayerSpeakerOption/presenter"});
            EXPECT_TRUE(listener.ComesToSay(Hearing, heard)) << speaker;
        }
    }

    // Both players leave the result before either is awaited at home.
    void Finish(ClassicLockstep table) {
        table.PlayToTheResult();
        for (RemoteClient* player : {&omid, &mina}) player->Tap({"Popup_MatchResult/continueButton"});
        for (RemoteClient* player : {&omid, &mina}) steps::ComeHomeFromMatch(*player);
    }

    std::string Books() {
        return standIns.Ask(BooksOf, steps::IdOf(omid)) + "; " + standIns.Ask(BooksOf, steps::IdOf(mina));
    }

    const int withoutPopups = setenv("DEZAZ_POPUPS", "0", true);
    RemoteStandIns standIns;
    RemoteClient omid{standIns.Address(), "Omid"}, mina{standIns.Address(), "Mina"};
};

TEST_F(PrivateMatchesTest, AGroupAndThenFriendsPlayToTheResult) {
    GatherInTheGroup();
    // The first match is also the one in which muting is tried; the second is only played through.
    ClassicLockstep table = SitDown();
    MuteASpeaker(table);
    Finish(table);
    EXPECT_EQ(Books(), "1980 coins, 1 matches; 1980 coins, 1 matches") << "a group shares the fee";
    GatherAsFriends();
    Finish(SitDown());
    // Omid's coins fall by 220 from 1980 to 1760, which is 20 for each of the eleven seats, while
    // Mina keeps her 1980.
    EXPECT_EQ(Books(), "1760 coins, 2 matches; 1980 coins, 2 matches") << "the owner pays for his friends";
}

}  // namespace
}  // namespace dezaz
