/*
 * Keeps two things in memory as services: whether the experience system is on, and the table of
 * levels. They start as off and empty, and change only through their setters.
 */
#include "classic/xp/XpLevelService.h"

#include "classic/xp/IXpSystemActivationService.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {

// The JSON keys differ from the field names: StartXp is "start_maturity" and XpReward is "reward".
REFLECT(XpLevelData, As(Id, "id"), As(Index, "index"), As(StartXp, "start_maturity"), As(XpReward, "reward"))

class XpActivationService final : public Object, public IXpSystemActivationService {
public:
    void SetActivationState(bool isActive) override { isActive_ = isActive; }
    bool IsActive() const override { return isActive_; }

private:
    bool isActive_ = false;
};

class XpLevelService final : public Object, public IXpLevelService {
public:
    void SetLevelData(std::vector<XpLevelData> xpLevelData) override {
        // Has to come before the move, which takes the rows out of the parameter.
        Log::Info("[XpLevelService]{}", ToJson(xpLevelData).Dump());
        levels_ = std::move(xpLevelData);
    }
    // Looks for the row's Index, not its Id or its position. The pointer leads into levels_, so it
    // must not be kept across a SetLevelData.
    const XpLevelData* GetLevelData(int level) const override {
        return FindIf(levels_, [level](const XpLevelData& entry) { return entry.Index == level; });
    }
    const std::vector<XpLevelData>& GetAllLevelData() const override { return levels_; }

private:
    std::vector<XpLevelData> levels_;
};

// Uses TryFind so that it can be asked before the activation service is installed; the answer is
// then false.
bool IsXpSystemActive() {
    const auto* activation = foundation::ServiceLocator::TryFind<IXpSystemActivationService>();
    return activation && activation->IsActive();
}

PLAIN_INSTALLER(XpActivationService_ServiceInstaller, XpActivationService)
PLAIN_INSTALLER(XpLevelService_ServiceInstaller, XpLevelService)

}  // namespace dezaz::classic
