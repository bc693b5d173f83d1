#pragma once

#include "engine/host/Driver.h"
#include "engine/scene/Component.h"
#include "engine/testing/EngineTest.h"

namespace dezaz {

// For tests that play screens: `Player().Tap("confirm"); EXPECT_TRUE(IsShown("..."));`. A step that cannot be done
// throws and so fails the test. Any other fixture gets the same with `Driver(*engine)`.
class ScreenTest : public EngineTest {
protected:
    Driver Player() { return Driver(*engine); }
    static bool IsShown(std::string_view target) { return Driver::IsShown(target); }

    // Puts objects written as in a template on a canvas of their own.
    SceneObject& Show(const std::string& xml);
    // Into the build's folder "screens", for people to look at.
    static void SavePicture(const std::string& name);

    template <class T>
    T& Get(std::string_view target) {
        return *Ref(Player().WaitFor(target, 0).GetComponent<T>());
    }

private:
    int shownCount_ = 0;
};

}  // namespace dezaz
