#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/reflect/Enum.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::meta {

enum class MailAccessType { Public, Private };
enum class ButtonFunction { ClosePopup, OpenUrl, UseGiftCode, OpenBanPopup };
enum class CategoryType { Out_Of_Service, New_Update, Update_Log, Gift, Ban, Leaderboard, Default };
REFLECT_ENUM(MailAccessType, Public, Private)
REFLECT_ENUM(ButtonFunction, ClosePopup, OpenUrl, UseGiftCode, OpenBanPopup)
REFLECT_ENUM(CategoryType, Out_Of_Service, New_Update, Update_Log, Gift, Ban, Leaderboard, Default)

// The members of these records are the keys of the stored lists.

// What tells a mail from others: public and private ones are numbered apart.
struct MessageRead {
    auto operator<=>(const MessageRead&) const = default;

    int id = 0;
    MailAccessType mail_access_type = MailAccessType::Public;
};

struct SummaryData {
    MessageRead Key() const { return {id, mail_access_type}; }

    int id = 0;
    bool is_mandatory = false;
    MailAccessType mail_access_type = MailAccessType::Public;
};

struct MailButtonModel {
    int button_color = 0;
    std::string button_text;
    ButtonFunction button_function = ButtonFunction::ClosePopup;
};

// One mail. Its two times are clock readings: the server's offset is dropped, and they count as the device's.
struct InboxData {
    MessageRead Key() const { return {id, mail_access_type}; }
    std::optional<TimeSpan> TimeLeft() const;
    // On one line, and cut after so many characters.
    std::string DescriptionSummary(std::size_t length) const;

    bool is_mandatory = false;
    std::string name;
    int id = 0;
    std::optional<DateTime> expiration_date;
    std::string author, url_link, icon_link, logo_link, title, description, additional_description;
    std::vector<MailButtonModel> button;
    CategoryType category_type = CategoryType::Default;
    DateTime created_at;
    MailAccessType mail_access_type = MailAccessType::Public;
    std::string timer_left_text;
};

InboxData ReadInboxData(const JsonNode& node, MailAccessType access);
// The public entries first.
std::vector<SummaryData> ReadInboxSummary(const JsonNode& reply);

}  // namespace dezaz::meta
