/*
 * Plays the gallery through one script, from typing in a field to closing the popup with Back,
 * then checks the text left in the field and the saved picture.
 */
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "engine/gfx/ImageCodec.h"
#include "engine/host/Script.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::devtools {
namespace {

using GalleryTest = ScreenTest;

TEST_F(GalleryTest, AScriptPlaysIt) {
    Scene::Load("Gallery");
    const std::string picture = Device::DataFolder() + "/picture.png";
    Driver driver = Player();
    RunScript(driver, "tap phoneField; type 09x12; erase; enter; tap شروع بازی; until کارآگاه; wait 0.5; shot " +
                          picture + "; back; gone popup");
    // The field drops the x and holds 0912, then erase takes the last digit and leaves 091.
    EXPECT_EQ(Get<TextInput>("phoneField").Text(), "091");
    EXPECT_EQ(DecodeImage(ReadFile(picture).value_or(""))->Height(), 1920);
}

}  // namespace
}  // namespace dezaz::devtools
