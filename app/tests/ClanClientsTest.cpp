#include "app/testing/RemoteClient.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "engine/base/Strings.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/clanchat/frameworks/ChatFeatureBootstrap.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeContext.h"
#include "social/clanchat/views/ChatScreenUnityBinder.h"
#include "social/clans/rules/ClanContainer.h"

namespace dezaz::social::clanchat {

namespace {

// "Leader 2 ABC 60": his role, the members, the tag and his gems; once nothing lies over the menu.
std::string StandingInClan() {
    const bool isFree = Scene::Name() == "Meta" && !data::Overlay().IsLoadingOverlayBeingShown() &&
                        foundation::Popups().GetOpenPopupCount() == 0;
    // No test expects "busy", so a wait goes on until the menu is free for the next taps.
    if (!isFree) return "busy";
    const clans::Clan* clan = clans::Clans().RetrieveClan();
    if (!clan) return "clanless";
    return Format("{} {} {} {}", clans::Clans().GetUserClanRole() == clans::ClanRole::Leader ? "Leader" : "Member",
                  clan->memberCount, clan->tag ? clan->tag->name : "-", data::Wallet().AmountOf("gem"));
}

// A notice is "#", a sticker "@", and an edited text has a "*".
std::string ClanTimeline() {
    const auto* screen = Scene::Find<ChatScreenUnityBinder>();
    if (!screen || !screen->IsIdle()) return "busy";
    std::vector<std::string> words;
    for (const ChatMessage& message : Scene::Find<ChatFeatureBootstrap>()->Context().session.Timeline()) {
        const auto* text = message.As<TextChatContent>();
        // The star joins its text without a space, so an edited "qqq" reads "qqq*" and stays one
        // word.
        words.push_back(text                               ? text->text + (message.isEdited ? "*" : "")
                        : message.As<StickerChatContent>() ? "@"
                                                           : "#");
    }
    return Join(words, " ");
}

struct ClanClientsTest : testing::Test {
    void ExpectBothToSee(const char* timeline) {
        for (RemoteClient* client : {&leila, &mani}) client->Await(ClanTimeline, timeline);
    }
    static void WriteToClan(RemoteClient& client, const std::string& text) {
        client.Fill("chatField", text);
        client.Tap({"sendButton"});
    }

    // Members start in this order and end in reverse: the backend must run before its address is
    // read, and it outlives both clients.
    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    std::string backend = ReadBackendAddress(standIns);
    RemoteClient leila{backend, "Leila"}, mani{backend, "Mani"};
};

TEST_F(ClanClientsTest, TwoShareAClanAndItsChatUntilOneIsKicked) {
    for (RemoteClient* client : {&leila, &mani}) client->Await(StandingInClan, "clanless");
    leila.Tap({"clanTab", "foundClan", "requestPolicy"});
    leila.Fill("clanNameField", "Owls");
    leila.Tap({"createClanButton"});
    leila.Await(StandingInClan, "Leader 1 - 100");
    mani.Tap({"clanTab", "ClanRow", "joinButton", "closeButton"});
    leila.Tap({"manageClan", "requestsTab", "acceptRequest", "closeButton"});
    leila.Await(StandingInClan, "Leader 2 - 100");
    mani.Tap({"homeTab", "clanTab"});
    mani.Await(StandingInClan, "Member 2 - 100");

    WriteToClan(mani, "zz");
    // The leading "#" is a notice that stands there before anyone has written.
    ExpectBothToSee("# zz");
    WriteToClan(leila, "qq");
    ExpectBothToSee("# zz qq");
    leila.Tap({"qq", "editButton"});
    // The field still holds "qq" during the edit, so typing "q" makes "qqq".
    WriteToClan(leila, "q");
    ExpectBothToSee("# zz qqq*");
    // A deleted message leaves no mark: "zz" vanishes from the timeline before the sticker adds
    // "@".
    mani.Tap({"zz", "deleteButton", "Popup_Message/confirm", "stickerButton", "ClanChatStickerCell"});
    ExpectBothToSee("# qqq* @");

    leila.Tap({"tagButton"});
    leila.Fill("tagInputField", "owl");
    leila.Tap({"submitButton"});
    // The tag costs 40 of the leader's 100 gems, and "owl" comes back in capitals.
    leila.Await(StandingInClan, "Leader 2 OWL 60");
    ExpectBothToSee("# qqq* @ #");
    mani.Restart();
    mani.Await(StandingInClan, "clanless");
    // After a restart the client knows of no clan until the clan tab is opened. Mani still has 100
    // gems, as Leila alone paid for the tag.
    mani.Tap({"clanTab"});
    mani.Await(StandingInClan, "Member 2 OWL 100");
    ExpectBothToSee("# qqq* @ #");

    leila.Tap({"manageClan", "openOptions", "transfer", "بله"});
    leila.Await(StandingInClan, "Member 2 OWL 60");
    ExpectBothToSee("# qqq* @ # #");
    mani.Tap({"manageClan", "openOptions", "kick", "بله"});
    ASSERT_TRUE(leila.ComesToSay([] { return ToText(Driver::IsShown("شما از اتحاد اخراج شدید.")); }, ToText(true)));
    leila.Tap({"باشه"});
    leila.Await(StandingInClan, "clanless");
    // Only Mani is asked, since Leila has no clan now. The four notices are one from before the
    // chat and one each for tag, transfer and kick.
    EXPECT_TRUE(mani.ComesToSay(ClanTimeline, "# qqq* @ # # #"));
}

}  // namespace

}  // namespace dezaz::social::clanchat
