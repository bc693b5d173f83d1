/*
 * Puts a copy of a template on a stage and swaps in a fresh copy when the resources change. Open
 * builds the stage, shows the template once, so that a bad name fails there, and then starts the
 * routine that polls for changes.
 */
#include "engine/host/Preview.h"

#include "engine/base/Log.h"
#include "engine/graphics/Canvas.h"
#include "engine/templates/Instantiate.h"
#include "engine/templates/Resources.h"

namespace dezaz {
namespace {

// The engine's classes are those that stand directly in its namespace.
bool IsPartOfTheLook(const Component& component) {
    // "dezaz::Label" has a single "::", so both searches meet and it stays; "dezaz::shop::Price"
    // has two and goes, unless it is a Visual.
    const std::string name = ReadableName(typeid(component));
    return dynamic_cast<const Visual*>(&component) || name.find("::") == name.rfind("::");
}

}  // namespace

Preview& Preview::Open(const std::string& templateName) {
    Preview& preview = Instantiate(Template::Find("PreviewStage"))->AddComponent<Preview>(templateName);
    preview.Show();
    preview.StartRoutine(preview.WatchFiles());
    return preview;
}

void Preview::Close() {
    // A copy with its own Canvas is not a child of this object, so it has to be destroyed by
    // itself.
    if (shown_) shown_->Destroy();
    GetObject().Destroy();
}

void Preview::Show() {
    const Template stored = Template::Find(templateName_);
    Expect(stored, "There is no template {}; a template is named like its file, without \".xml\".", templateName_);
    const bool isOwnRoot = Prototype(stored).GetComponent<Canvas>();
    SceneObject* copy = InstantiateWithSampleData(stored, isOwnRoot ? nullptr : &GetObject(), IsPartOfTheLook);
    // The old copy goes after the new one is built, so a failure above leaves it standing.
    if (shown_) shown_->Destroy();
    shown_ = copy;
    copy->SetActive(true);
}

Routine Preview::WatchFiles() {
    constexpr double watchSeconds = 0.3;
    for (;;) {
        co_await RealSeconds(watchSeconds);
        // A file saved half way through an edit leaves the last good picture up.
        if (Resources::ReloadIfChanged()) RunLoggingFailure([this] { Show(); });
    }
}

}  // namespace dezaz
