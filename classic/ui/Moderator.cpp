/*
 * Queues the narrator's messages and opens a popup for each in turn. The AddModerator overloads
 * wrap their picture in a matching entry and pass it to AddToQueue; ShowModerator opens the front
 * entry, and the popup's closing callback runs that entry's action and moves on. runningPopup_
 * holds the queue back while a popup is up, and clearCount_ lets Clear silence callbacks still to
 * come.
 */
#include "classic/ui/Moderator.h"

#include "classic/ui/Popup_Moderator.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {
namespace {

// The member pointer picks the one field in which the entry kinds differ: &SingleSprite::sprite
// makes Entry a SingleSprite and Shown a Sprite.
template <class Entry, class Shown>
std::shared_ptr<Entry> MakeModeratorEntry(std::string message, Action onClose, Shown Entry::* field, Shown shown) {
    auto entry = std::make_shared<Entry>();
    entry->message = std::move(message);
    entry->onModeratorClosed = std::move(onClose);
    (*entry).*field = std::move(shown);
    return entry;
}

}  // namespace

PLAIN_INSTALLER(Moderator_ServiceInstaller, Moderator)

void Moderator::AddModerator(std::string message, Action onClose, SceneObject& image, bool resetModeratorQueue) {
    AddToQueue(MakeModeratorEntry(std::move(message), std::move(onClose), &SingleTransform::image, Ref(&image)),
               resetModeratorQueue);
}

void Moderator::AddModerator(std::string message, Action onClose, Sprite sprite, bool resetModeratorQueue) {
    AddToQueue(MakeModeratorEntry(std::move(message), std::move(onClose), &SingleSprite::sprite, std::move(sprite)),
               resetModeratorQueue);
}

void Moderator::AddModerator(std::string message, Action onClose, std::vector<Ref<SceneObject>> objects,
                             bool resetModeratorQueue) {
    AddToQueue(
        MakeModeratorEntry(std::move(message), std::move(onClose), &GameObjectList::gameObjects, std::move(objects)),
        resetModeratorQueue);
}

void Moderator::Clear() {
    moderatorData_.clear();
    runningPopup_ = nullptr;
    ++clearCount_;
}

void Moderator::AddToQueue(std::shared_ptr<const ModeratorData> data, bool resetModeratorQueue) {
    if (resetModeratorQueue) {
        moderatorData_.clear();
        // The open popup is only forgotten, not closed, which lets ShowModerator open the new
        // entry at once.
        runningPopup_ = nullptr;
    }
    moderatorData_.push_back(std::move(data));
    ShowModerator();
}

void Moderator::ShowModerator() {
    while (!runningPopup_ && !moderatorData_.empty()) {
        const auto entry = std::move(moderatorData_.front());
        moderatorData_.pop_front();
        auto* popup = foundation::Popups().OpenPopup<classic::Popup_Moderator>();
        if (!popup) {
            // Without a popup nothing would ever report back, so the entry's action runs now and
            // the loop tries the next one.
            RunLoggingFailure([&] { Call(entry->onModeratorClosed); });
            continue;
        }
        runningPopup_ = popup;
        // The lambda shares ownership of the entry, which has already left the queue. A popup
        // opened at count 2 does nothing on closing once Clear has made it 3.
        popup->Setup(*entry, Bind(this, [this, entry, popup, clears = clearCount_] {
            if (clears == clearCount_) OnCloseCurrentModerator(*entry, popup);
        }));
    }
}

// After a reset two popups may be open, and each answers for its own entry.
void Moderator::OnCloseCurrentModerator(const ModeratorData& closed, const Object* popup) {
    RunLoggingFailure([&] { Call(closed.onModeratorClosed); });
    // If a reset put B up while A was open, A's closing leaves B as the running popup, and nothing
    // further opens yet.
    if (runningPopup_ == popup) runningPopup_ = nullptr;
    ShowModerator();
}

}  // namespace dezaz::classic
