#pragma once

#include <optional>
#include <string>

namespace dezaz::rooms {

struct InviteDeepLinkPayload {
    bool IsValid() const;
    bool operator==(const InviteDeepLinkPayload&) const = default;

    std::string RoomId;
    std::string DeepLinkCode;
};

// Invitation links. Whoever holds one may enter its room, so none is logged.
class InviteShareService {
public:
    explicit InviteShareService(std::string appPageBaseUrl) : appPageBaseUrl_(std::move(appPageBaseUrl)) {}

    // Empty for a payload that is not valid.
    std::string Generate(const InviteDeepLinkPayload& payload) const;
    // Takes the app's own link or the shared one, with any text before it.
    static std::optional<InviteDeepLinkPayload> TryParse(std::string_view text);
    // Copies the text and opens the share sheet. The context names the text in the log.
    static void Share(const std::string& text, std::string_view context, const std::string& title);

private:
    std::string appPageBaseUrl_;
};

namespace ClipboardService {
// False for a blank text, which is not copied.
bool Copy(const std::string& text, std::string_view context);
}  // namespace ClipboardService

}  // namespace dezaz::rooms
