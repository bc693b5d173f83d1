#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace dezaz::data {

// One supported culture, authored under "Cultures/".
struct CultureBase {
    CultureBase& Init(std::string langCode, std::vector<double> offsets);

    std::string langCode639_1;
    std::vector<double> timeZones;
    std::vector<std::string> timeZoneName;  // Lower-case words that mark the culture in a time zone's display name.
};

// The device's offset from UTC and the player's language: the stored one, else that of his time zone, else English.
namespace CultureProvider {

TimeSpan GetTimeZoneDifferentiation();
std::string GetLanguage(bool returnSupport = false);
std::string GenerateAcceptLanguageHeader();

// Null when no culture knows the device's time zone.
std::shared_ptr<const CultureBase> FindCultureFromTimeZone();
// Chooses and stores the culture's language; null chooses English.
void UpdateLanguage(const std::shared_ptr<const CultureBase>& newCulture);

}  // namespace CultureProvider
}  // namespace dezaz::data
