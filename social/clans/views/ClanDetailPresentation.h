#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class Label;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanPresenter;

// A clan's card above its members, in the popups of the own clan and of others.
class ClanDetailPresentation final : public Component {
public:
    void Setup(const Clan& clan, ClanRole visitorRole);

private:
    REFLECTED(ClanDetailPresentation)

    Ref<ClanPresenter> profile;
    Ref<Label> capacity;
    Ref<RecyclingListView> members;
};

}  // namespace dezaz::social::clans
