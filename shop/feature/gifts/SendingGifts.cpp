/*
 * Keeps the chosen receiver of gifts in stored fields and asks the questions that come before a
 * purchase for him. ChooseGiftedPlayer writes the fields and GiftedPlayerInfo reads them back.
 * ConfirmGiftingPurchase and RequestCanGift work on that stored receiver, so he must be chosen
 * before they are called.
 */
#include "shop/feature/gifts/SendingGifts.h"

#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "server/request/Send.h"
#include "shop/feature/gifts/GiftRequests.h"
#include "shop/feature/texts/TextProvider.h"

namespace dezaz::shop::packages {

using data::Field;

// The numeric playerId is not stored. GiftedPlayerInfo therefore returns 0 for it, and a card
// filled from that opens no profile.
void ChooseGiftedPlayer(const PlayerInfoModel& player) {
    Field<data::GiftedPlayerVelkorId>().SetValue(player.playerVelkorId);
    Field<data::GiftedPlayerProfileName>().SetValue(player.playerName);
    Field<data::GiftedPlayerAvatarId>().SetValue(player.avatarSlug);
}

PlayerInfoModel GiftedPlayerInfo() {
    return {0, Field<data::GiftedPlayerVelkorId>().value, Field<data::GiftedPlayerProfileName>().value,
            Field<data::GiftedPlayerAvatarId>().value};
}

PlayerInfoModel OwnPlayerInfo() {
    return {0, Field<data::VelkorID>().value, Field<data::ProfileName>().value, Field<data::AvatarID>().value};
}

Task<bool> ConfirmGiftingPurchase() {
    // Builds the text's key from its last part: "header" becomes
    // gift_purchase_confirmation_header.
    const auto text = [](const char* part) { return TextOf(Format("gift_purchase_confirmation_{}", part)); };
    const PlayerInfoModel receiver = GiftedPlayerInfo();
    // The name comes last: it is his own to choose, and could hold the other hole.
    std::string question = ReplaceAll(text("description"), "{velkor_id}", Isolate(receiver.playerVelkorId));
    question = ReplaceAll(question, "{username}", Isolate(receiver.playerName));
    // The task ends when a button is pressed, with true for confirming and false for declining.
    return Answer<bool>([&](Promise<bool> done) {
        data::OpenBlockingMessagePopup().Setup(
            text("header"), question, text("confirm_button"), text("decline_button"), [done] { done.Resolve(true); },
            [done] { done.Resolve(false); });
    });
}

Task<Result<bool>> RequestCanGift(int packageId) {
    const auto reply = co_await server::Send<CanGiftRequest>(GiftedPlayerInfo().playerVelkorId, packageId);
    if (reply) co_return reply->canGift;
    // The server also says no by refusing the question.
    const Result<JsonNode> refusal = JsonNode::Parse(reply.Message());
    if (refusal && refusal->IsObject() && (*refusal)["code"] != "unreadable_reply") co_return false;
    co_return reply.GetFailure();
}

}  // namespace dezaz::shop::packages
