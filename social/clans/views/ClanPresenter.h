#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/ClanTerms.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::social::clans {

// A clan's emblem. The template's own shows when there is none to be had.
class ClanAvatarPresenter final : public Component {
public:
    void Setup(const ClanAvatarAsset& avatar);

private:
    REFLECTED(ClanAvatarPresenter)

    Ref<Image> picture;
    Ref<SceneObject> fallback, loading;
    std::string imageUrl_;
};

// Shows of a clan whatever its template has a place for.
class ClanPresenter final : public Component {
public:
    // A tag that has run out is not worn.
    void Setup(const Clan& clan);

private:
    REFLECTED(ClanPresenter)

    void CopyId();

    Ref<ClanAvatarPresenter> emblem;
    Ref<Label> clanName, tagName, membersCount, policyName, clanId;
    Ref<SceneObject> tagPlate;
    Ref<Image> policyIcon;
};

// The price on a button. Without one the button stays, and the action says why it cannot be done.
class PurchaseButtonPresentation final : public Component {
public:
    void Present(const std::optional<Cost>& cost);

private:
    REFLECTED(PurchaseButtonPresentation)

    Ref<SceneObject> price;
    Ref<Label> priceAmount;
    Ref<Image> currencyImage;
};

// The tag that the members of this clan wear now, if any.
std::optional<std::string> WornTagOf(const Clan& clan);

}  // namespace dezaz::social::clans
