/*
 * Plays the clan screens through taps against a backend that runs inside the test, then compares
 * what the client shows and holds with what the backend holds. The fixture's helpers bring a
 * player into a known state, and Do taps and waits until the client is quiet. Tests script replies
 * to cause failures, and change the backend's world directly to stand for events that the client
 * has not heard of. Such changes reach the client with its next request, which is why many of them
 * are followed by reopening a tab or by another tap.
 */
#include "app/testing/ClientTest.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/OwnPlayerId.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanRequests.h"
#include "social/clans/standin/ClanBook.h"
#include "social/clans/tags/TagPopups.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::social::clans {

namespace {

namespace book = standin::clans;
using standin::Reply;
using standin::SamplePlayerId;

struct ClansTest : ClientTest {
    void StartRich() {
        StartAsGuest();
        // The grant is made in the backend alone; the wallet has to be refreshed before the client
        // can spend it.
        backend.Lock()->holdings.Grant(data::OwnPlayerId(), {{"coin", 5000}, {"gem", 500}});
        data::RefreshWalletAndAnnounce();
        AwaitReplies();
    }
    // Of a clan that takes requests, with one member and two applicants.
    void StartAsLeader() {
        StartRich();
        {
            // The inner block gives up the lock before the tap below makes the client ask the
            // backend.
            auto world = backend.Lock();
            JsonNode& clan = book::FoundClan(*world, data::OwnPlayerId(), "گرگ‌های شب", "request_only");
            book::AddMember(*world, clan, SamplePlayerId(0));
            for (const int index : {1, 2}) book::AddJoinRequest(*world, clan, SamplePlayerId(index));
        }
        Do({"clanTab"});
    }
    // Taps, then waits for the loading overlay to go, for the replies to come and for half a
    // second more. An empty list of taps just waits. A failed ASSERT_TRUE leaves this method but
    // not the test that called it.
    void Do(std::initializer_list<std::string_view> taps) {
        Play(taps);
        ASSERT_TRUE(RunUntil([] { return !data::Overlay().IsLoadingOverlayBeingShown(); }));
        AwaitReplies();
        RunFor(0.5f);
    }
    void Reopen() {
        Do({"homeTab"});
        Do({"clanTab"});
    }
    // Negative hours put the end in the past: -30 sets it 108000 seconds before the backend's
    // present. The client still holds the old date until Reopen. The player must have a clan, as
    // the result of ClanOf is dereferenced unchecked.
    void LetTagEndIn(int hours) {
        auto world = backend.Lock();
        book::SetTagExpiration(*world, *book::ClanOf(*world, data::OwnPlayerId()),
                               world->Now().ToUnixSeconds() + hours * 3600);
    }
    // The amount as the client's wallet has it, which can differ from the backend's holdings.
    static int Owned(const char* currency) { return data::Wallet().AmountOf(currency); }
    // Throws when the player has no clan. The reference points into the shared state, so a value
    // to be compared after an action has to be copied first, as the tests do with the emblem's id.
    static const Clan& Own() { return Clans().state.clan.value(); }
    int RowCount(const char* list) {
        return Player().WaitFor(list).GetComponentInChildren<RecyclingListView>()->Count();
    }
};

TEST_F(ClansTest, AClanIsFoundedEditedKeptOverARestartAndDisbanded) {
    StartRich();
    const int coins = Owned("coin"), gems = Owned("gem");
    // Founding is tried with no name filled in, and the client has to stop it before a request is
    // sent. The two letters that follow are refused as well, and no coins are taken.
    Do({"clanTab", "foundClan", "createClanButton", "باشه"});
    EXPECT_TRUE(backend.Requests("POST /v1/api/clan/").empty());
    Fill("clanNameField", "ما");
    Do({"createClanButton"});
    Player().WaitFor("نام اتحاد باید بین ۳ تا ۲۰ حرف باشد.");
    EXPECT_EQ(Owned("coin"), coins);

    Fill("clanNameField", "شیرها");
    // ClanLookChooser names its cells after the avatar's id, so emblem3 has to end up as avatar 3
    // below.
    Play({"emblem3", "requestPolicy"});
    SavePicture("Clans-create");
    Do({"createClanButton"});
    EXPECT_EQ(Owned("coin"), coins - 1000);
    EXPECT_EQ(Own().avatar.id, 3);
    EXPECT_EQ(Clans().GetUserClanRole(), ClanRole::Leader);

    // The edit changes emblem and policy together. With the policy refused, the popup stays open
    // and the clan keeps emblem 3; the second tap on the same popup succeeds because AnswerOnce is
    // used up.
    backend.AnswerOnce("/v1/api/clan/1/change_join_state/", Reply::Refusal(400));
    Do({"settingsButton", "emblem5", "closedPolicy", "editClanButton"});
    EXPECT_TRUE(IsShown("Popup_EditClan"));
    EXPECT_EQ(Own().avatar.id, 3);
    SavePicture("Clans-edit");
    Do({"editClanButton"});
    Play({"settingsButton", "editClanNameButton"});
    Fill("clanNameField", "پلنگ‌ها");
    Do({"renameButton"});

    // After a restart the clan can come from nowhere but the backend, so this proves that the
    // edits were kept there. The 20 gems are what the edit and the renaming cost together.
    Restart();
    AwaitMainMenu();
    Do({"clanTab"});
    EXPECT_EQ(std::tuple(Own().name, Own().avatar.id, Own().policy, Owned("gem")),
              std::tuple("پلنگ‌ها", 5, ClanMemberAdditionPolicy::CloseToJoinPolicy, gems - 20));
    Do({"historyTab"});
    EXPECT_TRUE(IsShown("نام اتحاد تغییر کرد."));
    // The leader is the sole member, so leaving goes on to a further step that disbands the clan,
    // after which founding is offered again.
    Do({"manageClan", "leaveClan", "بله", "disband"});
    EXPECT_TRUE(IsShown("foundClan"));
}

TEST_F(ClansTest, ClansAreListedSearchedAndJoinedByTheirPolicy) {
    StartAsGuest();
    backend.Lock()->AddSamples();
    Do({"clanTab"});
    SavePicture("Clans-suggested");
    // Scrolling to the end asks for a further page, and the empty Do waits for it. Four rounds are
    // enough to bring in the 25 clans.
    for (int page = 0; page < 4; ++page) {
        Player().WaitFor("clanList").GetComponentInChildren<RecyclingListView>()->ScrollToEnd();
        Do({});
        AwaitReplies();
    }
    EXPECT_EQ(RowCount("clanList"), 25);

    // The slow answer to the first search must not land among the second's.
    backend.AnswerOnce("/v1/api/clan/", Reply(*JsonNode::Parse(R"({"results": [{"id": 77}]})")).After(0.5));
    Fill("clanQuery", "slow");
    Play({"searchClan"});
    // The text is set without notifying, so that the tap on the search button is what starts the
    // search. An id has to find exactly one clan, in either case of letters, as c1004 shows.
    const auto open = [&](const char* id) {
        Player().WaitFor("clanQuery").GetComponent<TextInput>()->SetTextWithoutNotify(id);
        Do({"searchClan"});
        EXPECT_EQ(RowCount("clanList"), 1);
        Do({"ClanRow"});
    };
    open("c1004");
    EXPECT_FALSE(IsShown("joinButton"));
    EXPECT_TRUE(IsShown("closedNotice"));
    Do({"closeButton"});
    // A full clan still offers the button; the refusal comes as a message after the tap.
    open("C1003");
    Do({"joinButton"});
    EXPECT_TRUE(IsShown("ظرفیت این اتحاد پر شده است."));
    Do({"باشه"});
    Do({"Popup_OtherClanDetail/closeButton"});
    open("C1001");
    SavePicture("Clans-other");
    Do({"joinButton"});
    EXPECT_EQ(Clans().GetUserClanRole(), ClanRole::NormalMember);
    EXPECT_FALSE(IsShown("tagButton"));
    SavePicture("Clans-member");

    // With a clan already loaded, a reload that fails must leave the page usable, be it a lost
    // connection or a server error. AnswerAlways stays in force until ClearScripts.
    for (const Reply& trouble : {Reply::HangUp(), Reply::Refusal(503, "server_error")}) {
        backend.AnswerAlways("/v1/api/clan/inventory/", trouble);
        Reopen();
        EXPECT_TRUE(IsShown("manageClan"));
    }
    backend.ClearScripts();
    Do({"manageClan", "leaveClan", "بله"});

    // This clan takes requests, so joining leaves the player without a clan for now. Once the
    // clock has moved on he has been accepted, but the client learns of it through the refused
    // attempt to join C1001, and then shows C1002 as his own.
    open("C1002");
    Do({"joinButton"});
    EXPECT_FALSE(Clans().RetrieveClan());
    Do({"closeButton"});
    backend.Lock()->AdvanceClock(10);
    open("C1001");
    Do({"joinButton", "باشه", "closeButton"});
    EXPECT_EQ(Own().organizationId, "C1002");
    EXPECT_TRUE(IsShown("manageClan"));
    EXPECT_EQ(Await(Actors().CreateClan("شیرها", {}, {})).outcome, ClanOutcome::AlreadyHasClanError);
}

TEST_F(ClansTest, AFailedFirstLoadCanBeRetriedAndSamplePlayersKnockAtANewClan) {
    StartRich();
    backend.Lock()->AddSamples();
    // Before a first answer the client cannot know whether there is a clan, so it must offer a
    // retry and not the founding of one.
    backend.AnswerAlways("/v1/api/clan/inventory/", Reply::HangUp());
    Do({"clanTab"});
    EXPECT_FALSE(IsShown("foundClan"));
    backend.ClearScripts();
    Do({"pageState/retry"});

    Play({"foundClan", "requestPolicy"});
    Fill("clanNameField", "شیرها");
    Do({"createClanButton"});
    backend.Lock()->AdvanceClock(5);
    Do({"manageClan"});
    EXPECT_EQ(Clans().JoinRequestCount(), 3);
    Do({"ClanMemberRow"});
    EXPECT_TRUE(IsShown("Popup_Profile"));
    EXPECT_FALSE(IsShown("درخواست دوستی"));
}

TEST_F(ClansTest, AClanWhoseFoundingWentUnheardIsThereAllTheSame) {
    StartRich();
    // The form is opened while the player has no clan yet. The clan and its payment are then put
    // straight into the backend, as if the request had arrived and its answer been lost. After the
    // connection error the client has to fetch both wallet and clan anew.
    Do({"clanTab", "foundClan"});
    Fill("clanNameField", "شیرها");
    backend.AnswerAlways("/v1/api/clan/", Reply::HangUp());
    {
        auto world = backend.Lock();
        book::FoundClan(*world, data::OwnPlayerId(), "شیرها", "open");
        EXPECT_TRUE(world->holdings.Spend(data::OwnPlayerId(), {{"coin", 1000}}));
    }
    Do({"createClanButton"});
    EXPECT_TRUE(IsShown("خطا در ارتباط با سرور"));
    AwaitReplies();
    const int playerId = data::OwnPlayerId();
    EXPECT_EQ(Owned("coin"), backend.Lock()->holdings.Amount(playerId, "coin"));
    Do({"Popup_CreateClan/closeButton"});
    EXPECT_TRUE(IsShown("manageClan"));
}

TEST_F(ClansTest, AnEmblemThatIsNoLongerOnOfferIsKept) {
    StartAsLeader();
    const int emblem = Own().avatar.id;
    // Taken out before the popup opens, so ClanLookChooser finds no cell to switch on and no
    // avatar is chosen. Changing the policy alone must then keep the old emblem.
    std::erase_if(foundation::ServiceLocator::Find<ClanAssetManager>().initialAssets,
                  [&](const ClanAvatarAsset& each) { return each.id == emblem; });
    Do({"settingsButton", "closedPolicy", "editClanButton"});
    EXPECT_EQ(std::pair(Own().avatar.id, Own().policy), std::pair(emblem, ClanMemberAdditionPolicy::CloseToJoinPolicy));
}

TEST_F(ClansTest, TheLeaderAnswersRequestsKicksAndHandsOver) {
    // Scripted before the start, so that the first load of the requests fails and the tab has to
    // offer a retry.
    backend.AnswerAlways("/v1/api/clan/requests/", Reply::HangUp());
    StartAsLeader();
    Do({"manageClan", "requestsTab"});
    backend.ClearScripts();
    Do({"requests/retry"});
    SavePicture("Clans-requests");
    Do({"acceptRequest"});
    // The founder and one member were there, so accepting one of two applicants makes three
    // members and leaves one request.
    EXPECT_EQ(std::pair(Own().memberCount, Clans().JoinRequestCount()), std::pair(3, 1));
    Do({"declineRequest"});
    EXPECT_TRUE(IsShown("درخواستی ندارید."));

    // A leader cannot walk out while others remain: the confirmation is followed by a message to
    // dismiss, and the steps after it still find him in charge.
    Do({"detailTab", "leaveClan", "بله"});
    Do({"باشه"});
    Do({"openOptions"});
    SavePicture("Clans-manage");
    Do({"kick", "بله"});
    // Compares the client's own count with a fresh one from the server; both go from 3 to 2.
    EXPECT_EQ(std::pair(Own().memberCount, Await(RequestToGetClanMembers())->total), std::pair(2, 2));
    Do({"manageClan", "openOptions", "transfer", "بله"});
    EXPECT_EQ(Clans().GetUserClanRole(), ClanRole::NormalMember);
    // Calls the service directly, as the former leader has no button for it any more.
    EXPECT_EQ(Await(Actors().KickMember(Own().members.back().id)).outcome, ClanOutcome::PlayerPermissionDeniedError);
}

TEST_F(ClansTest, AnApplicantWhoHasJoinedElsewhereLeavesTheBadge) {
    StartAsLeader();
    // A copy, because answering changes the list that it comes from.
    const ClanJoinRequest request = Clans().state.joinRequests->items.front();
    book::FoundClan(*backend.Lock(), request.player.id, "شیرها", "open");
    // The request has lost its purpose although accepting it failed, so the count falls from 2 to
    // 1.
    EXPECT_EQ(Await(Actors().AcceptJoinRequest(request.id)).outcome, ClanOutcome::OtherUserAlreadyHasClanError);
    EXPECT_EQ(Clans().JoinRequestCount(), 1);
}

TEST_F(ClansTest, ATagIsBoughtExtendedRecoveredGivenUpAndFoundAgain) {
    StartAsLeader();
    const int gems = Owned("gem");
    Play({"tagButton"});
    Fill("tagInputField", "ab");
    SavePicture("Clans-tag");
    // Two letters are refused until the two-letter kind is chosen. The tag is stored in capitals
    // and costs 80 gems.
    Do({"submitButton", "باشه"});
    Do({"twoLetters", "submitButton"});
    EXPECT_EQ(std::pair(Own().tag.value().name, Owned("gem")), std::pair(std::string("AB"), gems - 80));

    LetTagEndIn(30);
    Reopen();
    SavePicture("Clans-leader");
    Do({"tagStateButton"});
    SavePicture("Clans-extend");
    EXPECT_TRUE(IsShown("با تمدید تگ به مدت ۱۵ روز به اشتراک شما اضافه میشود."));
    Do({"extendTagButton"});
    EXPECT_TRUE(IsShown("activeTagSection"));

    // Thirty hours past its end the tag can still be recovered but is no longer worn, so the plate
    // is hidden. The 140 gems are 80 for the tag and 60 for the two extensions.
    LetTagEndIn(-30);
    Reopen();
    EXPECT_TRUE(IsShown("فرصت بازیابی تگ:"));
    EXPECT_FALSE(IsShown("tagPlate"));
    Do({"tagStateButton", "extendTagButton"});
    EXPECT_EQ(std::pair(Clans().GetTagState(), Owned("gem")), std::pair(TagState::ActiveTag, gems - 140));

    // A tag given up goes to the released ones, where the clan can take the same AB again.
    Do({"tagButton", "cancelTab", "relinquishTag"});
    Do({"tagButton", "releasedTab"});
    SavePicture("Clans-released");
    Fill("tagQuery", "zz");
    Do({"searchTag"});
    EXPECT_TRUE(IsShown("تگ آزادی پیدا نشد."));
    // Unlike the setter without notification, this one tells its listeners, so the full list
    // returns without a tap on the search button.
    Player().WaitFor("tagQuery").GetComponent<TextInput>()->SetText("");
    AwaitReplies();
    Do({"submitTagButton", "Popup_ClanSubmitPresetTag/submitButton"});
    EXPECT_EQ(Own().tag.value().name, "AB");

    Do({"homeTab"});
    Do({"playerInfo"});
    // The first attempt to hide the tag is refused and must leave it visible; the second gets
    // through and has to survive the restart.
    backend.AnswerOnce("/v1/api/clan/member/change_tag_status/", Reply::Refusal(400));
    Do({"tagHiddenToggleButton"});
    EXPECT_TRUE(IsShown("Popup_Profile/tagNameText")) << "the refusal went unheeded";
    Do({"tagHiddenToggleButton"});
    EXPECT_FALSE(IsShown("Popup_Profile/tagNameText"));
    Restart();
    AwaitMainMenu();
    Do({"playerInfo"});
    // Waiting for the toggle makes sure that the profile has loaded; otherwise the missing tag
    // would prove nothing.
    Player().WaitFor("tagHiddenToggleButton");
    EXPECT_FALSE(IsShown("Popup_Profile/tagNameText"));
    const int playerId = data::OwnPlayerId();
    EXPECT_TRUE(backend.Lock()->players.Get(playerId)["clan"].IsNull());
}

TEST_F(ClansTest, TheTagFormAlsoWorksAsAPopupOfItsOwn) {
    StartAsLeader();
    foundation::Popups().OpenPopup<Popup_ClanSubmitTag>()->Setup();
    // Switching to two letters cuts the text already typed, so xyz becomes XY.
    Fill("tagInputField", "xyz");
    Do({"twoLetters", "submitButton"});
    EXPECT_EQ(Own().tag.value().name, "XY");
    EXPECT_FALSE(IsShown("Popup_ClanSubmitTag"));
}

TEST_F(ClansTest, RefusalsChangeNothingAndASecondStartPaysNothing) {
    StartAsLeader();
    const int gems = Owned("gem");
    using enum ClanOutcome;
    // Known codes map to outcomes of their own, others to RequesterFailureError. The message is
    // taken from the field's error list, here taken, and stays empty when the body is not JSON.
    const std::tuple<Reply, ClanOutcome, const char*> refusals[] = {
        {Reply::Refusal(400, "not_owner"), PlayerPermissionDeniedError, ""},
        {Reply::Refusal(400, "insufficient_funds"), NotEnoughCreditError, ""},
        {Reply(400, R"({"code": "already_has_tag", "tag": ["taken"]})"), RequesterFailureError, "taken"},
        {Reply(400, "<html>"), RequesterFailureError, ""}};
    for (const auto& [reply, outcome, message] : refusals) {
        backend.AnswerOnce("/v1/api/clan/tag/buy/", reply);
        const ClanResult result = Await(Actors().SubmitTag("abc"));
        EXPECT_EQ(std::pair(result.outcome, result.errorMessage), std::pair(outcome, std::string(message)));
    }
    EXPECT_EQ(Owned("gem"), gems);

    // Left running on purpose, so that the second call overlaps it and is turned away at once. The
    // 40 gems show that one purchase was paid for, not two.
    const Task<ClanResult> first = Actors().SubmitTag("abc");
    EXPECT_EQ(Await(Actors().SubmitTag("abc")).outcome, AlreadyRunning);
    EXPECT_EQ(Await(first).outcome, SubmitTagSucceed);
    EXPECT_EQ(Owned("gem"), gems - 40);

    // Empties the client's wallet while the backend still holds the gems, so the refusal must come
    // from the client, as the absence of a request confirms.
    data::Wallet().Withdraw("gem", Owned("gem"));
    EXPECT_EQ(Await(Actors().ExtendTag()).outcome, NotEnoughCreditError);
    EXPECT_TRUE(backend.Requests(Format("/v1/api/clan/tag/{}/extend/", Own().tag.value().id)).empty());
}

}  // namespace

}  // namespace dezaz::social::clans
