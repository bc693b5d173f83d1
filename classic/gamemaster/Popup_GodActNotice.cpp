/*
 * Shows a short notice about an act of the game master, or about a limit he has reached. Show is
 * the way in: it looks through the open popups for the same kind of notice and opens a new one
 * only if there is none. Setup then records the kind, which later calls to Show compare against,
 * and fills in the wording.
 */
#include "classic/gamemaster/Popup_GodActNotice.h"

#include <algorithm>

#include "classic/gamemaster/GameplayStaticTexts.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/ui/stage/WarnPresenter.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {

namespace {

struct NoticeWording {
    GodNotice notice;
    const char* title;
    const char* text;
    // Without one the game master holds up his yellow card.
    const char* icon = nullptr;
};

// Every GodNotice needs a row, because Setup dereferences the search result without testing for
// the end. Rows that stop after the text keep a null icon and so get the animated figure.
constexpr NoticeWording noticeWordings[] = {
    {GodNotice::WarningPublic, "اخطار", GameplayStaticTexts::warningPublicNotice},
    {GodNotice::WarningPrivate, "اخطار", GameplayStaticTexts::warningPrivateNotice},
    {GodNotice::Muted, "سکوت", "ناظر میکروفون شما را تا نوبت بعدی‌تان بست.",
     "icons/silence"},
    {GodNotice::Skip, "رد نوبت", "ناظر نوبت صحبت شما را رد کرد.", "icons/hourglass"},
    {GodNotice::KickInstant, "اخراج", "ناظر شما را از بازی اخراج کرد.", "icons/door"},
    {GodNotice::KickEndOfNight, "اخراج", "به دستور ناظر، از امروز صبح از بازی اخراج شدید.", "icons/door"},
    {GodNotice::VotePermission, "حق رأی", "ناظر حق رأی امروز شما را گرفت.", "icons/ballot"},
    {GodNotice::VotePermissionPublic, "حق رأی", GameplayStaticTexts::votePermissionPublicNotice, "icons/ballot"},
    {GodNotice::KickLimit, "سقف اخراج", "امروز دیگر نمی‌توانید کسی را اخراج کنید.",
     "icons/no-entry"},
    {GodNotice::VotePermissionLimit, "سقف گرفتن رأی",
     "امروز دیگر نمی‌توانید حق رأی کسی را بگیرید.", "icons/no-entry"},
    {GodNotice::SpeakPermissionLimit, "سقف صحبت",
     "امروز دیگر نمی‌توانید نوبت صحبت بگیرید.", "icons/no-entry"},
};

}  // namespace

REFLECT(Popup_GodActNotice, Base(data::PatientPopup), title, text, icon, warnPresenter, Operation(OnOkayButtonPressed))

void Popup_GodActNotice::Show(GodNotice notice, int targetId) {
    for (const foundation::Page* page : foundation::Popups().OpenPopups()) {
        const auto* open = dynamic_cast<const Popup_GodActNotice*>(page);
        // Only the kind is compared, not the target. Pressing a used-up kick button several times
        // therefore leaves a single KickLimit notice on the screen.
        if (open && open->notice_ == notice) return;
    }
    if (auto* popup = foundation::Popups().OpenPopup<Popup_GodActNotice>()) popup->Setup(notice, targetId);
}

void Popup_GodActNotice::Setup(GodNotice notice, int targetId) {
    const NoticeWording& wording = *std::ranges::find(noticeWordings, notice, &NoticeWording::notice);
    // Must be stored, or this popup would go on counting as its default, WarningPublic, when Show
    // looks for duplicates.
    notice_ = notice;
    title->SetText(wording.title);
    // The limit notices are shown with nobody as the target; their texts have no placeholder, so
    // no seat number appears in them.
    text->SetText(Format(wording.text, PresenterUtility::SeatNumber(targetId)));
    warnPresenter->SetActive(!wording.icon);
    // Either the icon gets its sprite or the figure plays its looping animation, never both.
    // KickLimit takes the first way, WarningPublic the second.
    wording.icon ? icon->SetSprite(Sprite::Find(wording.icon)) : warnPresenter->PlayAnimation("Move", /*loop=*/true);
}

}  // namespace dezaz::classic
