/*
 * Fills the data fields with fixed values and passes a wipe on to the data manager.
 * MockedServerConnection reads several of these fields for its replies.
 */
#include "devtools/feature_mocks/MockedDataManagerService.h"

#include "data/store/DataFields.h"
#include "data/store/RecordFields.h"
#include "devtools/ingame/SampleRosters.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::devtools {

// Must run before MockedServerConnection::AnswerOwnProfile(), which puts the ID into an address at
// once.
void MockedDataManagerService::FillFields() {
    using namespace data;
    Field<StickerInventory>().SetValue({"1", "2", "3", "spine_1"});
    // Each address becomes one image in the mocked advertisement configuration.
    Field<SponsorInGameData>().SetValue({SamplePictureAddress("logo/emblem"), SamplePictureAddress("icons/gift")});
    Field<SponsorInGameDataTimeout>().SetValue(8);
    Field<SponsorInGameDataStartTimeout>().SetValue(2);
    Field<PhotonVoiceActive>().SetValue(false);
    Field<VivoxActive>().SetValue(false);
    Field<ZuraMatchId>().SetValue("me-32132121386123");
    Field<ID>().SetValue("crv966060666810445880152017");
}

void MockedDataManagerService::WipeAllPersistentData() {
    Log::Trace("Mock wipe called, but no real data removed.");
    foundation::ServiceLocator::Find<data::DataManager>().WipeAllPersistentData();
}

}  // namespace dezaz::devtools
