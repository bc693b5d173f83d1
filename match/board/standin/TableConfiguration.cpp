/*
 * Supplies three named configuration entries, each pairing a key with the function that builds its
 * JSON from the standin World.
 */
#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

JsonNode SwitchedOnAtTheTable(World&) {
    return {{"is_active", true}};
}

JsonNode TableSponsors(World& world) {
    JsonNode images = JsonNode::Array();
    for (const std::string name : {"tea", "books"}) {
        // For "tea" the events become "TableAd:tea:Show" and "TableAd:tea:ShowFirst".
        images.Add({{"ad_image_url", world.MediaAddress("sponsors/" + name)},
                    {"ad_image_timeout_in_seconds", 20},
                    {"event_show", "TableAd:" + name + ":Show"},
                    {"event_show_first_time", "TableAd:" + name + ":ShowFirst"}});
    }
    // Activity follows the samples, so a world without them reports the sponsors as switched off.
    // Mode 2 goes round: the sponsors' test uses it and expects the first picture again after the
    // last.
    return {{"is_active", world.HasSamples()},
            {"ad_mode", 2},
            {"start_time_in_seconds", 20},
            {"interval_time_in_seconds", 30},
            {"advertisement_images", images}};
}

const ConfigurationEntry actionPanelEntry("bottom_action_panel_activation", SwitchedOnAtTheTable);
const ConfigurationEntry pingingEntry("pinging_activation", SwitchedOnAtTheTable);
const ConfigurationEntry tableSponsorsEntry("advertisement_table_images", TableSponsors);

}  // namespace

}  // namespace dezaz::standin
