/*
 * Reads the table advertisements out of the common configuration's JSON: it walks the entries
 * under the first element's "json_config" and turns a matching one into a DTO, with its pictures
 * in their listed order.
 */
#include "meta/sponsors/api/GameScreenAd.h"

#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

std::optional<GameScreenAdDTO> GameScreenAdDTO::FindIn(const JsonNode& configuration) {
    using server::GetInt, server::GetString;
    for (const JsonNode& entry : configuration[0]["json_config"].Items()) {
        if (entry["name"] != "advertisement_table_images") continue;
        const JsonNode& config = entry["config"];
        GameScreenAdDTO ads{server::GetBoolean(config, "is_active"), GetInt(config, "ad_mode"),
                            GetInt(config, "start_time_in_seconds"), GetInt(config, "interval_time_in_seconds")};
        for (const JsonNode& image : config["advertisement_images"].Items()) {
            ads.GameScreenAdsData.push_back(
                {GetString(image, "ad_image_url"), GetInt(image, "ad_image_timeout_in_seconds"),
                 GetString(image, "event_show"), GetString(image, "event_show_first_time")});
        }
        // Returning inside the loop leaves later entries of the same name unread. An entry without
        // images still gives a DTO, with an empty list.
        return ads;
    }
    return std::nullopt;
}

}  // namespace dezaz::meta
