/*
 * Fills a card with one member's name, name theme, avatar and marks. The longer ShowMember runs
 * the shorter one first, then adds the marks that depend on the lobby and starts following the
 * voice. The voice handler compares each event with player_ as it stands at that moment, so one
 * connection serves whichever member the card shows later.
 */
#include "rooms/views/lobby/MemberCardView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AvatarSprite.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {

REFLECT(MemberCardView, nameText, avatarImage, nameFrameImage, ownerIcon, speakerObject)

void MemberCardView::ListenToVoice() {
    // The exchange gives back the old flag, so the first call connects and later ones stop here.
    // Without it each ShowMember would add another handler.
    if (std::exchange(isListening_, true)) return;
    Services().voiceChat->OnPlayerSpeakingChanged.Connect(this, [this](const std::string& uuid, bool isSpeaking) {
        if (IdentityMatches(uuid, player_.Uuid)) speakerObject->SetActive(isSpeaking);
    });
}

void MemberCardView::ShowMember(const PlayerDto& player) {
    // Must come before player_ is overwritten, as it compares the new member with the old. Another
    // member starts as silent, while a refresh of the same one keeps his speaking mark.
    if (!IdentityMatches(player.Uuid, player_.Uuid)) speakerObject->SetActive(false);
    player_ = player;
    nameText->SetText(player.ProfileName);
    data::PlayerGoldenNameTheme::Apply(&nameText->GetObject(), player.ProfileTheme());
    avatarImage->SetSprite(data::AvatarSprite(player.Avatar.Current));
}

void MemberCardView::ShowMember(const PlayerDto& player, const RoomLobbyViewModel& lobby) {
    ShowMember(player);
    ListenToVoice();
    ownerIcon->SetActive(IdentityMatches(player.Uuid, lobby.OwnerId()));
    nameFrameImage->SetSkin(lobby.IsLocalPlayer(player) ? "goldRimNameBar" : "nameBar");
}

}  // namespace dezaz::rooms
