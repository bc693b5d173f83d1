#pragma once

#include "engine/reflect/Enum.h"
#include "engine/scene/Component.h"

namespace dezaz::rooms {

// Which root a view lives under. The later ones are drawn over the earlier.
enum class ViewCategory { RoomList, RoomLobby, Shared };
REFLECT_ENUM(ViewCategory, RoomList, RoomLobby, Shared)
// The object that a view is put under, such as a seat. Absent means the root of its category.
using ViewPlacement = Ref<SceneObject>;

// A room screen or a piece of one. It has a template of its class's name, and says where it lives:
//
//   static constexpr auto category = ViewCategory::Shared;
class View : public Component {
public:
    // Puts it in front of its siblings.
    virtual void Show();
    // Destroys it.
    virtual void Close();
    // The back key, while this is the front-most view.
    virtual void OnBack() { Close(); }
    bool IsVisible() const { return IsActive() && !GetObject().IsBeingDestroyed(); }
};

// Holds the views of one category, and is inactive while none of them is wanted.
class ViewRoot : public Component {
public:
    ViewCategory category = ViewCategory::Shared;
};

}  // namespace dezaz::rooms
