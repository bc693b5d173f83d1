#pragma once

#include <string>

#include "data/store/MarketType.h"
#include "foundation/app/ConfigurationManager.h"

namespace dezaz::data {

class ApplicationMetaDataContainer;

// What a build is: its version and the store it is published for.
struct ApplicationMetaDataConfig final : foundation::Configurer<ApplicationMetaDataContainer> {
    void Configure(ApplicationMetaDataContainer& entity) const override;

    int bundleVersion = 0;
    int minimumNakamaMatchmakingVersion = 0;
    int minimumZuraMatchmakingVersion = 0;
    MarketType marketType = MarketType::Bazaar;
    std::string marketVerificationCodeName;
    int marketServerId = 0;
    std::string purchaseKey;
};

// Tells the client which build it is and on which device it runs, and notices the first start of a new build.
class ApplicationMetaDataContainer final : public Object, public foundation::Service {
public:
    ApplicationMetaDataContainer();

    // The market follows the configuration in force, which the fallback market may replace; the versions never do.
    MarketType GetMarketType() const { return config->marketType; }
    int GetMarketServerId() const { return config->marketServerId; }
    int GetBundleVersion() const { return originalConfig->bundleVersion; }
    int GetNakamaVersion() const { return originalConfig->minimumNakamaMatchmakingVersion; }
    int GetZuraMatchmakingVersion() const { return originalConfig->minimumZuraMatchmakingVersion; }

    std::string GetApplicationVersion() const;
    std::string GetDeviceId() const;
    static std::string GetPackageName() { return "com.velkor.dravok"; }

    const ApplicationMetaDataConfig& GetMetaDataConfig() const { return *config; }
    const ApplicationMetaDataConfig& GetOriginalMetaDataConfig() const { return *originalConfig; }
    void SaveConfig(std::shared_ptr<const ApplicationMetaDataConfig> newConfig, bool setAsOriginal);

private:
    void CheckVersion() const;

    std::string deviceId;
    std::shared_ptr<const ApplicationMetaDataConfig> config;
    std::shared_ptr<const ApplicationMetaDataConfig> originalConfig;
};

}  // namespace dezaz::data
