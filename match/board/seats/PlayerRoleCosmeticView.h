#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::match {

// The hat by which a player knows his own role and those of his teammates.
class PlayerRoleCosmeticView final : public UnityView {
public:
    void SetPlayerRoleCosmeticAsNegotiator() { PutOn("hats/negotiator"); }
    void SetPlayerRoleCosmeticAsTrickster() { PutOn("hats/magician"); }
    void SetPlayerRoleCosmeticAsDravok() { PutOn("hats/boss"); }
    void SetPlayerRoleCosmeticAsWizard() { PutOn("hats/wizard"); }
    void SetPlayerRoleCosmeticAsNormalDezaz() { PutOn("hats/dezaz"); }
    void HideRoleCosmetic();
    void ResetView() override { HideRoleCosmetic(); }

private:
    REFLECTED(PlayerRoleCosmeticView)
    void PutOn(std::string_view hat);

    Ref<Image> cosmeticImage;
};

}  // namespace dezaz::match
