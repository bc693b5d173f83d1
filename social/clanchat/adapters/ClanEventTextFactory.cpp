/*
 * Words a clan event as one line of text. A known kind picks its template by position and has its
 * placeholders filled from the event's parameters; an unknown kind shows the line it brought
 * along, or a fixed text if that is blank.
 */
#include "social/clanchat/adapters/ClanEventTextFactory.h"

#include "engine/base/Strings.h"

namespace dezaz::social::clanchat::ClanEventTextFactory {

namespace {

constexpr char missingParameterText[] = "?";
constexpr char unknownEventText[] = "رویداد اتحاد قابل نمایش نیست";

// In the order of ClanEventKind.
constexpr std::string_view templates[] = {
    "{player_name} به اتحاد پیوست",
    "{player_name} اتحاد را ترک کرد",
    "{player_name} از اتحاد اخراج شد",
    "{player_name} برای اتحاد تگ ثبت کرد",
    "{player_name} تگ اتحاد را به مدت {days} روز تمدید کرد",
    "اعتبار تگ اتحاد به پایان رسید",
    "تگ اتحاد لغو شد",
    "{player_name} اطلاعات اتحاد را ویرایش کرد",
    "{player_name} افسر کلن شد",
    "{player_name} به سطح {level} رسید",
    "{player_name} در ۱ بازی برنده شد",
    "{player_name} حامی ثبت کرد",
    "{player_name} رئیس جدید اتحاد شد",
    "{player_name} درخواست دریافت کوپن ایموت \"{item_id}\" کرد",
    "{player_name} بنر جدید برای اتحاد خرید",
};
// A new kind without a template stops the build here, provided Unknown stays last. The order
// itself is not checked.
static_assert(std::size(templates) == static_cast<size_t>(ClanEventKind::Unknown));

// A missing key looks the same as an empty value. The view points into the event and must not
// outlive it.
std::string_view Parameter(const ClanEventChatContent& event, std::string_view key) {
    const auto found = event.parameters.find(key);
    return found == event.parameters.end() ? std::string_view() : found->second;
}

// In one pass, so that a name with braces in it is not taken for a placeholder.
std::string CreateTextFromTemplate(std::string_view rest, const ClanEventChatContent& event) {
    std::string text;
    for (size_t open = rest.find('{'); open != std::string_view::npos; open = rest.find('{')) {
        // Relies on each opening brace in a template having its closing one behind it. With level
        // 5 and no player_name, the first placeholder becomes "?" and the second "5".
        const size_t close = rest.find('}');
        const std::string_view value = Parameter(event, rest.substr(open + 1, close - open - 1));
        text.append(rest.substr(0, open)).append(value.empty() ? missingParameterText : value);
        // Cuts off what has been handled, so the next search starts behind the placeholder and
        // inserted values are not searched.
        rest.remove_prefix(close + 1);
    }
    return text.append(rest);
}

}  // namespace

std::string CreateText(const ClanEventChatContent& event) {
    if (event.kind != ClanEventKind::Unknown)
        return CreateTextFromTemplate(templates[static_cast<int>(event.kind)], event);
    const std::string_view line = Parameter(event, "message");
    return std::string(IsBlank(line) ? unknownEventText : line);
}

}  // namespace dezaz::social::clanchat::ClanEventTextFactory
