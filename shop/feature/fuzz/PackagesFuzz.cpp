/*
 * Feeds arbitrary text to the code that reads shop packages, gifts and inventory sections. The
 * constructor sets up the services once, and Run then reads one input in several ways: as a
 * duration, as a package from each of four sources, as a page of gifts and as an inventory
 * section. The seeds are well-formed examples of these shapes to start from.
 */
#include "engine/fuzz/FuzzTarget.h"
#include "engine/loop/Engine.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/feature/catalogue/PackageAdapter.h"
#include "shop/feature/gifts/GiftRequests.h"
#include "shop/inventory/InventoryChoices.h"
#include "shop/inventory/InventoryRequests.h"

namespace dezaz::shop::packages {
namespace {

// A package of any of the shop's lists, a section of the inventory, and the texts inside them.
class PackagesFuzz final : public FuzzTarget {
public:
    // engine_ is a member, so it already exists when this body sets up the locator and then
    // installs the services into it.
    PackagesFuzz() {
        foundation::ServiceLocator::Init();
        for (const char* name :
             {"DataManager_ServiceInstaller", "MatchItemFeatureInitializer", "InventoryDataSorterServiceInstaller"}) {
            foundation::InstallerRegistration::Create(name)->Install();
        }
    }

private:
    // The shared package text lacks its opening brace but has its closing one. Each seed that uses
    // it opens the object itself and puts a type first, and an enclosing object then needs only
    // its own closing marks.
    std::vector<std::string> Seeds() override {
        const std::string package =
            R"("id":3,"price":4,"display_price":5.5,"price_unit":{"monetary_type":"in_app","name":"Gem"},)"
            R"("badge":{"id":1},"theme_override":{"visual_context":{"fa":{"fonts":{"timer_section_text_color":)"
            R"("#FF8000"}}}},"image":{"fa":{"texts":{"package_title":"a"}}},"items":[{"amount":9,"display_amount":7,)"
            R"("possession_duration":"2 03:04:05","currency":{"type":0,"monetary_type":"in_app","name":"coin"}}]})";
        return {R"({"type":0,)" + package,
                R"({"start_offer_at":"1","end_offer_at":"2","next_offer_time":"3","total_use_limit":5,"buy_count":1,)"
                R"("per_player_use_limit":2,"advanced_offer_shop_package":{"type":6,)" +
                    package + "}",
                R"({"section_slug":"table-item","items":[{"id":1,"priority":2,"expires_at":"2030-01-01T00:00:00Z",)"
                R"("currency":{"type":5,"name":"a"},"selections":[{"selection_id":1,"selection_config":)"
                R"({"priority":2}}]}]})",
                R"({"count":1,"results":[{"from_player":{"id":7},"shop_package":{"type":0,)" + package + "}]}",
                "2 03:04:05"};
    }

    void Run(std::string_view input) override {
        using enum PackageSource;
        ParseLoanDuration(input);
        // Text that is not JSON becomes an empty node, so the readers below also run on a record
        // with nothing in it.
        const JsonNode record = JsonNode::Parse(input).ValueOr({});
        for (const PackageSource source : {Catalogue, LimitedOffer, InMatch, Gift}) {
            // The try stands inside the loop, so a refusal for one source does not keep the next
            // from being tried.
            try {
                CreateShopPackageModel(record, source);
            } catch (const Error&) {
                // This is how a record is refused.
            }
        }
        // This reader and the next stand outside the try: an Error that leaves them leaves Run as
        // well.
        ReceivedGiftsPageModel{record};
        // The inventory's reply is a list, so the record is wrapped to play the part of its one
        // section.
        InventoryChoices({.items = PlayerInventoryGetterResponse(JsonNode::Array({record})).ToItems()});
    }

    Engine engine_;
};

const FuzzRegistration shopPackages("shop_packages", MakeFuzzTarget<PackagesFuzz>);

}  // namespace
}  // namespace dezaz::shop::packages
