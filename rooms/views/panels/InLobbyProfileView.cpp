/*
 * Fills a dialog from one player's data and wires its two buttons. Initialize copies what the
 * clicks need later, so neither depends on the player reference still being valid. The friend
 * button leads to RequestAddFriend, which hands the id to the lobby navigation.
 */
#include "rooms/views/panels/InLobbyProfileView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AvatarSprite.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/service/InviteShareService.h"

namespace dezaz::rooms {

REFLECT(InLobbyProfileView, Base(RoomDialog), addFriendButton, copyButton, avatarImage, playerNameText, velkorIdText,
        cupCountText, medalCountText, medalObjectContainer, cityWinCountText, dezazWinCountText, wizardWinCountText)

void InLobbyProfileView::Initialize(const PlayerDto& player) {
    avatarImage->SetSprite(data::AvatarSprite(player.Avatar.Current));
    playerNameText->SetText(player.ProfileName);
    data::PlayerGoldenNameTheme::Apply(&playerNameText->GetObject(), player.ProfileTheme());
    velkorIdText->SetText(player.VelkorId);
    cupCountText->SetText(PersianNumber(player.Cup));
    medalCountText->SetText(PersianNumber(player.Maturity));
    medalObjectContainer->SetActive(player.Maturity > 0);
    cityWinCountText->SetText(PersianNumber(player.CityWins));
    dezazWinCountText->SetText(PersianNumber(player.DezazWins));
    wizardWinCountText->SetText(PersianNumber(player.MagicianWins));

    // Hidden for a player whose id is already among the stored friends when the card is filled.
    addFriendButton->SetActive(!Contains(data::Field<data::Friends>().value, player.Id));
    addFriendButton->SetListener(this, [this, id = player.Id] { RequestAddFriend(id); });
    // A blank VelkorId falls back to ProfileName. The toast appears only if Copy reports success.
    copyButton->SetListener(this, [text = IsBlank(player.VelkorId) ? player.ProfileName : player.VelkorId] {
        if (ClipboardService::Copy(text, "account id"))
            Services().toast->Show("شناسه ولکور کپی شد.", ToastType::Success);
    });
}

Task<> InLobbyProfileView::RequestAddFriend(int playerId) {
    // The result is held across the co_await, so a second tap while the request is running gets a
    // false flag and sends nothing.
    const auto busy = befriending_.TryEnter();
    if (busy) co_await Services().lobbyNavigation->AddFriend(playerId);
}

}  // namespace dezaz::rooms
