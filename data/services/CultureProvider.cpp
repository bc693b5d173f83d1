/*
 * Settles the player's language and answers questions about it and the device's offset from UTC.
 * The language is held in a global and mirrored in the stored LanguageCode field; it is worked out
 * at the first request, and UpdateLanguage writes both places.
 */
#include "data/services/CultureProvider.h"

#include "data/store/DataFields.h"
#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {

REFLECT(CultureBase, Required(langCode639_1), timeZones, timeZoneName)

CultureBase& CultureBase::Init(std::string langCode, std::vector<double> offsets) {
    langCode639_1 = std::move(langCode);
    timeZones = std::move(offsets);
    return *this;
}

namespace CultureProvider {
namespace {

constexpr const char* supportLanguage = "en";

struct ChosenLanguage {
    std::string currentLang;
};

const std::string& InitIfNeeded() {
    // A reference to the global that UpdateLanguage writes, so the value returned below is already
    // the new one.
    std::string& currentLang = Global<ChosenLanguage>().currentLang;
    if (currentLang.empty()) currentLang = Field<LanguageCode>().value;
    if (currentLang.empty()) UpdateLanguage(FindCultureFromTimeZone());
    return currentLang;
}

}  // namespace

TimeSpan GetTimeZoneDifferentiation() {
    return Time::LocalOffset();
}

std::string GetLanguage(bool returnSupport) {
    // Runs also when the support language is asked for, so the first call of either kind settles
    // and stores the language.
    const std::string& currentLang = InitIfNeeded();
    return returnSupport ? supportLanguage : currentLang;
}

std::string GenerateAcceptLanguageHeader() {
    // With "fa" chosen this gives "fa, en"; with English chosen, "en, en".
    return Format("{}, {}", GetLanguage(), supportLanguage);
}

std::shared_ptr<const CultureBase> FindCultureFromTimeZone() {
    const auto words = Split(ToLower(Device::Information().CurrentTimeZone().displayName), " ");
    // The second word is the one compared: "(UTC+03:30) Tehran" yields "tehran". A name of a
    // single word has none, and the null leads InitIfNeeded to English.
    if (words.size() < 2) return nullptr;
    for (const auto& culture : Resources::LoadAll<CultureBase>("Cultures/")) {
        if (Contains(culture->timeZoneName, words[1])) return culture;
    }
    return nullptr;
}

void UpdateLanguage(const std::shared_ptr<const CultureBase>& newCulture) {
    std::string& currentLang = Global<ChosenLanguage>().currentLang;
    currentLang = newCulture ? newCulture->langCode639_1 : supportLanguage;
    Field<LanguageCode>().SetValue(currentLang);
}

}  // namespace CultureProvider
}  // namespace dezaz::data
