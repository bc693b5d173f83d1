#pragma once

#include "classic/model/Enums.h"
#include "data/services/messages/PatientPopup.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

class WarnPresenter;

enum class GodNotice {
    WarningPublic,
    WarningPrivate,
    Muted,
    Skip,
    KickInstant,
    KickEndOfNight,
    VotePermission,
    VotePermissionPublic,
    // To the game master himself: he has none of these left.
    KickLimit,
    VotePermissionLimit,
    SpeakPermissionLimit,
};

// Tells what the game master has done, or cannot do.
class Popup_GodActNotice final : public data::PatientPopup {
public:
    // Does nothing while a notice of that kind is open.
    static void Show(GodNotice notice, int targetId = nobody);

private:
    REFLECTED(Popup_GodActNotice)

    void Setup(GodNotice notice, int targetId);
    void OnOkayButtonPressed() { TakeAnswer(); }

    Ref<Label> title;
    Ref<Label> text;
    Ref<Image> icon;
    Ref<WarnPresenter> warnPresenter;
    GodNotice notice_ = GodNotice::WarningPublic;
};

}  // namespace dezaz::classic
