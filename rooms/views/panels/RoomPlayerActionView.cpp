/*
 * Builds a menu of buttons from a view model's title and action list. Initialize clears the
 * buttons of an earlier call, then walks actionLooks and creates a button for each entry that the
 * view model asks for. A tap passes the tutorial gate, hands the chosen action to the handler and
 * closes the dialog.
 */
#include "rooms/views/panels/RoomPlayerActionView.h"

#include "engine/base/Lists.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"
#include "rooms/tutorial/RoomTutorialTargetKeys.h"

namespace dezaz::rooms {
namespace {

// Ties an action to its button's text, icon and skin. An action without an entry in the table
// below gets no button.
struct ActionLook {
    RoomActionType action;
    const char* label;
    const char* icon;
    const char* skin;
};

// In the order of the menu: the harmless ones first.
constexpr ActionLook actionLooks[] = {
    {RoomActionType::ViewUserProfile, "پروفایل", "icons/id-card", "violetSmall"},
    {RoomActionType::SendFriendRequest, "درخواست دوستی", "icons/handshake", "greenSmall"},
    {RoomActionType::InviteToRoomViaDeepLink, "دعوت دوستان", "icons/link", "greenSmall"},
    {RoomActionType::InviteToTable, "دعوت به میز", "icons/chair", "greenSmall"},
    {RoomActionType::PromoteToGod, "ارتقا به ناظر", "icons/eye", "blueSmall"},
    {RoomActionType::DemoteFromGod, "برکناری از نظارت", "icons/eye", "blueSmall"},
    {RoomActionType::TransferOwnership, "انتقال مالکیت", "icons/crown", "goldSmall"},
    {RoomActionType::LeaveTable, "ترک میز", "icons/chair", "blueSmall"},
    {RoomActionType::KickFromTable, "اخراج از میز", "icons/chair", "redSmall"},
    {RoomActionType::KickPlayer, "اخراج از اتاق", "icons/door", "redSmall"},
    {RoomActionType::BanPlayer, "مسدود کردن", "icons/no-entry", "redSmall"},
    {RoomActionType::ReportUser, "گزارش", "icons/warning", "redSmall"},
    {RoomActionType::LeaveRoom, "خروج از اتاق", "icons/door", "redSmall"},
};

}  // namespace

REFLECT(RoomPlayerActionView, Base(RoomDialog), playerNameText, buttonActionHolder)

void RoomPlayerActionView::Initialize(const RoomPlayerActionViewModel& viewModel) {
    // Switched off first, so the old buttons are out of view even if their destruction takes
    // effect later.
    for (SceneObject* earlier : buttonActionHolder->Children()) earlier->SetActive(false);
    buttonActionHolder->DestroyChildren();
    playerNameText->SetText(viewModel.TitleName);
    RoomTutorialTargetBinder::Attach(Frame(), RoomTutorialTargetKeys::PlayerManagementPanel);

    // Walking the table and not the requested list fixes the order and gives one button even for
    // an action listed twice: BanPlayer, ViewUserProfile comes out as ViewUserProfile, BanPlayer.
    for (const auto& [action, label, icon, skin] : actionLooks) {
        if (!Contains(viewModel.Actions, action)) continue;
        auto& button = *Instantiate<Button>(Template::Find("RoomPlayerActionButtonView"), buttonActionHolder);
        SceneObject& object = button.GetObject();
        object.GetComponent<Image>()->SetSkin(skin);
        object.Find("icon")->GetComponent<Image>()->SetSprite(Sprite::Find(icon));
        object.Find("label")->GetComponent<Label>()->SetText(label);

        const bool isDemotion = action == RoomActionType::DemoteFromGod;
        // Action and handler are copied into the listener, because the view model is a reference
        // that may be gone by the time of the tap.
        button.SetListener(this, [this, isDemotion, chosen = action, handler = viewModel.Handler] {
            // Demotion is checked against its own tutorial step, the other actions against free
            // interaction. A refused tap leaves the menu open.
            const bool isAllowed = isDemotion ? RoomTutorialInputGate::AllowsAction(RoomTutorialStepId::DemoteGod)
                                              : RoomTutorialInputGate::AllowsFreeInteraction();
            if (!isAllowed) return;
            Call(handler, chosen);
            Close();
        });
        if (isDemotion) {
            RoomTutorialTargetBinder::Attach(object, RoomTutorialTargetKeys::DemoteFromGodButton,
                                             {.actionStep = RoomTutorialStepId::DemoteGod});
        }
    }
}

}  // namespace dezaz::rooms
