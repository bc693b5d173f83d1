#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class LoadStateView;
class Toggle;
}  // namespace dezaz

namespace dezaz::shop {

class DecorativePage;
class InventoryMock;
class InventoryPage;
class PinPage;
class TableItemPage;
struct InventoryChoices;
enum class InventoryKind;

// The inventory's panel, which slides over the player's own card and ends with it. Closing either sends the changes.
class InventoryMain final : public Component {
public:
    // Null while the server has the inventory switched off. It begins to load at once.
    static InventoryMain* Create(SceneObject& card);

    void Present();
    void Close();
    bool IsOpen() const { return isOpen_; }
    Task<> Load();

private:
    REFLECTED(InventoryMain)

    void OnDestroyed() override;
    std::shared_ptr<InventoryMock> Mock() const;
    void CreateTabs();
    void SelectTab(size_t index);
    void SelectFirstTab();
    InventoryPage& PageOf(InventoryKind kind) const;
    void Slide(bool open);

    Ref<SceneObject> view, panel, tabParent;
    Ref<LoadStateView> state;
    Ref<PinPage> stickerPage, couponPage;
    Ref<DecorativePage> decorativePage;
    Ref<TableItemPage> tableItemPage;
    Template tabTemplate;
    // Made-up items instead of the backend's, whether or not the inventory is switched on.
    bool isMock = false;
    std::vector<Ref<Toggle>> tabs_;
    std::shared_ptr<InventoryChoices> choices_;
    Tween slide_;
    bool isOpen_ = false;
};

}  // namespace dezaz::shop
