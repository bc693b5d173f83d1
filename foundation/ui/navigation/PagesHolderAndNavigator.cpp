/*
 * Changes the main menu's page in stages: the current page is asked to finish, the target prepares
 * itself, then the camera slides over. The pages answer through callbacks, and stepNumber_ tells a
 * current answer from an outdated one. The strip stays locked from the first stage until the slide
 * ends. The current index and the hook are global, while the camera's place belongs to the
 * component.
 */
#include "foundation/ui/navigation/PagesHolderAndNavigator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::foundation {
namespace {

struct NavigatorState {
    int currentPageIndex = 0;
    Action onNavigatePage;
};

void PlaceAtX(SceneObject& object, float x) {
    Transform& transform = object.GetTransform();
    // PlaceStrip runs every frame, so a position that already fits is not written again.
    if (transform.AnchoredPosition().x != x) transform.SetAnchoredPosition({x, transform.AnchoredPosition().y});
}

}  // namespace

REFLECT(PagesHolderAndNavigator, pageNavigationCoefficient, pageNavigationOffset, mainCamera,
        HUDAndNavigationGameObject, touchBlockerObject, pages)

int PagesHolderAndNavigator::CurrentPageIndex() {
    return Global<NavigatorState>().currentPageIndex;
}

void PagesHolderAndNavigator::SetOnNavigatePage(Action hook) {
    Global<NavigatorState>().onNavigatePage = std::move(hook);
}

void PagesHolderAndNavigator::ResetStaticState() {
    Global<NavigatorState>() = {};
}

void PagesHolderAndNavigator::PlaceStrip() const {
    // The coefficient gives the least width and the direction. With -1080 and a view 1200 wide the
    // pitch is -1200, and page 2 stands at -2400 plus the offset.
    const float width = std::max(std::abs(pageNavigationCoefficient), std::round(Camera::View().Size().x));
    const float pitch = std::copysign(width, pageNavigationCoefficient);
    for (size_t index = 0; index < pages.size(); ++index) {
        if (!pages[index]) continue;
        PlaceAtX(pages[index]->GetObject(), pitch * index + pageNavigationOffset);
        // Or a spinner on a page out of sight would have the menu drawn in every frame.
        pages[index]->GetObject().SetCovered(std::abs(static_cast<float>(index) - cameraPlace_) >= 1);
    }
    PlaceAtX(*mainCamera, pitch * cameraPlace_ + pageNavigationOffset);
}

SinglePageController& PagesHolderAndNavigator::PageAt(int index) const {
    Expect(index >= 0 && index < std::ssize(pages), "The main menu has no page {}", index);
    return *pages[index];
}

void PagesHolderAndNavigator::InsertPage(GamePages place, SinglePageController& page) {
    // The place must not lie beyond the end of the list. The current index and the camera's place
    // do not shift along.
    pages.insert(pages.begin() + static_cast<int>(place), &page);
    PlaceStrip();
}

void PagesHolderAndNavigator::NavigateToPage(int page, Section targetSection) {
    ProcessCurrentPageThenNavigateToPageOfIndex(page, true, std::move(targetSection));
}

void PagesHolderAndNavigator::ProcessCurrentPageThenNavigateToPageOfIndex(int targetPageIndex, bool shouldShowHudAndNav,
                                                                          Section targetSection) {
    PageAt(targetPageIndex);  // A wrong index must fail before the menu is blocked.
    BeginStep();
    Popups().CloseAllClosablePopup(0);
    AskPage([this](Action done) { PageAt(CurrentPageIndex()).OnBeforeStateChange(std::move(done)); },
            [=, this] { NavigateToPageOfIndex(targetPageIndex, shouldShowHudAndNav, targetSection); });
}

void PagesHolderAndNavigator::NavigateToPageOfIndex(int targetPageIndex, bool shouldNotHideHudAndNav,
                                                    Section targetSection) {
    SinglePageController& target = PageAt(targetPageIndex);
    // Needed here too, since a direct call has to cancel a change that is still waiting.
    BeginStep();
    HUDAndNavigationGameObject->SetActive(shouldNotHideHudAndNav);
    // A page that was left without being asked would go on answering the back key from outside the screen.
    for (const auto& page : pages) {
        if (page && page != &target) page->SetIsFocused(false);
    }
    // Set before PrepareState, so the page can already use it there.
    target.targetSectionType = std::move(targetSection);
    AskPage([&target](Action done) { target.PrepareState(std::move(done)); }, [=, this] { SlideTo(targetPageIndex); });
}

// Whatever an earlier change still waits for no longer counts.
void PagesHolderAndNavigator::BeginStep() {
    ++stepNumber_;
    // Ends a slide under way, whose completion would otherwise unlock the strip in the middle of
    // the new change.
    Tweens::KillAll(this);
    SetLocked(true);
}

// Goes on once: when the page calls back, or when it fails.
void PagesHolderAndNavigator::AskPage(const Callback<Action>& ask, Action next) {
    const Action done = Bind(this, [this, number = stepNumber_, next = std::move(next)] {
        if (number != stepNumber_) return;
        // If the step was 7, it becomes 8 here, and a second call that still carries 7 is ignored.
        ++stepNumber_;
        next();
    });
    // A page that fails cannot hold up the change. If it had already called back, this extra call
    // does nothing.
    if (!RunLoggingFailure([&] { ask(done); })) done();
}

void PagesHolderAndNavigator::SlideTo(int index) {
    const auto place = static_cast<float>(index);
    const float distance = std::abs(cameraPlace_ - place);
    // From page 2 to 4 the distance is 2: the section is opened after 0.6 seconds, while the slide
    // takes 1.1.
    RunAfter(0.25f * distance + 0.1f, Bind(&PageAt(index), &SinglePageController::GoToSection));
    if (distance > 0) {
        const auto moveCamera = [this](float to) {
            cameraPlace_ = to;
            PlaceStrip();
        };
        Tweens::FromTo(this, cameraPlace_, place, 0.55f * distance, moveCamera)
            .SetEase(Ease::OutExpo)
            .OnComplete([this] {
                SetLocked(false);
                // The hook is taken out before it runs, so it may set a new one. A change without
                // a slide leaves it waiting.
                Call(std::exchange(Global<NavigatorState>().onNavigatePage, {}));
            });
    } else {
        SetLocked(false);
    }
    // Set before the event, so its listeners read the new page although the camera is still
    // moving.
    Global<NavigatorState>().currentPageIndex = index;
    Events().Propagate(PageWasChangedEvent(), this);
}

void PagesHolderAndNavigator::SetLocked(bool locked) {
    // The flag turns away the bar's presses in NavigationController, the blocker object covers the
    // rest of the screen.
    isNavigationLocked_ = locked;
    touchBlockerObject->SetActive(locked);
}

}  // namespace dezaz::foundation
