#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "rooms/service/BusyFlag.h"
#include "rooms/views/RoomDialog.h"

namespace dezaz {
class Button;
class LoadStateView;
class TextInput;
}  // namespace dezaz

namespace dezaz::rooms {

// Reports a member, with one of the server's reasons and a text. A refused report keeps both.
class InLobbyReportView final : public RoomDialog {
public:
    static constexpr auto category = ViewCategory::Shared;

    void Initialize(int reportedPlayerId);

private:
    REFLECTED(InLobbyReportView)
    Task<> Load();
    Task<> Submit();

    Ref<LoadStateView> state;
    Ref<SceneObject> optionHolder;
    Ref<TextInput> inputField;
    Ref<Button> confirmButton;
    int reportedPlayerId_ = 0;
    std::optional<int> reasonId_;
    BusyFlag submitting_;
};

}  // namespace dezaz::rooms
