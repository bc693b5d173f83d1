#pragma once

#include <array>
#include "social/clanchat/views/ChatComponentPool.h"
#include "social/clanchat/views/ChatItemViews.h"

namespace dezaz::social::clanchat {

// A pool for each kind of row.
class ChatMessageItemViewPool {
public:
    // In this order: the player's text, another's text, the player's sticker, another's sticker, a clan event.
    static constexpr size_t variantCount = 5;
    using Prefabs = std::array<Template, variantCount>;
    using View = ChatMessageItemUnityViewBase;

    ChatMessageItemViewPool(const Prefabs& prefabs, SceneObject& poolRoot, int prewarmPerType);

    // Bound to the item.
    View& Get(const ChatTimelineItemPresentation& item, SceneObject& parent);
    void Release(View& view);

    // Makes one view of the kind that another page like this one would lack most. False when the pools hold so many
    // views of its kinds already.
    bool WarmOne(const std::vector<Ref<View>>& shown, int reserve);

private:
    std::vector<ChatComponentPool<View>> pools_;
};

}  // namespace dezaz::social::clanchat
