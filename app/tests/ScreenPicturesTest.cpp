/*
 * Opens each template that holds a Graphic somewhere in it, active or not, on a software device of
 * 540 by 960, and saves a picture of it under the last part of its path. The templates are dealt
 * out over four parameterized cases, each of which attaches its own device and goes through its
 * share one screen at a time.
 */
#include "engine/gfx/RenderDevice.h"
#include "engine/graphics/Graphic.h"
#include "engine/graphics/Screen.h"
#include "engine/host/Preview.h"
#include "engine/host/testing/ScreenTest.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"

namespace dezaz {
namespace {

// Tests run side by side, so each takes a share of the templates.
constexpr int pictureShares = 4;

class ScreenPicturesTest : public ScreenTest, public testing::WithParamInterface<int> {};

TEST_P(ScreenPicturesTest, EveryScreenCanBeDrawn) {
    Screen::Attach(MakeSoftwareDevice(540, 960));
    const std::vector<std::string> paths = Resources::ListTemplates();
    // Share 1 takes the indices 1, 5, 9 and so on, so the four shares cover the list without
    // overlap.
    for (size_t index = GetParam(); index < paths.size(); index += pictureShares) {
        const std::string& path = paths[index];
        SCOPED_TRACE(path);
        if (!Prototype(Template::Find(path)).GetComponentInChildren<Graphic>(Inactive::Include)) continue;
        Preview& preview = Preview::Open(path);
        RunFor(0.6);  // Past the opening animations.
        // For a path without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path
        // becomes the name.
        SavePicture(path.substr(path.rfind('/') + 1));
        preview.Close();
    }
}

INSTANTIATE_TEST_SUITE_P(Shares, ScreenPicturesTest, testing::Range(0, pictureShares));

}  // namespace
}  // namespace dezaz
