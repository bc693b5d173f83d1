/*
 * Runs the choice of language through a table of stored codes and time zone names, and checks both
 * the header and the field.
 */
#include "data/services/CultureProvider.h"

#include "data/store/testing/StoreTest.h"
#include "engine/device/RecordingDevice.h"

using namespace dezaz;
using namespace dezaz::data;

namespace {

using CultureProviderTest = StoreTest;

TEST_F(CultureProviderTest, TheLanguageIsTheStoredOneElseThatOfTheTimeZoneElseEnglish) {
    // The third case names the city without the offset before it, and so falls back to English.
    const struct {
        const char *stored, *zone, *language;
    } cases[] = {{"", "(UTC+03:30) Tehran", "fa"},
                 {"", "(UTC+01:00) Berlin", "en"},
                 {"", "Tehran", "en"},
                 {"de", "(UTC+03:30) Tehran", "de"}};
    for (const auto& each : cases) {
        RestartWithStore();
        Field<LanguageCode>().SetValue(each.stored);
        RecordingDevice::Current().timeZone.displayName = each.zone;
        // Asked for before the field is checked, because this call is what fills an empty field.
        EXPECT_EQ(CultureProvider::GenerateAcceptLanguageHeader(), Format("{}, en", each.language)) << each.zone;
        EXPECT_EQ(Field<LanguageCode>().value, each.language) << each.zone;
    }
}

}  // namespace
