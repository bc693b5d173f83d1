#pragma once

#include <optional>
#include <string>
#include <vector>

namespace dezaz {
class JsonNode;
}

namespace dezaz::meta {

struct GameScreenAdData {
    std::string AdImageUrl;
    int AdImageShowTimeInSeconds = 0;
    // The ids of analytics events; empty for none.
    std::string showEventAnalytics;
    std::string showEventFirstTimeAnalytics;
};

// The sponsors' pictures on a match's table.
struct GameScreenAdDTO {
    enum Mode { firstStays = 0, eachOnce = 1, endlessly = 2 };

    // The first such entry of the common configuration, if it has one.
    static std::optional<GameScreenAdDTO> FindIn(const JsonNode& configuration);

    bool IsActive = false;
    int AdMode = firstStays;
    int StartTimeInSeconds = 0;
    int IntervalTimeInSeconds = 0;
    std::vector<GameScreenAdData> GameScreenAdsData;
};

}  // namespace dezaz::meta
