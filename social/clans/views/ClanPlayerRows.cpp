/*
 * Binds list rows to players, members and applicants, and turns taps on them into profile popups
 * or clan actions. Member and applicant rows leave the player's looks to the ClanPlayerPresenter
 * on the same object. Rows are recycled, so whatever an action needs later is copied when it
 * starts.
 */
#include "social/clans/views/ClanPlayerRows.h"

#include "data/store/OwnPlayerId.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/menu/OwnProfile.h"
#include "meta/profile/OtherProfile.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/messages/ClanMessagePresenterService.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/views/PagedListView.h"

namespace dezaz::social::clans {

namespace {

// In the order of ClanRole.
constexpr const char* roleNames[] = {"", "عضو", "رئیس اتحاد"};

// Takes an action that has already been started and reports its result: a toast on success, the
// usual message otherwise.
void FinishAnswer(Task<ClanResult> run, Ref<PagedListView> list, int requestId, const char* successText) {
    FinishAction(std::move(run), [=](const ClanResult& result) {
        result.IsSucceed() ? foundation::Toast(successText) : Present(result);
        // An applicant who has meanwhile joined another clan can no longer be accepted, so his row
        // goes as after a success. Other failures keep the row, and the leader can try again.
        const bool isSettled = result.IsSucceed() || result.outcome == ClanOutcome::OtherUserAlreadyHasClanError;
        // The list may have gone while the answer was on its way.
        if (list && isSettled) list->Remove(requestId);
    });
}

}  // namespace

REFLECT(ClanPlayerPresenter, Base(Component), tagPlace, cups, Operation(OpenProfile))
REFLECT(ClanDetailMemberUserPresenter, Base(Component), memberType, options, bubble, Operation(AskToTransfer),
        Operation(AskToKick))
REFLECT(ClanJoinSingleRequestPresentation, Base(Component), Operation(Accept), Operation(Decline))

void ClanPlayerPresenter::Setup(const ClanPlayer& player, const std::optional<std::string>& tag, ClanRole role) {
    playerId_ = player.id;
    cups->SetText(PersianNumber(player.cups));
    tagPlace->SetActive(tag.has_value());
    // Any role but the leader's, NoneRole included, is passed on as member.
    GetObject().GetComponent<data::OtherUserPresenter>()->Present(
        data::OtherUserLook{player.id, player.name, player.avatarId, player.profileTheme, tag,
                            role == ClanRole::Leader ? "owner" : "member"});
}

void ClanPlayerPresenter::OpenProfile() {
    // The player can meet himself in a list, and his own profile has a popup of its own.
    if (playerId_ == data::OwnPlayerId()) return meta::OpenOwnProfile(this, [] {});
    meta::OpenOtherProfile(this, playerId_, meta::FriendActions::Hidden);
}

void ClanDetailMemberUserPresenter::Setup(const Member& member, const std::optional<std::string>& tag,
                                          ClanRole visitorRole) {
    // A row recycled for another member must not keep the bubble open, while a refresh of the same
    // member leaves it. The comparison has to come before member_ is overwritten.
    if (member.id != member_.id) bubble->GetTransform().SetScale(0);
    member_ = member;
    GetObject().GetComponent<ClanPlayerPresenter>()->Setup(member.player, tag, member.role);
    memberType->SetText(roleNames[static_cast<int>(member.role)]);
    // The leader's row has no options, so he can neither kick himself nor hand the clan to
    // himself.
    options->SetActive(CanDoAction(visitorRole, ClanActionKind::KickMember) && member.role != ClanRole::Leader);
}

void ClanDetailMemberUserPresenter::AskToTransfer() {
    // The id is copied when the question is put, so an answer still concerns the named member if
    // the row has since been bound to another.
    AskYesOrNo("هشدار", "آیا از انتقال مدیریت به " + Isolate(member_.player.name) + " مطمئن هستید؟",
               [id = member_.id] { FinishAction(Actors().TransferOwnership(id)); });
}

void ClanDetailMemberUserPresenter::AskToKick() {
    AskYesOrNo("هشدار", "آیا از اخراج کاربر " + Isolate(member_.player.name) + " مطمئن هستید؟",
               [id = member_.id] { FinishAction(Actors().KickMember(id)); });
}

void ClanJoinSingleRequestPresentation::Setup(const ClanJoinRequest& request) {
    requestId_ = request.id;
    // An applicant is shown without tag or role, through the defaults of that Setup.
    GetObject().GetComponent<ClanPlayerPresenter>()->Setup(request.player);
}

void ClanJoinSingleRequestPresentation::Accept() {
    // List and id are taken at the tap, since the row may show another request by the time the
    // answer comes.
    FinishAnswer(Actors().AcceptJoinRequest(requestId_), GetObject().GetComponentInParent<PagedListView>(), requestId_,
                 "درخواست عضویت با موفقیت تایید شد");
}

void ClanJoinSingleRequestPresentation::Decline() {
    FinishAnswer(Actors().DeclineJoinRequest(requestId_), GetObject().GetComponentInParent<PagedListView>(), requestId_,
                 "درخواست عضویت با موفقیت رد شد");
}

}  // namespace dezaz::social::clans
