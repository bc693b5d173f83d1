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
    void AddModerator(std::string message, Action onClose, std::vector<Ref<SceneObject>> objects,
                      bool resetModeratorQueue = false);
    void AddToQueue(std::shared_ptr<const ModeratorData> data, bool resetModeratorQueue);
    // For the end of a match: nothing more is shown, and no action runs.
    void Clear();

private:
    void ShowModerator();
    void OnCloseCurrentModerator(const ModeratorData& closed, const Object* popup);

    std::deque<std::shared_ptr<const ModeratorData>> moderatorData_;
    Ref<Object> runningPopup_;
    int clearCount_ = 0;
};

}  // namespace dezaz::classic
