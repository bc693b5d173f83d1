/*
 * Prepares the client for showing a match's result: it installs the mocked root and then holds a
 * sample season that starts now and ends a day later. An existing root is left as it is, but the
 * season is replaced in either case.
 */
#include "devtools/feature_mocks/FeatureMocker.h"

#include "devtools/feature_mocks/FeatureMockerInitializer.h"
#include "devtools/ingame/SampleRosters.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "server/support/Utility.h"

namespace dezaz::devtools {

void FeatureMocker::Mock() {
    FeatureMockerInitializer::Install();
    meta::season::Season sample;
    sample.model.start = server::Utility::GetDateTimeUtc();
    // Only a running season shows its picture.
    sample.model.finish = sample.model.start + TimeSpan::FromDays(1);
    sample.ui.iconImageUrl = sample.ui.currencyImageUrl = SamplePictureAddress("icons/gift");
    meta::season::SeasonPass().Hold(std::move(sample));
}

}  // namespace dezaz::devtools
