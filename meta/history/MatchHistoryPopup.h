/*
 * Takes a reply that has already been read and builds the view from it in Setup, without sending a
 * request itself.
 */
#pragma once

#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

struct MatchHistoryResponseData;

class MatchHistoryPopup final : public foundation::BasePopup {
public:
    void Setup(const MatchHistoryResponseData& responseData);
    void ClosePopup() { Dismiss(); }

private:
    REFLECTED(MatchHistoryPopup)

    Template setHistoryItemsData;
    Ref<SceneObject> content;
    Ref<SceneObject> list;
    Ref<SceneObject> emptyNotice;
};

}  // namespace dezaz::meta
