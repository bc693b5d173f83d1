#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/TypeInfo.h"
#include "foundation/app/GameEvent.h"
#include "foundation/ui/PopupTurns.h"

namespace dezaz {
class Canvas;
class Template;
}  // namespace dezaz

namespace dezaz::foundation {

// Opens and closes every popup and full-screen state, and gives them the back key. Opening gives null, and logs
// why, when the class has no sound template.
class GeneralPurposePopupAndStateManager : public PrimitiveGameManager {
public:
    // As a delay: the page's own.
    static constexpr float ownDelay = -1;

    static GeneralPurposePopupAndStateManager* Instance();

    template <class T>
    T* OpenPopup() {
        return static_cast<T*>(OpenPopupUntyped(TypeOf<T>()));
    }
    template <class T>
    T* OpenPopup(const GameEvent& event) {
        Announce(event);
        return OpenPopup<T>();
    }
    template <class T>
    T* OpenPopup(const Template& stored, SceneObject* parent) {
        return dynamic_cast<T*>(OpenFromTemplate(stored, parent));
    }
    template <class T>
    T* OpenPopupInParent(SceneObject& parent) {
        return static_cast<T*>(OpenPopupUntyped(TypeOf<T>(), &parent));
    }
    Page* OpenPopupUntyped(const TypeInfo& popupType, SceneObject* parent = nullptr);

    // The newest of the class.
    template <class T>
    T* GetPopup() const {
        for (Page* popup : OpenPopups()) {
            if (T* found = dynamic_cast<T*>(popup)) return found;
        }
        return nullptr;
    }
    // Newest first.
    std::vector<Page*> OpenPopups() const;
    Page* CurrentPopup() const { return GetPopup<Page>(); }
    Page* CurrentState() const { return currentState_.Get(); }
    int GetOpenPopupCount() const { return static_cast<int>(OpenPopups().size()); }
    bool IsEmpty() const { return !currentState_ && !CurrentPopup() && stateStack_.empty(); }
    Canvas* GetCanvas();

    bool ClosePopup(Page* popup, float delay = ownDelay);
    void Back(Page* page);
    void CloseAllPopups(float delay = 0);
    void CloseAllClosablePopup(float delay = 0);

    template <class T>
    T* OpenState() {
        return static_cast<T*>(OpenStateUntyped(TypeOf<T>()));
    }
    Page* CloseState();
    void CloseStateWithoutOpeningOther();

    template <class T>
    void EnqueuePopup(int priority, Callback<T&> onOpened = {}) {
        EnqueuePopup(TypeOf<T>(), priority, [onOpened](Page& popup) { Call(onOpened, static_cast<T&>(popup)); });
    }
    void EnqueuePopup(const TypeInfo& popupType, int priority, Callback<Page&> onOpened = {});
    void EnqueuePopupRequest(int priority, std::function<Page*()> openPopup);
    // The queue stands still until the action calls the callback it is given.
    void EnqueueAction(int priority, Callback<Action> run);
    // Lets the next popup that opens inherit the queued popup's turn.
    void BeginQueueHandoff(const Page* from) { turns_.BeginHandoff(from); }
    void ClearPopupQueue() { turns_.Clear(); }
    bool HasQueuedPopups() const { return turns_.HasQueuedPopups(); }

    Signal<Page*> OnBackButton;
    Signal<Page*> OnOpenState;

protected:
    void OnCreated() override;
    // For a manager that outlives scenes and keeps its waiting requests.
    void LeaveScene() { turns_.OnSceneLeft(); }
    void ContinueOn(Canvas* canvas);
    // Where popups go while no canvas is remembered.
    virtual Canvas* FindCanvas() const;

private:
    void LateUpdate() override;
    void Announce(const GameEvent& event);
    void DropPopups();
    Page* OpenFromTemplate(const Template& stored, SceneObject* parent);
    Page* OpenStateUntyped(const TypeInfo& stateType);
    Page* Show(const Template& stored, SceneObject* parent);
    void DestroyCurrentState();

    Ref<Canvas> canvas_;
    Ref<Page> currentState_;
    // Both newest last.
    std::vector<const TypeInfo*> stateStack_;
    std::vector<Ref<Page>> guiStack_;
    PopupTurns turns_;
};

class AbstractGameSpecificPopupAndStateManager : public GeneralPurposePopupAndStateManager {};

// The manager in charge; throws when there is none.
GeneralPurposePopupAndStateManager& Popups();

}  // namespace dezaz::foundation
