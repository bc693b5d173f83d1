/*
 * Fills the labels of a seat. Texts go to a label and backgrounds are swapped by skin name on one
 * image, so nothing of an earlier skin name is remembered here.
 */
#include "match/board/seats/SeatLabels.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(PlayerNameView, playerNameText, nameBackground)
REFLECT(PlayerNumberView, playerNumberText, backgroundImage)
REFLECT(PlayerTagView, tagName, tagCrown)

void PlayerNameView::SetPlayerName(std::string playerName, std::string_view profileTheme) {
    playerNameText->SetText(std::move(playerName));
    // The theme is applied to the label's object, not to the string, so it has to be passed along
    // with each new name.
    data::PlayerGoldenNameTheme::Apply(&playerNameText->GetObject(), profileTheme);
}

void PlayerNameView::SetBackground(std::string_view skin) {
    nameBackground->SetSkin(skin);
}

void PlayerNumberView::SetPlayerNumber(int playerNumber) {
    playerNumberText->SetText(PersianNumber(playerNumber));
}

void PlayerNumberView::SetBackground(std::string_view skin) {
    backgroundImage->SetSkin(skin);
}

void PlayerTagView::SetTagName(std::string name) {
    tagName->SetText(std::move(name));
}

}  // namespace dezaz::match
