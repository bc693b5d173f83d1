// Plans, the feature's configuration, and the player as the rooms ask for him.
#include "rooms/standin/Room.h"

namespace dezaz::standin::hub {
namespace {

// Builds the record of one room type, normal or VIP, with the prices that belong to it.
JsonNode RoomType(bool isVip) {
    JsonNode prices = JsonNode::Array();
    for (const PriceOption& option : priceOptions) {
        if (option.isVip != isVip) continue;
        // The length is written as days and hours: 30 hours give 30 / 24 = 1 and 30 % 24 = 6, so
        // "1.6:00:00", and 6 hours give "0.6:00:00".
        prices.Add({{"id", option.id},
                    {"currency", {{"name", option.currency}}},
                    {"amount", option.amount},
                    {"is_active", true},
                    {"init_expiration", Format("{}.{}:00:00", option.hours / 24, option.hours % 24)}});
    }
    // The percentage in the VIP text is written out by hand, so a change of vipDiscountPercent has
    // to be carried over to it.
    const JsonNode features = isVip ? JsonNode::Array({"سنجاق شدن در بالای لیست اتاق‌ها",
                                                       "نشستن خودکار مهمان‌ها پشت میز",
                                                       "۲۰ درصد تخفیف ورودی بازی‌ها"})
                                    : JsonNode::Array({"گفتگوی صوتی پیش از بازی", "دعوت دوستان با لینک"});
    // The room type 2 here is the id that the VIP record gets below; the normal type has an empty
    // list of discounts.
    const JsonNode discount{{"id", 1},
                            {"room_type", 2},
                            {"match_number", 3},
                            {"discount_percent", vipDiscountPercent},
                            {"is_active", true}};
    // Serves twice, as the name of the type and as the id inside its config.
    const char* name = isVip ? "vip_plan" : "normal";
    // The ids 1 and 2 are also what ReadRoomType accepts, so both places must change together. One
    // price list fills both "pricing" and "creation_costs".
    return {{"id", isVip ? 2 : 1},
            {"name", name},
            {"index", isVip ? 2 : 1},
            {"pricing", prices},
            {"creation_costs", prices},
            {"match_discounts", isVip ? JsonNode::Array({discount}) : JsonNode::Array()},
            {"config",
             {{"id", name},
              {"isVip", isVip},
              {"force_join", isVip ? "force" : ""},
              {"localization", {{"fa", {{"name", isVip ? "اتاق ویژه" : "اتاق عادی"}, {"features", features}}}}}}}};
}

Reply ListRoomTypes(World& world, const Request& request) {
    return PageOf(world, request, {RoomType(false), RoomType(true)});
}

Reply ReadRoomType(World&, const Request& request) {
    const int id = request.NumberParameter("id");
    // The same comparison with 2 picks the VIP record; an id other than 1 or 2 is not found.
    return id == 1 || id == 2 ? Reply(RoomType(id == 2)) : Reply::NotFound();
}

// The roomConfig sent here has no help cards, so a RoomInfoService that is given it shows its
// built-in ones.
Reply ReadRoomConfiguration(World&, const Request&) {
    return JsonNode{{"id", 1},
                    {"is_feature_available", true},
                    {"client_config", {{"roomConfig", {{"isRoomNameReadonly", false}}}}}};
}

// Answers with a list even though it holds just the caller, and with his public profile.
Reply ListCaller(World& world, const Request& request) {
    return JsonNode::Array({world.players.PublicProfile(request.playerId)});
}

Reply ReadBelongings(World& world, const Request& request) {
    const int id = request.NumberParameter("id");
    // Settles that the player exists before a profile is built for him.
    if (!world.players.Find(id)) return Reply::NotFound();
    // The own profile goes to the player himself only; for anyone else's id the public one is
    // sent.
    return id == request.playerId ? world.players.OwnProfile(id) : world.players.PublicProfile(id);
}

// Each route asks for Access::Player, which is why the handlers can take request.playerId as the
// caller.
const Routes catalogueRoutes{
    {"GET /api/match_hub/room/type", Access::Player, ListRoomTypes},
    {"GET /api/match_hub/room/type/{id}", Access::Player, ReadRoomType},
    {"GET /api/match_hub/configuration/", Access::Player, ReadRoomConfiguration},
    {"GET /api/player/", Access::Player, ListCaller},
    {"GET /api/player/{id}", Access::Player, ReadBelongings},
};

}  // namespace

}  // namespace dezaz::standin::hub
