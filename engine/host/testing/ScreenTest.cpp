/*
 * Shows a test's markup by defining it as a numbered template, TestScreen1 for the first, and
 * instantiating that. One step follows, so that the test meets objects that have been through a
 * frame.
 */
#include "engine/host/testing/ScreenTest.h"

#include "engine/base/Files.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"

namespace dezaz {

SceneObject& ScreenTest::Show(const std::string& xml) {
    const std::string name = Format("TestScreen{}", ++shownCount_);
    Resources::Define(name, "<Canvas>" + xml + "</Canvas>");
    SceneObject& canvas = *Instantiate(Template::Find(name));
    Step();
    return canvas;
}

void ScreenTest::SavePicture(const std::string& name) {
    Driver::Screenshot(Format("{}/screens/{}.png", ProgramFolder(), name));
}

}  // namespace dezaz
