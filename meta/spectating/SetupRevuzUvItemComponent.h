#pragma once

#include "engine/base/Math.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/spectating/RevuzUvItemDto.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class SetupPlayerComponent;

// The row of one running match.
class SetupRevuzUvItemComponent final : public Component {
public:
    // onEnded hears when the match turns out to be over.
    void Show(const RevuzUvItemDto& match, Callback<const std::string& /*gameId*/> onEnded);

private:
    REFLECTED(SetupRevuzUvItemComponent)

    void ShowKind(const RevuzUvItemDto& match);
    void ShowPlayers(const RevuzUvItemDto& match);
    void SpectateGame();

    Ref<Label> time, minimumOld, totalCup, spectators, groupLevel, manager, type, groupTitleTxt;
    Ref<SceneObject> groupLevelObj, groupTitle;
    Ref<Image> groupAvatar;
    Ref<SetupPlayerComponent> specialPlayer;
    std::vector<Ref<SetupPlayerComponent>> player;
    Color ageColor, upper13Color, godTitleColor, managerTitleColor;

    std::string gameId_;
    bool isGroup_ = false;
    Callback<const std::string&> onEnded_;
};

}  // namespace dezaz::meta
