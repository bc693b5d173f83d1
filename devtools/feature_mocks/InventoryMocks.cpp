// The inventory's fixed data. Most of its items are not among our art, so they borrow pictures that are.
#include "data/assets/images/ImageUrlBySlugProvider.h"
#include "devtools/feature_mocks/MockedServerConnection.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/inventory/InventoryRecords.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::devtools {
namespace {

using shop::InventoryKind;

// Hands the slug back so that the call can stand inside an item's initializer. The registration is
// a side effect on the shared provider and happens again whenever the lists are built.
std::string WithPicture(std::string slug, const std::string& spriteName) {
    data::ImageUrlBySlugProvider::AddImageUrlBySlug(slug, SamplePictureAddress(spriteName));
    return slug;
}

namespace MockedInventorySectionRequester {

// Only the stickers' tab sets the last flag; the other three leave it at its default.
std::vector<shop::InventoryTab> SendRequest() {
    return {{1, InventoryKind::Sticker, "استیکرها", 1, "section_tab_icon_sticker", true},
            {2, InventoryKind::Coupon, "ایموت‌ها", 2, "section_tab_icon_coupon"},
            {3, InventoryKind::Decorative, "آیتم های تزئینی", 3, "section_tab_icon_decorative"},
            {4, InventoryKind::TableItem, "آیتم های رومیزی", 4, "section_tab_icon_tableitems"}};
}

}  // namespace MockedInventorySectionRequester

namespace MockedInventorySubSectionItemRequester {

// The first strings are the group names that Decoratives() puts on its items. Rename one here and
// it must be renamed there too.
std::vector<shop::InventorySubTab> SendRequest() {
    return {{"chair", "صندلی ها"}, {"hand", "دست ها"}, {"frame", "فریم ها"}, {"speaker", "اسپیکر ها"}};
}

}  // namespace MockedInventorySubSectionItemRequester

namespace MockedInventorySectionItemRequester {

std::vector<data::Sticker> Stickers() {
    std::vector<data::Sticker> stickers;
    for (int index = 0; index < 50; ++index) {
        // Twelve pictures go round among fifty stickers: index 0 gives spine_1010 with stickers/1,
        // index 11 takes stickers/12, and index 12 gives spine_1022 with stickers/1 again. The
        // last slug is spine_1059.
        const std::string slug = WithPicture(Format("spine_{}", 1010 + index), Format("stickers/{}", index % 12 + 1));
        // The bare slug is the key under which the picture was registered; the prefixed one beside
        // it is not.
        stickers.push_back({index, 1000 + index, "sticker_" + slug, slug, int(InventoryKind::Sticker), index});
    }
    return stickers;
}

std::vector<data::Coupon> Coupons() {
    // The two literals are joined into one, so the space after "balloon" must stay, or it would
    // run into "bullet". Split makes sixteen slugs of it.
    constexpr const char* slugs =
        "tomato egg Axe soda Boxing Heart bomb slipper 100_dezaz_spray 100_white_spray axe_spray clown_spray balloon "
        "bullet Butter cake";
    std::vector<data::Coupon> coupons;
    for (int index = 0; const std::string& slug : Split(slugs, " ")) {
        // These slugs go in bare, with no picture registered for them. The fourth value runs from
        // 1 to 16 while the index runs from 0 to 15.
        coupons.push_back({index, int(InventoryKind::Coupon), slug, index + 1, index});
        ++index;
    }
    return coupons;
}

std::vector<data::Decorative> Decoratives() {
    constexpr int type = int(InventoryKind::Decorative);
    // The position decides the chair's number: decorative_chair_1 shows 1_north and
    // decorative_chair_5 shows 2_east. The loop below counts to 9, so the array needs nine
    // entries.
    constexpr const char* chairs[] = {"1_north",      "2_north", "Default_north", "1_east",      "2_east",
                                      "Default_east", "1_west",  "2_west",        "Default_west"};
    std::vector<data::Decorative> items;
    for (int number = 1; number <= 9; ++number) {
        const std::string slug =
            WithPicture(Format("decorative_chair_{}", number), Format("chairs/{}", chairs[number - 1]));
        // Only chair 5 carries the flag. The frame, the speaker and the hand below carry it as
        // well, so one item in each group has it set.
        items.push_back({number, type, "chair", slug, number == 5, -1});
    }
    // The next three all have number 0, so a decorative is told apart by its group or slug, not by
    // its number.
    items.push_back({0, type, "frame", WithPicture("decorative_frame_default", "frames/Default"), true, -1});
    items.push_back({0, type, "speaker", WithPicture("decorative_speaker_default", "speakers/Default"), true, -1});
    items.push_back({0, type, "hand", "hand_Default", true, -1});
    return items;
}

std::vector<data::TableItem> TableItems() {
    // As with the coupons, the space at the end of the first literal keeps "mask-red" and "rose"
    // apart.
    constexpr const char* names =
        "bag-mahramane car-yellow gloves-brown gun-golden hat-cream-blue jewel-box-dark-blue lighter-golden mask-red "
        "rose zereshk-polo";
    std::vector<data::TableItem> items;
    for (int index = 0; const std::string& name : Split(names, " ")) {
        // Six pictures serve ten items: index 5 takes tableitems/6, and index 6, lighter-golden,
        // starts again at tableitems/1.
        const std::string slug = WithPicture("table-item-" + name, Format("tableitems/{}", index % 6 + 1));
        items.push_back({index, int(InventoryKind::TableItem), slug, {index}, {-1}});
        ++index;
    }
    return items;
}

}  // namespace MockedInventorySectionItemRequester

namespace MockedInventoryConfigProvider {

// The second limit equals the number of names in TableItems().
shop::RepositoryConfig GetConfig() {
    return {.PinItemLimit = 8, .TableItemSelectionLimit = 10};
}

}  // namespace MockedInventoryConfigProvider

namespace MockedStickerSortingRepository {

// Each slug is wrapped the way a currency is, as in
// {"priority":2,"currency":{"image":{"id":"spine_1056"}}}. That slug is the sticker with index 46.
// Several slugs share priority 6, so the number alone does not put them in order.
JsonNode GetStickerPriorities() {
    const shop::SlugPriorities priorities{{"Ax", 1},         {"spine_1056", 2}, {"spine_1057", 3},
                                          {"spine_1058", 4}, {"spine_1059", 5}, {"spine_1060", 6},
                                          {"100-Dezaz", 6},  {"Voice", 6},      {"Pokerface", 6}};
    JsonNode items;
    for (const auto& [slug, priority] : priorities)
        items.Add({{"priority", priority}, {"currency", {{"image", {{"id", slug}}}}}});
    return {{"section_slug", "sticker"}, {"items", items}};
}

}  // namespace MockedStickerSortingRepository

namespace MockedCouponSortingRepository {

// Unlike the stickers' list, the coupons' order is one object from slug to number, nested under
// section_config.
JsonNode GetCouponPriorities() {
    const JsonNode priorities{{"mixer", 1}, {"open_book_spray", 2}, {"shush_spray", 3}, {"egg", 4}, {"bomb", 5},
                              {"heart", 6}};
    return {{"section_slug", "coupon"}, {"section_config", {{"coupon_priorities", priorities}}}};
}

}  // namespace MockedCouponSortingRepository

}  // namespace

