#pragma once

#include <deque>

#include "classic/ui/ModeratorData.h"
#include "realtime/link/GameplaySessionService.h"

namespace dezaz::classic {

// Shows the narrator's messages one after another. A reset drops those that wait, without running their actions,
// and does not wait for the open one.
class Moderator final : public Object, public realtime::GameplaySessionService {
public:
    void AddModerator(std::string message, Action onClose, SceneObject& image, bool resetModeratorQueue = false);
    void AddModerator(std::string message, Action onClose, Sprite sprite, bool resetModeratorQueue);
    void AddModerator(std::string message, Action onClose, std::vector<Ref<SceneObject>> objects);
    void AddToQueue(std::shared_ptr<const ModeratorData> data, bool resetModeratorQueue);

private:
    void ShowModerator();
    void OnCloseCurrentModerator(const ModeratorData& closed, const Object* popup);

    std::deque<std::shared_ptr<const ModeratorData>> moderatorData_;
    Ref<Object> runningPopup_;
};

}  // namespace dezaz::classic
