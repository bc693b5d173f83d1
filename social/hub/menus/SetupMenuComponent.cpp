/*
 * Fills, places and closes a context menu. A listener on every press records its position and
 * time, which WasHeld and PlaceAtFinger read later, so the menu needs no coordinates from its
 * callers. Show rebuilds the rows from the given items, and choosing one closes the menu and runs
 * its action.
 */
#include "social/hub/menus/SetupMenuComponent.h"

#include <algorithm>

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::social {

namespace {

class SetupMenuItemComponent final : public Component {
public:
    Ref<Button> button;
    Ref<Label> text;
    Ref<Image> icon;
};
REFLECT(SetupMenuItemComponent, Base(Component), button, text, icon)

}  // namespace

REFLECT(SetupMenuComponent, Base(Component), menuContent, buttunsParrent, holdTime, Operation(Dismiss))

SetupMenuComponent& SetupMenuComponent::For(const Component& asker) {
    // Climbs from the asker and looks at the children on each level, so a menu beside a nearer
    // ancestor wins over one further up. Finding none is a failure, not a null.
    for (const SceneObject* above = &asker.GetObject(); above; above = above->Parent()) {
        for (const SceneObject* child : above->Children()) {
            if (auto* menu = child->GetComponent<SetupMenuComponent>()) return *menu;
        }
    }
    Fail("There is no menu near {}", asker.GetObject().Path());
}

void SetupMenuComponent::OnCreated() {
    Pointer::Pressed().Connect(this, [this](const PointerEvent& press) {
        lastPress_ = press;
        lastClickTime_ = Time::RealNow();
    });
}

bool SetupMenuComponent::WasHeld() const {
    // lastClickTime_ is set when the press begins, so this is the time since the finger went down.
    return Time::RealNow() - lastClickTime_ >= holdTime;
}

void SetupMenuComponent::Show(const std::vector<SetupMenuItemDto>& items) {
    buttunsParrent->DestroyChildren();
    for (const SetupMenuItemDto& item : items) {
        auto* row = Instantiate<SetupMenuItemComponent>(*buttunsParrent);
        row->text->SetText(item.Name);
        row->icon->SetActive(!item.Icon.empty());
        if (!item.Icon.empty()) row->icon->SetSprite(Sprite::Find(item.Icon));
        row->button->SetInteractable(item.OnChosen != nullptr);
        row->button->SetListener(this, [this, act = item.OnChosen] {
            // Closing comes first, so that an action which opens the menu again does not have it
            // closed behind it.
            DisableMenu();
            act();
        });
    }
    menuContent->SetActive(true);
    PlaceAtFinger();
    foundation::PlayUiSound(data::SoundType::OpenPopup);
}

void SetupMenuComponent::PlaceAtFinger() {
    constexpr float edge = 24, fingerWidth = 40;
    // The rows have just been replaced, so the layout must run before the size is read.
    Layout::Now(GetObject());
    const Vec2 size = buttunsParrent->GetTransform().Size();
    const Vec2 reach = (GetTransform().Size() - size) / 2 - Vec2(edge, edge);
    const Vec2 wanted = lastPress_.PositionIn(GetObject()) - Vec2(0, size.y / 2 + fingerWidth);
    // With a width of 1000 and a menu of 400, reach.x is 300 - 24 = 276, and a press at 450 is
    // held to 276. The nested min and max also give a result when the menu is too large and reach
    // turns negative, where std::clamp would be undefined.
    buttunsParrent->GetTransform().SetAnchoredPosition(
        {std::max(-reach.x, std::min(wanted.x, reach.x)), std::max(-reach.y, std::min(wanted.y, reach.y))});
}

void SetupMenuComponent::Dismiss() {
    foundation::PlayUiSound(data::SoundType::ClosePopup);
    DisableMenu();
}

}  // namespace dezaz::social
