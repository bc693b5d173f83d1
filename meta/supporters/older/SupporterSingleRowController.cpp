/*
 * Fills one row with a supporter's profile, motto, age text and social links, and reacts to taps
 * on it. Setup must run first: it stores the user id that both tap handlers compare with the
 * player's own, so that neither opens anything on his own row. The age text comes from ParseTime,
 * which needs no row and can be called alone.
 */
#include "meta/supporters/older/SupporterSingleRowController.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "data/services/messages/ThankForReport.h"
#include "data/store/OwnPlayerId.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "meta/profile/OtherProfile.h"
#include "meta/supporters/model/SocialNetworks.h"
#include "server/support/Utility.h"

namespace dezaz::meta {
namespace {

const char* SetupType(std::string_view origin) {
    if (origin == "purchase") return "خرید بسته";
    if (origin == "reward") return "جایزه";
    return origin == "honorary" ? "افتخاری" : "";
}

data::OtherUserLook LookOfSupporter(const SupporterRowData& row) {
    data::OtherUserLook look{row.userId, row.name, row.avatarId, row.profileTheme};
    // A clan with an empty tag counts as no clan, so its role is left out as well.
    if (row.ClanDigstedDto && !row.ClanDigstedDto->TagName.empty()) {
        look.clanTag = row.ClanDigstedDto->TagName;
        look.clanRole = row.ClanDigstedDto->ClanUserRole;
    }
    return look;
}

}  // namespace

REFLECT(SupporterSingleRowController, _userPresenter, timer, motto, type, socialLinks, Operation(OnAvatarClick),
        Operation(OpenReportPopup))

std::string SupporterSingleRowController::ParseTime(const std::string& time) {
    const std::optional<DateTime> approval = DateTime::Parse(time);
    if (!approval) return "";
    // An approval time ahead of the clock counts as zero minutes, and the cast drops the seconds.
    const auto age =
        static_cast<std::int64_t>(std::max(0.0, (server::Utility::GetDateTimeUtc() - *approval).TotalMinutes()));
    // For 2885 minutes this gives 2 days, 48 % 24 = 0 hours and 5 minutes, so the text skips the
    // hours. At 2880 the minutes are zero too, and the last line names all three.
    const std::int64_t days = age / 1440, hours = age / 60 % 24, minutes = age % 60;
    if (days == 0 && hours == 0) return Format("{} دقیقه پیش. ", minutes);
    if (days == 0) return Format("{} ساعت و {} دقیقه پیش. ", hours, minutes);
    if (hours == 0 && minutes > 0) return Format("{} روز و {} دقیقه پیش. ", days, minutes);
    return Format("{} روز و {} ساعت و {} دقیقه پیش. ", days, hours, minutes);
}

void SupporterSingleRowController::Setup(const SupporterRowData& supporterData) {
    userId_ = supporterData.userId;
    timer->SetText(ToPersianDigits(ParseTime(supporterData.time)));
    type->SetText(SetupType(supporterData.type));
    motto->SetText(supporterData.motto);
    motto->SetActive(!IsBlank(supporterData.motto));
    _userPresenter->Present(LookOfSupporter(supporterData));

    const std::string handles[] = {supporterData.instagramId, supporterData.telegramId, supporterData.rubikaId};
    // One index runs through handles, socialNetworks and socialLinks, so the three must keep the
    // same order. A handle that yields no address hides its button, and at() throws if the scene
    // supplies too few buttons.
    for (size_t index = 0; index < std::size(handles); ++index) {
        const std::string address = socialNetworks[index].LinkOf(handles[index]);
        socialLinks.at(index)->SetActive(!address.empty());
        socialLinks[index]->SetListener(this, [address] { Device::Launcher().OpenUrl(address); });
    }
}

bool SupporterSingleRowController::IsOwnRow() const {
    return userId_ == data::OwnPlayerId();
}

void SupporterSingleRowController::OnAvatarClick() {
    if (tapGuard_.IsAllowedToClickAgain() && !IsOwnRow()) OpenOtherProfile(this, userId_, FriendActions::Shown);
}

void SupporterSingleRowController::OpenReportPopup() const {
    using namespace data::DialogTexts;
    if (IsOwnRow()) return;
    data::OpenMessagePopup().Setup(
        title_supporterReport, message_supporterReport, "بله", "خیر", [] { data::ThankForReport(); }, [] {});
}

}  // namespace dezaz::meta
