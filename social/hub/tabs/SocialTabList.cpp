/*
 * Flattens foldable sections into lines_, one entry per row, and lets the recycling list ask for a
 * template and a binding by index. Show, RemoveRequest, Fold and the view-more button change
 * sections_ and then call Redraw, which rebuilds lines_ before it sets the list's count. Blink
 * leaves a user id in blinkUser_ for BindLine to pick up.
 */
#include "social/hub/tabs/SocialTabList.h"

#include <numeric>

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/ui/UiSound.h"
#include "social/hub/menus/Pins.h"
#include "social/hub/tabs/SetupSocialPartComponent.h"
#include "social/hub/tabs/SetupSocialTabItemComponent.h"

namespace dezaz::social {

namespace {

constexpr int rowsRevealedPerTap = 10;

bool IsRowOfFriend(const SocialTabItemInfo& item, std::optional<int> userId) {
    return item.Type == socialTabItemType::Friend && item.UserId == userId;
}

}  // namespace

REFLECT(SocialTabList, Base(Component), list, friendsTabItem, part, placeholder, viewMore, onRefresh)

void SocialTabList::Show(std::vector<SocialTabSection> sections) {
    // The callbacks read lines_ when they are called, so they are installed while no sections are
    // held, and later calls merely swap the data.
    if (sections_.empty()) {
        list->templateOf = [this](int index) {
            // The array follows the order of Line::Kind; a kind moved in the enum must move here
            // too.
            return std::array{part, friendsTabItem, placeholder, viewMore}[lines_[index].kind];
        };
        list->Show<SceneObject>(0, [this](SceneObject& row, int index) { BindLine(row, lines_[index]); });
    }
    sections_ = std::move(sections);
    blinkUser_.reset();
    Redraw();
}

void SocialTabList::Redraw() {
    lines_.clear();
    for (int section = 0; section < std::ssize(sections_); ++section) AddLines(section);
    list->SetCount(lines_.size());
}

// Needs at least one section, since front() of an empty vector is undefined.
void SocialTabList::RemoveRequest(int id) {
    std::erase_if(sections_.front().items, [&](const SocialTabItemInfo& item) { return item.Id == id; });
    Redraw();
}

void SocialTabList::AddLines(int index) {
    const SocialTabSection& section = sections_[index];
    lines_.push_back({Line::Header, index});
    if (!section.isOpen) return;
    std::vector<int> order(section.items.size());
    std::iota(order.begin(), order.end(), 0);
    // Sorts indexes, so items keeps its order and line.item stays valid for it. This comes before
    // the cut, or a pinned item past the limit would stay hidden.
    MovePinnedFirst(order, [&](int item) { return section.items[item].Pinned; });
    order.resize(std::min<size_t>(order.size(), section.limit));
    for (const int item : order) lines_.push_back({Line::Item, index, item});
    if (section.items.empty()) lines_.push_back({Line::Placeholder, index});
    // With 35 items and a limit of 20 this adds the button; two taps raise the limit to 40, order
    // keeps its 35 and the button is gone.
    if (order.size() < section.items.size()) lines_.push_back({Line::ViewMore, index});
}

void SocialTabList::BindLine(SceneObject& row, Line line) {
    const SocialTabSection& section = sections_[line.section];
    switch (line.kind) {
        case Line::Header:
            return row.GetComponent<SetupSocialPartComponent>()->Setup(
                section, [this, line] { Fold(line.section); },
                line.section == 0 ? Action([this] { onRefresh.Emit(); }) : nullptr);
        case Line::Placeholder: return row.GetComponent<Label>()->SetText(section.emptyText);
        case Line::ViewMore:
            return row.GetComponentInChildren<Button>()->SetListener(this, [this, line] {
                sections_[line.section].limit += rowsRevealedPerTap;
                Redraw();
            });
        case Line::Item:
            auto* item = row.GetComponent<SetupSocialTabItemComponent>();
            item->Setup(section.items[line.item]);
            if (!IsRowOfFriend(section.items[line.item], blinkUser_)) return;
            // Reset before the glow, so that a row bound again after scrolling does not glow
            // twice.
            blinkUser_.reset();
            item->Blink();
    }
}

void SocialTabList::Fold(int section) {
    const bool isOpen = sections_[section].isOpen = !sections_[section].isOpen;
    foundation::PlayUiSound(isOpen ? data::SoundType::OpenPopup : data::SoundType::ClosePopup);
    Redraw();
}

void SocialTabList::Blink(int userId) {
    constexpr int linesAbove = 3;
    // Searches lines_, so a friend in a folded section or past the limit is not found and nothing
    // happens.
    for (int index = 0; index < std::ssize(lines_); ++index) {
        const Line line = lines_[index];
        if (line.kind != Line::Item || !IsRowOfFriend(sections_[line.section].items[line.item], userId)) continue;
        blinkUser_ = userId;
        list->ScrollTo(index - linesAbove);
    }
}

}  // namespace dezaz::social
