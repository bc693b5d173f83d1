/*
 * Keeps the open popups in guiStack_ and the types of the full-screen states in stateStack_, and
 * builds each page from a template. Popups pile up, while only the top state keeps a page: those
 * below are remembered as types and built anew when their turn comes. Openings and closings of
 * popups are reported to turns_, which holds the queued requests. The back key goes to the newest
 * popup, and to the state only when no popup is open.
 */
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/graphics/Canvas.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/BackKeyClaim.h"

namespace dezaz::foundation {
namespace {

// A type of its own gives this reference its own slot in Global.
struct ManagerInCharge : Ref<GeneralPurposePopupAndStateManager> {};

// A missing template is logged and gives null, while one whose type is no Page fails the Expect.
Template TemplateOfPage(const TypeInfo& type) {
    const Template stored = Template::Find(type.Name());
    if (!stored) Log::Error("GameManager could not find {}", type.Name());
    Expect(!stored || type.IsA<Page>(), "{} must inherit from Page", type.Name());
    return stored;
}

}  // namespace

GeneralPurposePopupAndStateManager& Popups() {
    auto* manager = GeneralPurposePopupAndStateManager::Instance();
    Expect(manager, "No scene object manages popups");
    return *manager;
}

GeneralPurposePopupAndStateManager* GeneralPurposePopupAndStateManager::Instance() {
    Ref<GeneralPurposePopupAndStateManager>& instance = Global<ManagerInCharge>();
    if (!instance) instance = Scene::Find<GeneralPurposePopupAndStateManager>();
    return instance.Get();
}

void GeneralPurposePopupAndStateManager::OnCreated() {
    Scene::Loaded().Connect(this, [this](const std::string&) { DropPopups(); });
}

void GeneralPurposePopupAndStateManager::DropPopups() {
    // Destroyed without PreClose and without a report to turns_, whose queue is emptied below
    // anyway.
    for (Page* popup : OpenPopups()) popup->DestroyGameObject();
    guiStack_.clear();
    ClearPopupQueue();
}

void GeneralPurposePopupAndStateManager::ContinueOn(Canvas* canvas) {
    // The canvas comes first, so that a popup opened by the next turn is attached to it.
    canvas_ = canvas;
    turns_.TryNext();
}

void GeneralPurposePopupAndStateManager::LateUpdate() {
    bool& isTaken = Global<BackKeyClaim>().isTaken;
    // The claim lasts as long as the key is held. It is read after the updates in which a screen
    // may have made it.
    isTaken &= Keyboard::IsHeld(Key::Back);
    if (!Keyboard::WentDown(Key::Back) || isTaken) return;
    if (Page* page = CurrentPopup() ? CurrentPopup() : CurrentState()) page->Back();
}

void GeneralPurposePopupAndStateManager::Announce(const GameEvent& event) {
    Events().Propagate(event, this);
}

// The result is a copy, so callers may close popups, and so change guiStack_, while they walk it.
// References whose page is gone are left out.
std::vector<Page*> GeneralPurposePopupAndStateManager::OpenPopups() const {
    std::vector<Page*> popups;
    for (const Ref<Page>& popup : guiStack_) {
        if (popup) popups.insert(popups.begin(), popup.Get());
    }
    return popups;
}

Canvas* GeneralPurposePopupAndStateManager::GetCanvas() {
    if (!canvas_) canvas_ = FindCanvas();
    return canvas_.Get();
}

Canvas* GeneralPurposePopupAndStateManager::FindCanvas() const {
    return Scene::Find<Canvas>();
}

Page* GeneralPurposePopupAndStateManager::Show(const Template& stored, SceneObject* parent) {
    Page* page = nullptr;
    // A failure while the page is built is logged and leaves it null, so callers must expect null.
    RunLoggingFailure([&] {
        // A template that brings its own Canvas needs no parent.
        if (!parent && !Prototype(stored).GetComponent<Canvas>()) {
            if (Canvas* canvas = GetCanvas()) {
                parent = &canvas->GetObject();
            } else {
                Log::Warning("[PopupManager] No live Canvas available to attach popup; skipping reparent.");
            }
        }
        page = Instantiate<Page>(stored, parent);
    });
    return page;
}

Page* GeneralPurposePopupAndStateManager::OpenPopupUntyped(const TypeInfo& popupType, SceneObject* parent) {
    return OpenFromTemplate(TemplateOfPage(popupType), parent);
}

Page* GeneralPurposePopupAndStateManager::OpenFromTemplate(const Template& stored, SceneObject* parent) {
    Page* popup = stored ? Show(stored, parent) : nullptr;
    if (!popup) return nullptr;
    std::erase(guiStack_, nullptr);
    guiStack_.emplace_back(popup);
    // The popup is already in the stack here, so listeners of the signal find it as the current
    // popup.
    turns_.OnPopupOpened(*popup);
    OnOpenState.Emit(popup);
    return popup;
}

bool GeneralPurposePopupAndStateManager::ClosePopup(Page* popup, float delay) {
    if (!popup) return false;
    // The current state is refused unless it is in the popup stack, and Back relies on that false
    // to close it as a state.
    if (!RemoveFirst(guiStack_, popup) && currentState_ == popup) return false;
    popup->DestroyGameObject(delay < 0 ? popup->PreClose() : delay);
    turns_.OnPopupClosed(*popup);
    return true;
}

void GeneralPurposePopupAndStateManager::Back(Page* page) {
    // ClosePopup also gives false for null, so Back without a page closes the current state.
    if (!ClosePopup(page) && currentState_) CloseState();
    OnBackButton.Emit(CurrentPopup() ? CurrentPopup() : CurrentState());
}

void GeneralPurposePopupAndStateManager::CloseAllPopups(float delay) {
    Log::Warning("closing all popups");
    // Emptied before the loop, so that no request is waiting when the closings are reported to
    // turns_.
    ClearPopupQueue();
    for (Page* popup : OpenPopups()) {
        Log::Warning("close popup of type : {}", TypeOf(*popup).Name());
        // ClosePopup is called without a delay and asks PreClose, which returns this value unless
        // a class overrides it.
        popup->SetPreCloseDelay(delay);
        ClosePopup(popup);
    }
}

// Unlike CloseAllPopups, it leaves the queued requests in place.
void GeneralPurposePopupAndStateManager::CloseAllClosablePopup(float delay) {
    Log::Warning("closing all closable popups    popups count {0}", GetOpenPopupCount());
    for (Page* popup : OpenPopups()) {
        if (!popup->CanForceClose()) continue;
        Log::Info("popup name : {}", popup->GetObject().Name());
        popup->SetPreCloseDelay(delay);
        ClosePopup(popup);
    }
}

Page* GeneralPurposePopupAndStateManager::OpenStateUntyped(const TypeInfo& stateType) {
    const Template stored = TemplateOfPage(stateType);
    // Checked before anything is destroyed, so a missing template leaves the present state on
    // screen.
    if (!stored) return nullptr;
    DestroyCurrentState();
    stateStack_.push_back(&stateType);
    currentState_ = Show(stored, nullptr);
    OnOpenState.Emit(CurrentState());
    return CurrentState();
}

Page* GeneralPurposePopupAndStateManager::CloseState() {
    // The last state stays. With two types in the stack, the upper one is popped and the lower one
    // is built again.
    if (stateStack_.size() < 2) return CurrentState();
    CloseStateWithoutOpeningOther();
    currentState_ = Show(TemplateOfPage(*stateStack_.back()), nullptr);
    return CurrentState();
}

// Leaves no current state even when types remain in the stack; CloseState shows the next one
// itself.
void GeneralPurposePopupAndStateManager::CloseStateWithoutOpeningOther() {
    if (stateStack_.empty()) return;
    stateStack_.pop_back();
    DestroyCurrentState();
}

void GeneralPurposePopupAndStateManager::DestroyCurrentState() {
    // The reference is cleared first, so code run by PreClose no longer finds this page as the
    // current state.
    if (const Ref<Page> state = std::exchange(currentState_, nullptr)) state->DestroyGameObject(state->PreClose());
}

void GeneralPurposePopupAndStateManager::EnqueuePopup(const TypeInfo& popupType, int priority,
                                                      Callback<Page&> onOpened) {
    // The type is held by address, so it must live until the request's turn comes.
    EnqueuePopupRequest(priority, [this, type = &popupType, onOpened = std::move(onOpened)] {
        Page* popup = OpenPopupUntyped(*type);
        if (popup) Call(onOpened, *popup);
        return popup;
    });
}

void GeneralPurposePopupAndStateManager::EnqueuePopupRequest(int priority, std::function<Page*()> openPopup) {
    turns_.Enqueue({.priority = priority, .openPopup = std::move(openPopup)});
}

void GeneralPurposePopupAndStateManager::EnqueueAction(int priority, Callback<Action> run) {
    // An empty function is not queued, since it could never call the callback that lets the queue
    // go on.
    if (run) turns_.Enqueue({.priority = priority, .runAction = std::move(run)});
}

}  // namespace dezaz::foundation
