#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "foundation/app/EventManager.h"
#include "meta/inbox/InboxData.h"

namespace dezaz::foundation {
class Page;
}  // namespace dezaz::foundation

namespace dezaz::meta {

// The operators' mail. A short summary tells whether the stored lists are still good; only if not are they downloaded.
class InboxManager final : public Object, public foundation::Service, public foundation::EventListener {
public:
    // For the start-up. It asks the server at most once in three hours.
    void GetSummaryFromServer(Action onSucceedCallback, Action onFailedCallback);
    // Fills the image cache for the mandatory mails.
    void DownloadAndSaveInboxImages() const;
    // Completes when the last of them is closed, or at once.
    Task<> ShowMailPopupIFIsThereMandetory(Action onComplete);
    // Shows its own loading display and its own error popup.
    Task<> GetSummaryFromServerAndShowInboxPopup();
    // Opens a mail, and fetches it first if it is not held.
    Task<> GetMessageDetail(MessageRead key);

    std::size_t GetMessagesNumber() const { return allMassages_.size(); }
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    Task<> LoadAtStartup();
    void LoadAllMessagesFromCache();
    Task<bool> BringUpToDate(std::vector<SummaryData> summary);
    Task<bool> GetAllMessage();
    void FillInbox(const std::vector<InboxData>& received, MailAccessType access);
    const InboxData* FindMail(MessageRead key) const;
    foundation::Page* OpenAndMarkRead(const InboxData& mail);

    // Newest first.
    std::vector<InboxData> allMassages_;
    std::vector<SummaryData> mandatoryDatas_;
};

}  // namespace dezaz::meta
