#pragma once

#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz::match {

class MuteMicrophoneView;

// In the game master's footer while he speaks himself. Its button ends his turn.
class GameMasterSpeechPanelView final : public ButtonView {
public:
    Ref<MuteMicrophoneView> muteOption;
    Ref<SceneObject> playerVisualContainer;
};

}  // namespace dezaz::match
