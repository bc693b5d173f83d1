/*
 * Builds the JSON bodies for the supporter requests and registers them by path with the mocked
 * connection. MockSupporterPaths has to run before InitializeSupportDataContainer, which fetches
 * three lists by request and then writes the settings itself. The pictures' name and the type's
 * slug are separate arguments, so several types can share one set of pictures.
 */
#include "devtools/feature_mocks/SupporterMocks.h"

#include "devtools/feature_mocks/MockedServerConnection.h"
#include "devtools/ingame/SampleRosters.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/server/SupporterRequests.h"

namespace dezaz::devtools {
namespace {

JsonNode SupportTypeIn(const std::string& artwork, const std::string& slug) {
    // For the artwork "gold" and the part "panel" this looks up "supporters/gold_panel".
    const auto picture = [&](const char* part) {
        return SamplePictureAddress(Format("supporters/{}_{}", artwork, part));
    };
    const JsonNode compact{{"background", picture("background")},
                           {"reply_panel", picture("panel")},
                           {"mentioned_username_background", picture("plate")}};
    // The full style starts with all the compact keys. It adds a badge and a ribbon, and repeats
    // the plate and panel pictures under further keys.
    JsonNode full = compact;
    full.Set("badge", SamplePictureAddress("icons/medal-" + artwork));
    full.Set("purchase_type_ribbon", picture("ribbon"));
    full.Set("supporter_name_background", compact["mentioned_username_background"]);
    full.Set("bottom_panel", compact["reply_panel"]);
    return {{"slug", slug}, {"theme", {{"full_style", full}, {"compact_style", compact}}}};
}

JsonNode SupportIcon(const std::string& slug, const std::string& icon) {
    return {{"slug", slug}, {"icon_url", SamplePictureAddress("icons/" + icon)}};
}

}  // namespace

JsonNode MockedSupportTypeDataGetterRequesterImplementation::RequestToGetSupportTypes() {
    return JsonNode::Array({SupportTypeIn("silver", "pro-supporter"), SupportTypeIn("gold", "vip-supporter")});
}

JsonNode MockedSupportMentionTypeDataGetterRequesterImplementation::RequestToGetSupportMentionTypes() {
    return JsonNode::Array({SupportIcon("heart", "heart")});
}

void MockSupporterPaths() {
    // The path is put behind the common prefix, so "types/" is answered at
    // "/api/advance_supporter/types/".
    const auto answer = [](const char* path, const JsonNode& body) {
        MockedServerConnection::Answer(Format("/api/advance_supporter/{}", path), body);
    };
    // The list starts with the two types of the function above and grows to five, which share two
    // sets of pictures.
    JsonNode types = MockedSupportTypeDataGetterRequesterImplementation::RequestToGetSupportTypes();
    // The sample banners and the sample shop go by other names.
    for (const auto& [artwork, slug] : {std::pair("silver", "silver"), {"gold", "gold"}, {"gold", "vip"}})
        types.Add(SupportTypeIn(artwork, slug));
    answer("types/", types);
    answer("mention_types/",
           MockedSupportMentionTypeDataGetterRequesterImplementation::RequestToGetSupportMentionTypes());
    // A slug and its icon can have different names: "laugh" is drawn with "smile".
    answer("reactions/", JsonNode::Array({SupportIcon("laugh", "smile"), SupportIcon("heart", "heart"),
                                          SupportIcon("fire", "fire")}));
    // The draft's type has to be in the list of types above. Its body is wrapped in "results",
    // while the three lists are plain arrays.
    const JsonNode unused{{"id", 700100}, {"support_type", "pro-supporter"}, {"reason", "reward"}};
    answer("unused/", {{"results", JsonNode::Array({unused})}});
    // These two go to the connection directly, because the lambda would add the prefix and a body.
    for (const char* reaction : {"/react/", "/remove_reaction/"}) MockedServerConnection::Answer(reaction);
    MockedServerConnection::AnswerOwnProfile();
}

// The requests run one after another, and each result replaces the former list, so the function
// can be called again.
Task<> InitializeSupportDataContainer() {
    meta::SupportBaseDataContainerService& base = meta::SupportBaseData();
    base.supportTypes = co_await meta::RequestSupportBaseData("types/");
    base.mentionTypes = co_await meta::RequestSupportBaseData("mention_types/");
    base.reactions = co_await meta::RequestSupportBaseData("reactions/");
    // The keys under "purchase_types" are the values that the sample banners and the draft use.
    const JsonNode settings{
        {"purchase_types", {{"purchase", "خریداری شده"}, {"reward", "جایزه"}, {"honorary", "افتخاری"}}},
        {"support_tiers", {{"1", "خریداری شده"}, {"2", "جایزه"}, {"3", "افتخاری"}}},
        {"delay_between_matchmaking_page_supports_rotation", 5},
        {"delay_between_main_menu_page_supports_rotation", 5},
        {"info_description", "یک توضیحات برای حامی"},
        {"is_reactions_active", true}};
    // The whole configuration is replaced, so a setting added since the last call is lost, such as
    // the panel's character limit.
    base.configuration = {{"supporter_max_duration", 0}, {"config", settings}};
}

}  // namespace dezaz::devtools
