/*
 * Fills the roadmap of the open group. Execute asks for the ladder and then for the group, and
 * Build runs once both are there: it makes an item for each level above the first, fills the
 * progress bar and scrolls to the group's level. A failure of either request ends in the failed
 * state. The popup is registered at the end as a variant of the group button.
 */
#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Bind.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/ScrollView.h"
#include "foundation/ui/BasePopup.h"
#include "server/request/ServerRequest.h"
#include "social/groups/GroupBtnComponent.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/roadmap/RoadmapFigures.h"
#include "social/groups/roadmap/RoadmapItem.h"

namespace dezaz::social {

namespace {

class Popup_GroupRoadmap final : public foundation::BasePopup {};
REFLECT(Popup_GroupRoadmap, Base(foundation::BasePopup))

// The levels above the first, from the bottom up, and how far the open group has come.
class RoadmapComponent final : public Component {
public:
    void Execute() {
        const Action onFail = data::AfterOverlay(Bind(this, [this] { state->ShowFailed(); }));
        const Callback<const GroupLadder&, const GroupResponse&> build = Bind(this, &RoadmapComponent::Build);
        // The group comes second, since its level is looked up on the stored ladder.
        const auto onLadder = [=, groupId = OpenGroupId()](const GroupLadder& ladder) {
            // The copy capture matters: the ladder comes in by reference and has to last until the
            // second reply.
            const auto onGroup = [=](const GroupResponse& group) { build(ladder, group); };
            GroupServer().RetrieveGroup(groupId, data::AfterOverlay<const GroupResponse&>(onGroup),
                                        server::IgnoringReply(onFail));
        };
        data::Overlay().StartShowingLoadingOverlay();
        // Here onLadder isn't wrapped in AfterOverlay, unlike the callbacks that end the load,
        // since the second request still follows under the same overlay.
        LoadGroupLadder(onLadder, onFail);
    }

    Ref<LoadStateView> state;
    Ref<ScrollView> scrollRect;
    Ref<Image> progressBar;

private:
    void OnStart() override { Execute(); }

    void Build(const GroupLadder& ladder, const GroupResponse& group) {
        // The first entry is never drawn, so a ladder of one has nothing to show. The check also
        // guards the sums below: on an empty ladder size() - 1 would wrap round, and on a ladder
        // of one the scroll position would divide by 0.
        if (ladder.size() < 2) return state->ShowEmpty();
        state->ShowContent();
        // An ID of 4 is level 3. RoadmapItem takes 1 from a level's Id in the same way, so the two
        // can be compared.
        const int groupLevel = group.CurrentLevel.ID - 1;
        const std::vector<int> places = PlacesAddedByLevels(ladder, group.Type.MembersLimit);
        // Runs from the last level down to 1, so that level 1 ends up at the bottom of the list.
        for (size_t level = ladder.size() - 1; level >= 1; --level)
            Instantiate<RoadmapItem>(scrollRect->Content())->Setup(ladder[level], places[level], groupLevel);
        Tweens::Fill(*progressBar, RoadmapFill(ladder, group), 0.5f);
        // On a ladder of 5, level 2 scrolls to 2 / 4 = 0.5. Without the cast, whole-number
        // division would give 0 for each level below the last.
        scrollRect->SetVerticalPosition(static_cast<float>(groupLevel) / (ladder.size() - 1));
    }
};
REFLECT(RoadmapComponent, Base(Component), state, scrollRect, progressBar, Operation(Execute))

const Variants roadmapVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_OpenPopupService<Popup_GroupRoadmap>>(Identifiers::GroupBtn::OpenRoadmap)});

}  // namespace

}  // namespace dezaz::social
