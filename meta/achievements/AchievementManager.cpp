#include "meta/achievements/AchievementManager.h"

#include <algorithm>
#include <map>

#include "data/assets/images/ImageLoadManager.h"
#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/achievements/AchievementModels.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

PLAIN_INSTALLER(AchievementManager_ServiceInstaller, AchievementManager)

namespace {

struct GetAllAchievementRequest final : server::GeneralPurposeMainServerRequest<AllAchievementDataModel> {
    GetAllAchievementRequest() : GeneralPurposeMainServerRequest(Get("/api/match/achievement/")) {}
};

struct GetOtherUserAchievmentRequest final : server::GeneralPurposeMainServerRequest<OtherUserAchievmentsModel> {
    explicit GetOtherUserAchievmentRequest(int userId)
        : GeneralPurposeMainServerRequest(Get(Format("/api/player/{}/achievements/", userId))) {}
};

template <class Request, class Model = typename Request::Response>
void FetchAchievements(const std::shared_ptr<Request>& request,
                       Callback<const std::shared_ptr<const Model>&> onComplete, Action onFail, bool mustShowLoading) {
    const auto share = [=](const Model& model) { Call(onComplete, std::make_shared<const Model>(model)); };
    request->SetHandleError(false);
    mustShowLoading ? data::SendUnderOverlay(request, share, server::IgnoringReply(onFail))
                    : request->SendRequest(share, server::IgnoringReply(onFail));
}

void AddLevelBadge(SceneObject& row, const AchievementDataModel& level, bool isHeld) {
    SceneObject* badge = Instantiate(Template::Find("AchievementBadge"), row.Find("levels"));
    Image* picture = badge->Find("picture")->GetComponent<Image>();
    badge->GetComponentInChildren<Label>()->SetText(level.Label);
    badge->GetComponent<GreyEffect>()->SetFactor(isHeld ? 0 : 1);
    foundation::ServiceLocator::Find<data::ImageLoadManager>().SetImage(
        isHeld ? level.imageModel.compeleteLink : level.imageModel.disableLink,
        Bind(picture, [picture](const Texture& texture) { picture->SetSprite(Sprite(texture)); }));
}

void AddFamilyRows(SceneObject& parent, std::vector<AchievementDataModel> levels,
                   const std::vector<AchievementDataModel>& held) {
    std::map<int, SceneObject*> rows;
    for (const auto& level : levels) {
        SceneObject*& row = rows[level.achievementBaseModel.Id];
        if (row) continue;
        row = Instantiate(Template::Find("AchievementFamily"), parent);
        row->GetComponentInChildren<Label>()->SetText(level.achievementBaseModel.Name);
    }
    std::ranges::sort(levels, {}, &AchievementDataModel::Threshold);
    for (const auto& level : levels) {
        AddLevelBadge(*rows[level.achievementBaseModel.Id], level,
                      std::ranges::count(held, level.Id, &AchievementDataModel::Id) > 0);
    }
}

}  // namespace

void AchievementManager::GetAllAchievement(Callback<const AllAchievements&> onComplete, Action onFail,
                                           bool mustShowLoading) {
    FetchAchievements(std::make_shared<GetAllAchievementRequest>(), onComplete, onFail, mustShowLoading);
}

void AchievementManager::GetOtherUserAchivementRequest(int userId, Callback<const OwnedAchievements&> onComplete,
                                                       Action onFail, bool mustShowLoading) {
    FetchAchievements(std::make_shared<GetOtherUserAchievmentRequest>(userId), onComplete, onFail, mustShowLoading);
}

void AchievementManager::StartShowingAchievment(Ref<SceneObject> contentParent) {
    const Action fail = [contentParent] {
        data::Overlay().StopShowingLoadingOverlay();
        if (!contentParent) return;
        data::OpenMessagePopup().Setup("مشکل در بارگذاری", "بارگزاری صفحه افتخارات انجام نشد.\n دوباره تلاش کنید.");
    };
    const auto loadOwned = [=, this](const AllAchievements& all) {
        const auto show = [=](const OwnedAchievements& owned) {
            data::Overlay().StopShowingLoadingOverlay();
            if (!contentParent) return;
            contentParent->DestroyChildren();
            AddFamilyRows(*contentParent, all->AllAchievementData, owned->otherUserAchievements);
        };
        GetOtherUserAchivementRequest(ParseInt(data::Field<data::ID>().value).value_or(0), show, fail, false);
    };
    data::Overlay().StartShowingLoadingOverlay();
    GetAllAchievement(Bind(this, loadOwned), fail, false);
}

}  // namespace dezaz::meta
