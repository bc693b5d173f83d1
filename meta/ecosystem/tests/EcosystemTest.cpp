/*
 * Plays the linked-games popup on a recording device against a test backend, from typing an id to
 * the reward reaching the wallet. Two tests hand reply nodes straight to the response types and
 * need no running game. The others start a guest through the fixture and compare the screen with
 * the backend's holdings. A scripted answer serves one request, so it is queued before the press
 * that sends it.
 */
#include "engine/device/RecordingDevice.h"
#include "foundation/startup/standin/Configuration.h"
#include "meta/ecosystem/OmvexResponses.h"
#include "meta/ecosystem/RewardSums.h"
#include "meta/ecosystem/ServerOmvexRepository.h"
#include "meta/ecosystem/StoreLauncher.h"
#include "meta/rewards/testing/RewardsTest.h"

namespace dezaz::meta::ecosystem {

namespace {

using standin::Reply;

constexpr char linkPath[] = "/api/inter_app/identity/link/";
constexpr char claimAllPath[] = "/api/inter_app/cross_reward/claim-all/";
constexpr char serverErrorText[] = "خطا در ارتباط با سرور.";

struct EcosystemTest : RewardsTest {
    void StartWithIcon() {
        // The feature is switched on before the guest starts, so the first menu already has the
        // icon that OpenGames presses.
        SetConfigurationEntry(*backend.Lock(), "Omvexa_feature_activation", {{"is_active", true}});
        StartAsGuest();
    }
    void OpenGames() {
        Play({"OmvexaMainMenuIcon"});
        Player().WaitFor("Popup_Omvexa");
        RunFor(1);
    }
    void Confirm(const std::string& id) {
        Fill("MSK/idInputField", id);
        Play({"MSK/confirmButton"});
        AwaitReplies();
        RunFor(0.5);
    }
};

TEST(EcosystemRepliesTest, ThePackageNameComesFromTheBestLink) {
    // The first case passes over x/b, accepts ID in capitals and cuts the value at the ampersand.
    // The second skips an empty link and x/c and takes the path segment after /app/. With no link
    // at all the name is empty.
    const std::pair<JsonNode, const char*> cases[] = {
        {{{"other", "x/b"}, {"link", "https://s/d?ID=com.a&hl=fa"}}, "com.a"},
        {{{"market_type", "myket"}, {"link", ""}, {"z", "https://s/app/com.b/?l=en"}, {"a", "x/c"}}, "com.b"},
        {{{"market_type", "myket"}}, ""},
    };
    for (const auto& [links, package] : cases) {
        const JsonNode game{{"download_links", links}};
        const JsonNode reply{{"games", JsonNode::Array({game})}};
        EXPECT_EQ(EcosystemResponse(reply).Games.at(0).PackageName, package);
    }
}

TEST(EcosystemRepliesTest, PendingRewardsAreSummedByGameAndItem) {
    const auto prizes = SumPrizes(PendingRewardsResponse(*JsonNode::Parse(R"({"Z": [
        {"source_game_prefix": "Z", "reward_package": {"items": [{"name": "gem", "amount": 1}, {"name": "coin", "amount": 50}]}},
        {"source_game_prefix": "Z", "reward_package": {"items": [{"name": "coin", "amount": 30}]}}],
        "prefix_to_name_mapping": {"Z": "Zed"}, "N": null, "E": [{"source_game_prefix": "E"}],
        "A": [{"reward_package": {"items": [{"name": "coin", "amount": 5}]}}]})"))
                                      .Rewards);
    ASSERT_EQ(prizes.size(), 2u);
    EXPECT_EQ(prizes[0].title, "Zed");
    EXPECT_EQ(prizes[0].lines.at(1).amount, 80);
    EXPECT_EQ(prizes[1].title, "A");
}

TEST_F(EcosystemTest, AGameIsLinkedAndItsRewardCollectedOnce) {
    StartWithIcon();
    const int before = Held("coin");
    // Player 1 owns MSK-9 beforehand, which is what leads that id to the already-linked answer.
    backend.Lock()->State("game_link_owners").Set("MSK-9", 1);
    OpenGames();
    Play({"copyButton", "MSK/linkButton", "MSK/confirmButton"});
    EXPECT_EQ(RecordingDevice::Current().clipboardText, Format("DVK-{}", PlayerId()));
    Player().WaitFor("آیدی را وارد کنید.");
    // MSK-1, the first case, uses up this answer. Its body is not JSON, so the popup has to fall
    // back to the general server error.
    backend.AnswerOnce(linkPath, Reply(400, "<html>"));
    const std::pair<const char*, const char*> cases[] = {{"MSK-1", serverErrorText},
                                                         {"TAS-1", "این آیدی پیدا نشد."},
                                                         {"MSK-9", "این آیدی به حساب دیگری لینک شده است."},
                                                         {" MSK-12 ", "MSK-12"}};
    for (const auto& [id, answer] : cases) {
        Play({"MSK/cancelButton", "MSK/linkButton"});
        SavePicture("Ecosystem-typing");
        Confirm(id);
        EXPECT_TRUE(IsShown(answer)) << id;
    }

    Restart();
    AwaitMainMenu();
    OpenGames();
    EXPECT_TRUE(IsShown("MSK-12"));
    SavePicture("Ecosystem");
    backend.AnswerOnce(claimAllPath, Reply::Refusal(400));
    Play({"collectButton"});
    Player().WaitFor(serverErrorText);
    // The claim is carried out but its reply is lost. The popup must close all the same, and the
    // coins grow by 50 once although collect was pressed twice.
    backend.LoseReplies(claimAllPath);
    Play({"collectButton"});
    Player().WaitUntilGone("Popup_Omvexa");
    EXPECT_EQ(Held("coin"), before + 50);
    OpenGames();
    EXPECT_FALSE(IsShown("collectButton"));
    EXPECT_EQ(HeaderCoins(), PersianNumber(before + 50));
}

TEST_F(EcosystemTest, AChangedIdPaysNothingAndOneGamesRewardIsClaimedAlone) {
    StartWithIcon();
    ServerOmvexRepository repository;
    for (const auto& [game, id] : {std::pair{1, "MSK-1"}, {2, "TAS-1"}, {3, "GLE-1"}, {4, "FAL-1"}})
        repository.LinkAccount(game, id);
    AwaitReplies();
    const int before = Held("coin");
    // The 50 for MSK is paid here, before the popup opens, so the later collect may add just 80 +
    // 30. Another 50 for the changed id MSK-2 would break the final sum.
    repository.ClaimFrom("MSK");
    AwaitReplies();
    EXPECT_EQ(Held("coin"), before + 50);

    OpenGames();
    const Transform& prizes = Player().WaitFor("prizeEntriesContainer").GetTransform();
    EXPECT_TRUE(RunUntil([&] { return prizes.AnchoredPosition().y > 0; })) << "three lines do not fit, and so roll";
    Play({"MSK/changeIdButton"});
    Confirm("MSK-2");
    EXPECT_TRUE(IsShown("MSK-2"));
    Play({"SHB/linkButton"});
    RunFor(0.5);
    EXPECT_TRUE(Driver::IsWithinReach(Player().WaitFor("SHB/confirmButton"))) << "the last row has grown";
    Play({"collectButton"});
    Player().WaitUntilGone("Popup_Omvexa");
    EXPECT_EQ(Held("coin"), before + 50 + 80 + 30);
}

TEST_F(EcosystemTest, AFailedLoadSaysSoAndOnlySoundPackagesReachAStore) {
    StartWithIcon();
    backend.AnswerOnce("/api/inter_app/cross_reward/pending/", Reply::Refusal(400));
    Play({"OmvexaMainMenuIcon"});
    Player().WaitFor(serverErrorText);
    OpenGames();
    Play({"MSK/installButton"});
    // An id with an extra query part opens nothing. The next call shows that the store name is
    // trimmed and matched in either case, so two intents remain, the first being the install
    // button's.
    OpenStorePage("com.a&referrer=x", "myket");
    OpenStorePage("com.a", " Myket ");
    const auto& intents = RecordingDevice::Current().intents;
    ASSERT_EQ(intents.size(), 2u);
    EXPECT_EQ(intents[0].link, "bazaar://details?id=com.velkor.msk");
    EXPECT_EQ(intents[1].link, "myket://details?id=com.a");
}

}  // namespace

}  // namespace dezaz::meta::ecosystem
