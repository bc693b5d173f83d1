/*
 * Registers each tab as a service and lets Rebuild reach one by its identifier, stopping at the
 * first match.
 */
#include "social/hub/tabs/CreateTabComponent.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "social/composition/api/Objects_Meta.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

REFLECT(CreateTabComponent, Base(Component), identifier, list, state, errorMessage, Operation(Refresh))

void CreateTabComponent::OnCreated() {
    baseFields = {list, state, errorMessage};
    Objects_Meta::AddNewServiceToList(*this);
}

void CreateTabComponent::Rebuild(Identifiers::CreateTab tab, CreateTabDto dto) {
    for (CreateTabComponent* each : Objects_Meta::All<CreateTabComponent>()) {
        if (each->identifier == tab) return each->Execute(std::move(dto));
    }
    // Reached only when no tab took the dto, so it has not been moved from and still holds its
    // callback.
    Call(dto.CreateFriendTabEnded, false);
}

}  // namespace dezaz::social
