#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/ui/navigation/GamePages.h"
#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::foundation {

class SinglePageController;

// Lays the main menu's pages side by side and slides the camera along them. A change that is asked for during
// another takes its place.
class PagesHolderAndNavigator final : public Component {
public:
    static int CurrentPageIndex();
    // The pages behind those of the bar are the searches for a match.
    static bool IsOnSearchPage() { return CurrentPageIndex() >= static_cast<int>(GamePages::MATCHMAKINGINDEX); }
    // Called once, when the next move of the camera ends.
    static void SetOnNavigatePage(Action hook);
    // Back to index 0, without a hook.
    static void ResetStaticState();

    // For a page that is chosen while the scene wakes; those from its place on move up.
    void InsertPage(GamePages place, SinglePageController& page);
    void NavigateToPage(int page, Section targetSection = {});
    void ProcessCurrentPageThenNavigateToPageOfIndex(int targetPageIndex, bool shouldShowHudAndNav,
                                                     Section targetSection = {});
    // Does not ask the page that is left.
    void NavigateToPageOfIndex(int targetPageIndex, bool shouldNotHideHudAndNav, Section targetSection = {});
    // For what covers a whole page. The next change of the page decides anew.
    void ShowHudAndNavigation(bool isShown) { HUDAndNavigationGameObject->SetActive(isShown); }

    bool IsNavigationLocked() const { return isNavigationLocked_; }

private:
    REFLECTED(PagesHolderAndNavigator)

    void OnCreated() override { PlaceStrip(); }
    void LateUpdate() override { PlaceStrip(); }
    void PlaceStrip() const;

    SinglePageController& PageAt(int index) const;
    void BeginStep();
    void AskPage(const Callback<Action>& ask, Action next);
    void SlideTo(int index);
    void SetLocked(bool locked);

    // Negative for a strip that runs from right to left. On a wider screen the pages stand further apart.
    float pageNavigationCoefficient = 1080;
    float pageNavigationOffset = 0;
    Ref<SceneObject> mainCamera;
    Ref<SceneObject> HUDAndNavigationGameObject;
    Ref<SceneObject> touchBlockerObject;
    std::vector<Ref<SinglePageController>> pages;
    // In pages, so that a move survives a change of the screen's size.
    float cameraPlace_ = static_cast<float>(GamePages::HOME);
    bool isNavigationLocked_ = false;
    int stepNumber_ = 0;
};

}  // namespace dezaz::foundation
