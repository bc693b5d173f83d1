#pragma once

#include <map>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "engine/templates/WidgetEvent.h"

namespace dezaz {

class ScrollView;

// A column of any length that has objects only for the rows in sight, and uses them again for others. So a binder sets
// everything that can differ, with SetListener for buttons. Rows take the list's width and may differ in height.
//
//   <RecyclingList name="list" anchor="fill" row="FriendRow" onNearEnd="LoadNextPage"/>
//   list->Show<FriendRow>(friends_.size(), [this](FriendRow& row, int index) { row.Setup(friends_[index]); });
//
// The binder is called in later frames too: tell the list whenever the items change.
class RecyclingListView final : public Component {
public:
    // Begins at the top, or with keepsAtEnd at the bottom. Row is a component of the row's root, or SceneObject.
    template <class Row, class Binder>
    void Show(size_t count, Binder bind) {
        ShowObjects(count, [bind](SceneObject& row, int index) {
            if constexpr (std::is_same_v<Row, SceneObject>) {
                bind(row, index);
            } else {
                bind(*Ref(row.GetComponent<Row>()), index);
            }
        });
    }
    // The same for a list that keeps its items itself:  list->Show<FriendRow>(friends, &FriendRow::Setup)
    template <class Row, class Item, class Binder>
    void Show(std::vector<Item> items, Binder bind) {
        const auto kept = std::make_shared<const std::vector<Item>>(std::move(items));
        Show<Row>(kept->size(), [kept, bind](Row& row, int index) { std::invoke(bind, row, (*kept)[index]); });
    }

    // Items were added at the end, removed or changed. The view stays where it is, or at the end if it keeps that.
    void SetCount(size_t count);
    void Refresh() { SetCount(heights_.size()); }
    // So many items were put before the first. What is in sight does not move.
    void Prepend(size_t count);

    int Count() const { return static_cast<int>(heights_.size()); }
    // Null while the item is out of sight.
    SceneObject* RowOf(int index) const;
    bool IsAtEnd() const;
    // From one row's top to the next, where all have one height.
    float RowPitch() const { return GuessedHeight() + spacing_; }
    // Puts the item at the top, as far as the list's length allows.
    void ScrollTo(int index);
    void ScrollToEnd() { ScrollTo(Count()); }

    // For rows of several kinds; without it all are made from `row`.
    std::function<Template(int index)> templateOf;
    // For chats: a view that is at the end stays there while items come.
    bool keepsAtEnd = false;
    // Once each time the last, or the first, rows come near, and again after the list has grown there.
    WidgetEvent<> onNearEnd;
    WidgetEvent<> onNearStart;

private:
    REFLECTED(RecyclingListView)

    struct BoundRow {
        Ref<SceneObject> object;
        std::string kind;
        bool isCurrent = false;
    };

    void LateUpdate() override;
    void ShowObjects(size_t count, Callback<SceneObject&, int> bind);
    bool BindRowsInSight();
    float BindAndMeasure(int index);
    void Release(int index);
    void PlaceRows();
    void TellOfEnds();

    void AddUpHeights();
    float GuessedHeight() const;
    float Travel() const;
    float LongestTravel() const;
    void TravelTo(float travel);
    int IndexAt(float depth) const;

    Ref<ScrollView> scrollView_;
    Template row_;
    float spacing_ = 16;
    float padding_ = 12;

    Callback<SceneObject&, int> bind_;
    // Guesses for the rows that have never been in sight.
    std::vector<float> heights_;
    // Each row's distance from the content's top, and last where a further one would begin.
    std::vector<float> depths_{0};
    std::map<int, BoundRow> rows_;
    std::multimap<std::string, Ref<SceneObject>> spareRows_;
    // What the next frame scrolls to, once it knows the heights.
    std::optional<int> wantedIndex_;
    bool wasAtEnd_ = false;
    bool toldOfEnd_ = false;
    bool toldOfStart_ = false;
};

}  // namespace dezaz
