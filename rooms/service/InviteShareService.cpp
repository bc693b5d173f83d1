/*
 * Writes room invitations as links, reads them back, and hands texts to the clipboard and the
 * share sheet. The shared link is a web address that carries the app's own link in its query, so
 * TryParse can look for the same start in both. Sharing goes through the clipboard first, and a
 * blank text stops it there.
 */
#include "rooms/service/InviteShareService.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/net/http/Url.h"

namespace dezaz::rooms {
namespace {

constexpr std::string_view inviteLinkStart = "dravok://room/invite?";

// Splits before it unescapes, so an escaped "&" inside a value does not cut it. The first match
// wins, and a missing key gives an empty text.
std::string GetQueryValue(std::string_view query, std::string_view key) {
    for (const std::string& piece : Split(query, "&")) {
        const std::size_t sign = piece.find('=');
        if (sign != piece.npos && EqualsIgnoringCase(piece.substr(0, sign), key))
            return Url::Unescape(piece.substr(sign + 1));
    }
    return {};
}

// Of an absolute address, only the scheme and the authority.
std::string RootOf(const std::string& address) {
    const std::size_t scheme = address.find("://");
    if (scheme != address.npos) return address.substr(0, address.find_first_of("/?#", scheme + 3));
    // Without a scheme only the closing slashes go: "host/app//" becomes "host/app". For nothing
    // but slashes, npos + 1 wraps to 0 and the result is empty.
    return address.substr(0, address.find_last_not_of('/') + 1);
}

}  // namespace

bool InviteDeepLinkPayload::IsValid() const {
    return !IsBlank(RoomId) && !IsBlank(DeepLinkCode);
}

std::string InviteShareService::Generate(const InviteDeepLinkPayload& payload) const {
    if (!payload.IsValid()) return {};
    return Format("{}/api/dl/?{}roomId={}&deepLinkCode={}", RootOf(Trim(appPageBaseUrl_)), inviteLinkStart,
                  Url::Escape(payload.RoomId), Url::Escape(payload.DeepLinkCode));
}

std::optional<InviteDeepLinkPayload> InviteShareService::TryParse(std::string_view text) {
    // Searches a lower-case copy, so the start constant must itself stay in lower case. The
    // position is then used on the original, which keeps the case of the ids.
    const std::size_t start = ToLower(text).find(inviteLinkStart);
    if (start == text.npos) return std::nullopt;
    text.remove_prefix(start + inviteLinkStart.size());
    const std::string query = Trim(text.substr(0, text.find('#')));
    const InviteDeepLinkPayload payload{GetQueryValue(query, "roomId"), GetQueryValue(query, "deepLinkCode")};
    return payload.IsValid() ? std::optional(payload) : std::nullopt;
}

void InviteShareService::Share(const std::string& text, std::string_view context, const std::string& title) {
    if (ClipboardService::Copy(text, context)) RunLoggingFailure([&] { Device::Sharing().ShareText(text, title); });
}

bool ClipboardService::Copy(const std::string& text, std::string_view context) {
    if (IsBlank(text)) return Log::Warning("[Clipboard] copy skipped because {} was empty.", context), false;
    Device::Clipboard().SetText(text);
    Log::Trace("[Clipboard] copied {}", context);
    return true;
}

}  // namespace dezaz::rooms
