/*
 * Keeps a pool of rows for each template and picks the pool from the item's kind and side, both
 * when a row is taken and when it is given back.
 */
#include "social/clanchat/views/ChatMessageItemViewPool.h"

namespace dezaz::social::clanchat {

namespace {

size_t VariantOf(const ChatTimelineItemPresentation& item) {
    if (item.kind == ChatTimelineItemKind::ClanEvent) return 4;
    return (item.kind == ChatTimelineItemKind::Sticker ? 2 : 0) + (item.isMine ? 0 : 1);
}

}  // namespace

ChatMessageItemViewPool::ChatMessageItemViewPool(const Prefabs& prefabs, SceneObject& poolRoot, int prewarmPerType) {
    for (const Template& prefab : prefabs) pools_.emplace_back(prefab, poolRoot, prewarmPerType);
}

ChatMessageItemViewPool::View& ChatMessageItemViewPool::Get(const ChatTimelineItemPresentation& item,
                                                            SceneObject& parent) {
    View& view = pools_[VariantOf(item)].Get(parent);
    view.Bind(item);
    return view;
}

void ChatMessageItemViewPool::Release(View& view) {
    // Reads the bound item before the pool takes the row, so a row must not have been bound to an
    // item of another kind or side meanwhile.
    pools_[VariantOf(view.BoundItem())].Release(view);
}

bool ChatMessageItemViewPool::WarmOne(const std::vector<Ref<View>>& shown, int reserve) {
    std::array<int, variantCount> shownCounts{};
    for (const Ref<View>& view : shown) ++shownCounts[VariantOf(view->BoundItem())];
    // With six own and three other texts shown, and four and none of them inactive, the lacks are
    // 2 and 3, so another's text is made.
    const auto lackOf = [&](size_t variant) { return shownCounts[variant] - pools_[variant].CountInactive(); };
    std::optional<size_t> scarcest;
    for (size_t variant = 0; variant < variantCount; ++variant) {
        if (shownCounts[variant] == 0) continue;
        reserve -= pools_[variant].CountInactive();
        if (!scarcest || lackOf(variant) > lackOf(*scarcest)) scarcest = variant;
    }
    if (!scarcest || reserve <= 0) return false;
    pools_[*scarcest].WarmOne();
    return true;
}

}  // namespace dezaz::social::clanchat
