/*
 * Checks how the client takes in the common configuration: reading a reply into its DTO, storing a
 * DTO in the data fields twice over, and starting again from the cached copy. The first check
 * works on JSON text alone, while the others run a client on StartupTest.
 */
#include "data/services/config/CommonConfigDataCollector.h"
#include "data/store/RecordFields.h"
#include "foundation/startup/CommonConfigResponse.h"
#include "foundation/startup/tests/StartupTest.h"
#include "shop/payment/fallback/FallbackMarketService.h"

namespace dezaz::foundation {
namespace {

using data::Field;

// The configs are raw JSON text, and the pairs keep their order and duplicates, so a case can hold
// null or the same name twice.
std::string EntriesOf(const std::vector<std::pair<std::string, std::string>>& entries) {
    std::vector<std::string> texts;
    for (const auto& [name, config] : entries) texts.push_back(R"({"name":")" + name + R"(","config":)" + config + "}");
    return R"("json_config":[)" + Join(texts, ",") + "]";
}

// Among the rules held here: a number may come as text ("9" gives 9), the avatar prefix is
// case-sensitive (Avatar_4 is left out), an unreadable game server address leaves the earlier one
// standing, and default avatars under a repeated name add up to "" and "2".
TEST(CommonConfigResponse, ChangesExactlyWhatTheReplyNames) {
    // The reply's members, and all that then differs from the reading of an empty configuration.
    const std::pair<std::string, std::string> cases[] = {
        {R"("request_expiration_time":"9")", R"({"ServerTimeout":9})"},
        {R"("currencies":[{"name":"avatar_3","image":{"id":"3"}},{"name":"Avatar_4","image":{"id":"4"}}])",
         R"({"AvailableAvatarsIDs":["3"]})"},
        {R"("servers":[{"name":"game_server","url":"udp://h:9"},{"name":"game_server","url":"?"}])",
         R"({"GameServerIp":"h","GameServerPort":9})"},
        {R"("servers":[{"name":"nakama","url":"https://n"},{"name":"socket","url":"s"}])",
         R"({"NakamaServerIp":"n","SocketServerIp":"s"})"},
        {R"("servers":[{"name":"nakama","url":"n"}])", "{}"},
        {EntriesOf({{"lobby_size_debug", "{}"}}), R"({"MinLobbySize":-1,"MaxLobbySize":-1})"},
        {EntriesOf({{"Emote_feature_activation", "{}"}, {"Starter_pack", R"({"isAvailable":true})"}}),
         R"({"IsEmoteFeatureActive":false})"},
        {EntriesOf({{"googleplay_market", "{}"}}), R"({"GoogleplayMarketType":3})"},
        {EntriesOf({{"googleplay_market", R"({"market":"HILLA"})"}}), R"({"GoogleplayMarketType":2})"},
        {EntriesOf({{"god_active_v3", R"({"isActive":true})"}, {"god_active", R"({"isAvailable":true})"}}),
         R"({"IsGodAvailable":true})"},
        {EntriesOf(
             {{"GameServerMode_activation_controller_v3", R"({"god_mode":[]})"}, {"advance_Notification", "null"}}),
         R"({"IsAdvanceNotificationAvailable":true})"},
        {EntriesOf({{"default_avatars", R"({"avatar":[{}]})"},
                    {"default_avatars", R"({"avatar":[{"currency":{"image":{"id":2}}}]})"}}),
         R"({"DefaultAvatars":["","2"]})"},
    };
    // The braces and brackets make the list of one object that the backend sends; empty text gives
    // the baseline, "[{}]".
    const auto read = [](const std::string& members) {
        return ToJson(GetCommonConfigsResponseData(*JsonNode::Parse("[{" + members + "}]")).commonConfig);
    };
    // One default is pinned outright, since the cases compare only with a baseline that the same
    // code has read.
    EXPECT_EQ(read("")["ServerTimeout"], JsonNode(-1));
    for (const auto& [members, changes] : cases) {
        // A fresh baseline for each case, as Set alters it. A member that changes without being
        // named makes the texts differ.
        JsonNode expected = read("");
        const JsonNode changed = *JsonNode::Parse(changes);
        for (const auto& [name, value] : changed.Members()) expected.Set(name, value);
        EXPECT_EQ(read(members).Dump(), expected.Dump()) << members;
    }
}

using CommonConfigTest = StartupTest;

TEST_F(CommonConfigTest, ASecondPassReplacesTheListsAndSignsOutOnlyAGuest) {
    Start();
    const CommonConfigDto config{.DefaultAvatars = {"1"}, .IsGuestActive = false, .SocialMedia = {{"a", "b", "c"}}};
    // The member goes first and keeps the token; the guest comes second and loses it, as guest
    // play is off in this config. The same config is processed twice, so lists that were appended
    // to would hold 2 items instead of 1.
    for (const bool isGuest : {false, true}) {
        Field<data::IsUserGuest>().SetValue(isGuest);
        Field<data::PasswordToken>().SetValue("token");
        data::CommonConfigDataCollector::ProcessCommonData({}, config);
        EXPECT_EQ(Field<data::PasswordToken>().value.empty(), isGuest);
        EXPECT_EQ(Field<data::SocialMedia>().value.size(), 1u);
        EXPECT_EQ(Field<data::DefaultAvatars>().value.size(), 1u);
    }
}

TEST_F(CommonConfigTest, AStartFromTheCacheKnowsTheFallbackMarket) {
    SetEntry("fallback_market_config", {{"market_base_url", "https://pay.invalid"}});
    SetEntry("fallback_market_override", *JsonNode::Parse(R"({"markets":{"MYKET":{"force_change_market":true}}})"));
    StartAsGuest();
    const size_t fetchesOfFirstStart = backend.Requests("/api/common/configuration/").size();
    Restart();
    AwaitMainMenu();
    // A restart that fetched as often as the first start would reach exactly twice the count.
    // Fewer fetches show that the cache served, without which the expectations below could be met
    // by a fresh reply.
    ASSERT_LT(backend.Requests("/api/common/configuration/").size(), 2 * fetchesOfFirstStart);
    auto& market = ServiceLocator::Find<shop::FallbackMarketService>();
    EXPECT_EQ(market.fallbackMarketApplicationMetaDataConfig.MarketBaseUrl, "https://pay.invalid");
    EXPECT_TRUE(market.fallbackMarketFlagsDto.Markets[data::MarketType::MYKET].ForceChangeMarket);
}

}  // namespace
}  // namespace dezaz::foundation
