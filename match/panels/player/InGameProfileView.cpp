/*
 * Turns the waiting popup into a filled profile, and copies the shown user id to the clipboard.
 * ShowProfile does the whole change in one call once the profile has arrived. Counts are written
 * in Persian digits, while the name and the id go in as the server sent them.
 */
#include "match/panels/player/InGameProfileView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/device/Ports.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "match/panels/player/ProfileRequesters.h"

namespace dezaz::match {
namespace {

// A profile carries no count of medals.
constexpr int medalsOfEverybody = 200;

}  // namespace

REFLECT(InGameProfileView, Base(PopupView), waiting, details, avatarImage, usernameText, velkorIdText, medalCountText,
        trophyCountText, cityWinCountText, dezazWinCountText, magicianWinCountText, maturityLevelText,
        maturityLevelContent, Operation(SendFriendRequest), Operation(CopyVelkorId))

void InGameProfileView::ShowProfile(const ProfileResponse& profile, const Sprite& avatar) {
    waiting->SetActive(false);
    details->SetActive(true);
    avatarImage->SetSprite(avatar);
    usernameText->SetText(profile.ProfileName);
    // The look of the name depends on the theme in the player's profile, so it is applied anew
    // with the name.
    data::PlayerGoldenNameTheme::Apply(&usernameText->GetObject(), profile.ProfileTheme);
    velkorIdText->SetText(profile.VelkorId);
    medalCountText->SetText(PersianNumber(medalsOfEverybody));
    trophyCountText->SetText(PersianNumber(profile.Cup));
    cityWinCountText->SetText(PersianNumber(profile.CityWins));
    dezazWinCountText->SetText(PersianNumber(profile.DezazWins));
    magicianWinCountText->SetText(PersianNumber(profile.MagicianWins));
    // Written whether or not the level is to be seen, which the presenter settles separately right
    // after this call.
    maturityLevelText->SetText(PersianNumber(profile.MaturityLevel));
}

void InGameProfileView::CopyVelkorId() {
    // Taken from the label, so the player gets exactly the id he sees.
    Device::Clipboard().SetText(velkorIdText->Text());
    Call(onVelkorIdCopied);
}

}  // namespace dezaz::match
