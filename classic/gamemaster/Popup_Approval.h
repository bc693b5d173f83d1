#pragma once

#include "classic/model/Enums.h"
#include "data/services/messages/PatientPopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

class GameModel;

// Asks the game master whether he means it. The target is the one he had when it opened.
class Popup_Approval final : public data::PatientPopup {
public:
    void Setup(GameModel& gameModel, GodAction action);

private:
    REFLECTED(Popup_Approval)

    void OnYesPressed();
    void OnNoPressed() { TakeAnswer(); }

    Ref<Label> title;
    Ref<Label> text;
    Ref<Image> icon;
    Ref<Image> target;
    Ref<GameModel> gameModel_;
    GodAction action_ = GodAction::PublicWarning;
    int targetId = nobody;
};

}  // namespace dezaz::classic
