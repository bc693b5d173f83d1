#pragma once

#include "engine/reflect/Enum.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

class AbilityButtonView;
class SpeechAbilityView;

enum class GameMasterAbility { Skip, PrivateWarning, PublicWarning, RevokeVote, DirectKick, KickInNextMorning };
REFLECT_ENUM(GameMasterAbility, Skip, PrivateWarning, PublicWarning, RevokeVote, DirectKick, KickInNextMorning)

// In the game master's footer while he may act: the selected player, and what can be done to him.
class GameMasterAbilityPanelView final : public UnityView {
public:
    void Choose(GameMasterAbility ability);

    Callback<GameMasterAbility> onChosen;
    Ref<SceneObject> playerVisualContainer;
    Ref<AbilityButtonView> kick, skip, revokeVote, warning;
    Ref<SpeechAbilityView> speech;
};

}  // namespace dezaz::match