// What the panel shows while its isMock is on.
struct MockedInventory final : Object, shop::InventoryMock {
    // The lists are built anew on each call, so a caller that changes its contents does not change
    // the next one's. The items stand in the order of the tabs.
    shop::InventoryContents Contents() const override {
        using namespace MockedInventorySectionItemRequester;
        return {MockedInventorySectionRequester::SendRequest(),
                MockedInventorySubSectionItemRequester::SendRequest(),
                MockedInventoryConfigProvider::GetConfig(),
                {Stickers(), Coupons(), Decoratives(), TableItems()}};
    }
};

// For a scene on the mocked backend: every save succeeds, and every read gives the fixed orders again.
struct MockedInventorySorting final : Component {
    // The order matters. The second piece is also contained in the section's address, and the
    // first piece that fits wins, so swapped calls would answer a section's request with the array
    // of orders instead of an empty object.
    void OnCreated() override {
        MockedServerConnection::Answer("/api/player/inventory/section/");
        MockedServerConnection::Answer("/api/player/inventory/",
                                       JsonNode::Array({MockedStickerSortingRepository::GetStickerPriorities(),
                                                        MockedCouponSortingRepository::GetCouponPriorities()}));
        // Comes last because a reply is picked at the moment of the request: a request sent before
        // the answers were taught would get a 404.
        foundation::ServiceLocator::Find<shop::InventoryDataSorterService>().InitializeAsync();
    }
};

REFLECT(MockedInventory)
REFLECT(MockedInventorySorting)

}  // namespace dezaz::devtools
