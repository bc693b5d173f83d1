/*
 * Turns the server's inbox JSON into mail models and derives what the views show from them. A
 * summary reply yields short entries for public and private mail, while a full mail is read one
 * node at a time, with its access type supplied by the caller. Dates are kept as plain clock
 * readings without a zone, and the remaining time is worked out on that basis.
 */
#include "meta/inbox/InboxData.h"

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

namespace {

// Cuts off the zone and keeps the time as written: "2024-05-01T12:30:00+03:30" becomes
// "2024-05-01T12:30:00". The search starts behind the date, whose own hyphens would otherwise
// match. Without a zone mark the whole text is parsed.
std::optional<DateTime> ClockReadingOf(const JsonNode& node) {
    constexpr std::size_t dateLength = 10;
    const std::string& text = node.AsString();
    return DateTime::Parse(text.substr(0, text.find_first_of("Zz+-", dateLength)));
}

// Casts a number only if it lies between 0 and last, so last must be the highest enumerator and
// the values below it must have no gaps.
template <class Enum>
Enum KnownOr(const JsonNode& number, Enum last, Enum fallback) {
    const int value = number.AsInt();
    return value >= 0 && value <= static_cast<int>(last) ? static_cast<Enum>(value) : fallback;
}

}  // namespace

REFLECT(MessageRead, id, mail_access_type)
REFLECT(SummaryData, id, is_mandatory, mail_access_type)
REFLECT(MailButtonModel, button_color, button_text, button_function)
REFLECT(InboxData, is_mandatory, name, id, expiration_date, author, url_link, icon_link, logo_link, title, description,
        additional_description, button, category_type, created_at, mail_access_type, timer_left_text)

std::optional<TimeSpan> InboxData::TimeLeft() const {
    // A mail without a readable expiration date has no time limit to report.
    if (!expiration_date) return std::nullopt;
    // The expiration is a zoneless reading, so the current time is shifted to local as well. At
    // 12:00 UTC and +3:30, an expiration at 18:00 leaves 2:30; after expiry the result is
    // negative.
    return *expiration_date - (Time::UtcNow() + Time::LocalOffset());
}

// Cuts by code points, not bytes, so that a Persian letter is never split. Line breaks become
// spaces first, and a text shorter than length gets no dots.
std::string InboxData::DescriptionSummary(std::size_t length) const {
    const std::u32string text = DecodeUtf8(ReplaceAll(description, "\n", " "));
    return EncodeUtf8(text.substr(0, length)) + (text.size() < length ? "" : "...");
}

InboxData ReadInboxData(const JsonNode& node, MailAccessType access) {
    const JsonNode& config = node["config"];
    InboxData mail{.is_mandatory = node["is_mandatory"].AsBool(),
                   .name = node["name"].AsString(),
                   .id = node["id"].AsInt(),
                   .expiration_date = ClockReadingOf(node["expiration_date"]),
                   .author = config["author"].AsString(),
                   .url_link = config["url_link"].AsString(),
                   .icon_link = config["icon_url"].AsString(),
                   .logo_link = config["logo_url"].AsString(),
                   .title = node["title"].AsString(),
                   .description = node["description"].AsString(),
                   .additional_description = config["additional_description"].AsString(),
                   .created_at = ClockReadingOf(node["created_at"]).value_or(DateTime()),
                   .mail_access_type = access,
                   .timer_left_text = config["timer_left_text"].AsString()};
    // Without a config object the mail still gets one button, and its category stays at the
    // model's default.
    if (!config.IsObject()) {
        mail.button.push_back({.button_text = "اوکی"});
        return mail;
    }
    mail.category_type = KnownOr(config["category"], CategoryType::Default, CategoryType::Default);
    for (const JsonNode& button : config["button"].Items()) {
        // A function number outside the known range becomes ClosePopup, so the button still has a
        // defined action.
        mail.button.push_back(
            {button["button_color"].AsInt(), button["button_text"].AsString(),
             KnownOr(button["button_function"], ButtonFunction::OpenBanPopup, ButtonFunction::ClosePopup)});
    }
    return mail;
}

std::vector<SummaryData> ReadInboxSummary(const JsonNode& reply) {
    std::vector<SummaryData> summary;
    // The access type comes from the key a mail is listed under, and public mails precede private
    // ones in the result.
    for (const auto& [key, access] :
         {std::pair("public", MailAccessType::Public), {"private", MailAccessType::Private}}) {
        for (const JsonNode& mail : reply[key].Items())
            summary.push_back({mail["id"].AsInt(), mail["is_mandatory"].AsBool(), access});
    }
    return summary;
}

}  // namespace dezaz::meta
