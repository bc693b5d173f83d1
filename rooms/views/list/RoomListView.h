/*
 * Declares the room list's screen. The view model holds the rooms, the selected tab and the
 * errors, while the view keeps only what concerns showing them, such as the running scroll and the
 * mark for pop-ins. Initialize must come before Resume and Refresh, which use the view model at
 * once.
 */
#pragma once

#include <map>

#include "engine/reactive/Subscription.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "rooms/domain/RoomEnums.h"
#include "rooms/views/View.h"

namespace dezaz {
class Button;
class LoadStateView;
class RecyclingListView;
class ScrollView;
}  // namespace dezaz

namespace dezaz::rooms {

class RoomChoiceView;
class RoomListViewModel;
class RoomRowView;

class RoomListView final : public View {
public:
    static constexpr auto category = ViewCategory::RoomList;

    void Initialize(std::shared_ptr<RoomListViewModel> viewModel);
    void Resume();
    void Refresh();

private:
    REFLECTED(RoomListView)
    void Update() override;

    void BuildTabs();
    void OnTabClicked(RoomListTabType tab);
    void Rebuild();
    void ShowUpdate();
    // By how many places the rooms in sight have moved in the list.
    int ShiftOfRowsInSight() const;
    void ShowState();
    void ShowError(const std::string& message);
    void BindRow(RoomRowView& row, int index);
    Task<> Join(std::string roomId);

    void Search(std::string query);
    void ApplyFilter();
    void LoadNextPage();
    void ScrollToTop();
    void CreateRoom();
    void ShowInfo();
    void RestartTutorial();

    Ref<Button> refreshButton_;
    Ref<SceneObject> refreshIcon_;
    Ref<Button> searchButton_;
    Ref<SceneObject> showTutorialButton_;
    Ref<SceneObject> backToTopButton_;
    Ref<SceneObject> filterRowsParent_;
    Ref<RecyclingListView> list_;
    Ref<ScrollView> scrollRect_;
    Ref<LoadStateView> state_;

    std::shared_ptr<RoomListViewModel> viewModel_;
    // Filled by the first Initialize and used again by later ones.
    std::map<RoomListTabType, Ref<RoomChoiceView>> tabs_;
    // Rows pop in when they are first reached, not when the reader scrolls back.
    int furthestAnimatedIndex_ = -1;
    // Empty when no join is under way, which is also how Join tells that it may start.
    std::string joiningRoomId_;
    // The Unix second of the last countdown redraw. 0 lets the first Update through.
    std::int64_t timerSecond_ = 0;
    // Kept so that a rebuild or another tap can end the scroll before it arrives.
    Tween scrollingToTop_;
    DisposableGroup disposables_;
};

}  // namespace dezaz::rooms
