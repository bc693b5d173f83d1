/*
 * Keeps the player's mails in step with the server while downloading as little as it can. A
 * summary of ids is compared with the keys of the stored mails; only a difference fetches both
 * full lists, which are merged into allMassages_ and saved. The start-up path takes the summary
 * from a three-hour cache and notes the mandatory mails, to be shown one after another; the
 * mailbox path asks for a fresh summary instead. Read marks live in a stored field of their own,
 * and a change of account empties the lists in memory.
 */
#include "meta/inbox/InboxManager.h"

#include <set>

#include "data/assets/images/ImageLoadManager.h"
#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "data/services/cache/ServerDocuments.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/KeyValueStore.h"
#include "engine/graphics/Canvas.h"
#include "engine/reflect/Json.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/inbox/InboxRequests.h"
#include "meta/inbox/Popup_Mail.h"
#include "meta/inbox/Popup_MailBox.h"

namespace dezaz::meta {

namespace {

using data::Field;
using foundation::ServiceLocator;

constexpr char summaryCacheKey[] = "inbox_summary_cache";

struct InboxManager_ServiceInstaller final : foundation::AbstractSingleServiceInstaller {
    void Install() override { foundation::Events().Register(&RegisterService(std::make_shared<InboxManager>())); }
};

// The access type is part of the key, since public mail 12 and private mail 12 are two different
// mails.
std::string PreferenceKeyOf(MessageRead key) {
    return Format("{} Message {}", key.mail_access_type, key.id);
}

// Also forgets the copy of one that was fetched alone.
bool IsThisMailExpired(const InboxData& mail) {
    // A mail without a time left does not expire. Exactly zero counts as expired, as only a value
    // above zero keeps the mail.
    const auto left = mail.TimeLeft();
    if (!left || *left > TimeSpan()) return false;
    Device::Preferences().DeleteKey(PreferenceKeyOf(mail.Key()));
    return true;
}

// Unreadable text gives an empty list, and the mails then count as unread.
std::vector<MessageRead> ReadMarks() {
    return FromJsonText<std::vector<MessageRead>>(Field<data::InboxReadMessages>().value).ValueOr({});
}

template <class Mail>
std::set<MessageRead> KeysOf(const std::vector<Mail>& mails) {
    std::set<MessageRead> keys;
    for (const Mail& mail : mails) keys.insert(mail.Key());
    return keys;
}

Popup_Mail* OpenMail(const InboxData& mail) {
    auto* popup = foundation::Popups().OpenPopup<Popup_Mail>();
    if (popup) popup->Setup(mail);
    return popup;
}

void OpenInboxErrorPopup() {
    data::OpenBlockingMessagePopup().Setup("اتصال به اینترنت", " خطا در جمع آوری اطلاعات. لطفا دوباره تلاش کنید.");
}

}  // namespace

REGISTER_INSTALLER(InboxManager_ServiceInstaller)

void InboxManager::OnEvent(const foundation::GameEvent& event, Object*) {
    if (!event.Is<foundation::AccountChanged>()) return;
    allMassages_.clear();
    mandatoryDatas_.clear();
    // Without this the next account could be given the former one's summary for up to three hours.
    Device::Preferences().DeleteKey(summaryCacheKey);
}

void InboxManager::GetSummaryFromServer(Action onSucceedCallback, Action onFailedCallback) {
    data::ReportOutcome(LoadAtStartup(), std::move(onSucceedCallback), std::move(onFailedCallback));
}

Task<> InboxManager::LoadAtStartup() {
    auto& cache = ServiceLocator::Find<data::FeatureLevelCacheScheduler>();
    const auto cached = cache.ShouldUseCachedDataAndIfYesIncludeDataInResponse(summaryCacheKey);
    auto summary = FromJsonText<std::vector<SummaryData>>(cached.second);
    if (!cached.first || !summary) {
        const auto reply = co_await server::Send<InboxSummaryRequest>();
        summary = reply->SummaryDatas;
        // Stored before the mails are downloaded. Should the download fail, the next start reads
        // this summary, finds that the stored mails still differ from it, and tries again.
        cache.ScheduleCacheWithATimespan(TimeSpan::FromHours(3), summaryCacheKey, ToJson(*summary).Dump());
    }
    const bool isLoaded = co_await BringUpToDate(*summary);
    Expect(isLoaded, "The mails could not be downloaded");
    mandatoryDatas_ = *summary;
    std::erase_if(mandatoryDatas_, [](const SummaryData& entry) { return !entry.is_mandatory; });
}

void InboxManager::LoadAllMessagesFromCache() {
    allMassages_ = FromJsonText<std::vector<InboxData>>(Field<data::Inbox>().value).ValueOr({});
    std::erase_if(allMassages_, IsThisMailExpired);
}

Task<bool> InboxManager::BringUpToDate(std::vector<SummaryData> summary) {
    constexpr int maxRetry = 3;
    LoadAllMessagesFromCache();
    // Expired mails have left the stored side by now. If the summary lists public 1 and 2 and 2
    // has just expired, {1, 2} is compared with {1} and a download follows, in which FillInbox
    // leaves 2 out again.
    if (KeysOf(summary) == KeysOf(allMassages_)) co_return true;
    for (int attempt = 0; attempt < maxRetry; ++attempt) {
        const bool isDownloaded = co_await GetAllMessage();
        if (isDownloaded) co_return true;
    }
    co_return false;
}

Task<bool> InboxManager::GetAllMessage() {
    const auto privateMails = co_await server::Send<PrivateMassagesRequest>();
    if (!privateMails) co_return false;
    const auto publicMails = co_await server::Send<PublicMassagesRequest>();
    if (!publicMails) {
        Log::Warning("Getting Public Messages failed with response of {}", Log::OneLine(publicMails.Message()));
        co_return false;
    }
    // Both replies are in hand before either list is merged, so a failed attempt changes neither
    // allMassages_ nor the stored field.
    FillInbox(privateMails->InboxDatas, MailAccessType::Private);
    FillInbox(publicMails->InboxDatas, MailAccessType::Public);
    Field<data::Inbox>().SetValue(ToJson(allMassages_).Dump());
    co_return true;
}

// A mail that is held already keeps its old content.
void InboxManager::FillInbox(const std::vector<InboxData>& received, MailAccessType access) {
    const std::set<MessageRead> listed = KeysOf(received);
    // Drops what the server no longer lists, within this access type alone; mails of the other
    // type wait for their own call.
    std::erase_if(allMassages_, [&](const InboxData& mail) {
        return mail.mail_access_type == access && !listed.contains(mail.Key());
    });
    for (const InboxData& mail : received) {
        if (!FindMail(mail.Key()) && !IsThisMailExpired(mail)) allMassages_.push_back(mail);
    }
    // The key settles equal times: of ids 4 and 7 created at the same moment, 7 comes first.
    std::ranges::sort(allMassages_, std::greater(),
                      [](const InboxData& mail) { return std::pair(mail.created_at, mail.Key()); });
}

// The pointer holds only until allMassages_ changes, so callers finish with it before they wait
// for anything.
const InboxData* InboxManager::FindMail(MessageRead key) const {
    return FindIf(allMassages_, [key](const InboxData& mail) { return mail.Key() == key; });
}

void InboxManager::DownloadAndSaveInboxImages() const {
    for (const InboxData& mail : allMassages_) {
        for (const std::string& url : {mail.icon_link, mail.logo_link}) {
            if (mail.is_mandatory && !url.empty())
                ServiceLocator::Find<data::ImageLoadManager>().SetImage(url, [](const Texture&) {});
        }
    }
}

// It waits for each popup's end and not for a callback, so that no way of closing it can stall the menu's queue.
Task<> InboxManager::ShowMailPopupIFIsThereMandetory(Action onComplete) {
    const Ref<Canvas> menuCanvas = foundation::Popups().GetCanvas();
    // A copy, because OnEvent can clear the member while a popup is open.
    const std::vector<SummaryData> entries = mandatoryDatas_;
    for (const SummaryData& entry : entries) {
        const InboxData* mail = FindMail(entry.Key());
        if (!mail || IsThisMailExpired(*mail) || Contains(ReadMarks(), entry.Key())) continue;
        const Ref<foundation::Page> popup = OpenAndMarkRead(*mail);
        while (popup) co_await NextFrame();
        // The menu went away meanwhile: nothing more is opened, and onComplete is not called.
        if (!menuCanvas) co_return;
    }
    Call(onComplete);
}

// Marks before it opens, so that a mandatory mail does not come back at the next start even if the
// app ends while the popup is up.
foundation::Page* InboxManager::OpenAndMarkRead(const InboxData& mail) {
    if (std::vector<MessageRead> marks = ReadMarks(); !Contains(marks, mail.Key())) {
        marks.push_back(mail.Key());
        Field<data::InboxReadMessages>().SetValue(ToJson(marks).Dump());
    }
    return OpenMail(mail);
}

Task<> InboxManager::GetSummaryFromServerAndShowInboxPopup() {
    data::Overlay().StartShowingLoadingOverlay();
    // Goes past the cached summary. If the request fails, isLoaded stays false and no download is
    // tried.
    const auto summary = co_await server::Send<InboxSummaryRequest>();
    bool isLoaded = false;
    if (summary) isLoaded = co_await BringUpToDate(summary->SummaryDatas);
    data::Overlay().StopShowingLoadingOverlay();
    if (!isLoaded) co_return OpenInboxErrorPopup();
    if (auto* mailBox = foundation::Popups().OpenPopup<Popup_MailBox>()) mailBox->Setup(allMassages_);
}

Task<> InboxManager::GetMessageDetail(MessageRead key) {
    if (const InboxData* held = FindMail(key)) {
        OpenAndMarkRead(*held);
        co_return;
    }
    const auto reply = co_await data::SendUnderOverlay(std::make_shared<MassageDetailRequest>(key));
    if (!reply) {
        Log::Info("getting response for Get{}MassageDetail with error :{} and id : {}", key.mail_access_type,
                  Log::OneLine(reply.Message()), key.id);
        co_return OpenInboxErrorPopup();
    }
    const InboxData mail = ReadInboxData(reply->mail, key.mail_access_type);
    // The fetched mail is stored alone under its own key; it joins neither allMassages_ nor the
    // read marks.
    Device::Preferences().SetString(PreferenceKeyOf(key), ToJson(mail).Dump());
    OpenMail(mail);
}

}  // namespace dezaz::meta
