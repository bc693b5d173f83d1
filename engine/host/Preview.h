#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace dezaz {

// Shows one template with its sample data on a backdrop, and again whenever a resource file is saved.
// The game's own components are left out: they would ask for services and data that a preview does not have.
class Preview final : public Component {
public:
    // Fails when there is no such template or it is broken.
    static Preview& Open(const std::string& templateName);
    explicit Preview(std::string templateName) : templateName_(std::move(templateName)) {}

    void Close();

private:
    void Show();
    Routine WatchFiles();

    std::string templateName_;
    Ref<SceneObject> shown_;
};

}  // namespace dezaz
