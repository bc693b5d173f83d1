#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "engine/reflect/Enum.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

enum class MailAccessType { Public, Private };
REFLECT_ENUM(MailAccessType, Public, Private)

struct SummaryData {
    int id = 0;
    bool is_mandatory = false;
    MailAccessType mail_access_type = MailAccessType::Public;
};

// Which mails there are for the player.
class InboxSummary final : public Object, public foundation::Service {
public:
    // Asks the server at most once in three hours.
    void GetSummaryFromServer(Action onSucceedCallback, Action onFailedCallback) {
        data::ReportOutcome(Load(), onSucceedCallback, onFailedCallback);
    }

    std::vector<SummaryData> mails;

private:
    Task<> Load();
};

}  // namespace dezaz::meta
