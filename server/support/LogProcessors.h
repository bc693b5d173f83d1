#pragma once

#include <string>

#include "engine/reflect/Enum.h"

namespace dezaz::server {

enum class LogCategory { Default, Meta, Gameplay };
REFLECT_ENUM(LogCategory, Default, Meta, Gameplay)

// Where a batch of log lines goes.
class BaseLogProcessor {
public:
    virtual ~BaseLogProcessor() = default;

    virtual void Save(const std::string& content, const std::string& name, LogCategory category,
                      const std::string& matchId, const std::string& playerId) = 0;

    bool IsActive() const { return isActive; }
    void SetIsActive(bool active) { isActive = active; }

private:
    bool isActive = false;
};

// Writes NAME.txt in the data folder; fails when it cannot.
class OfflineLogProcessor final : public BaseLogProcessor {
public:
    void Save(const std::string& content, const std::string& name, LogCategory, const std::string&,
              const std::string&) override;
};

// Uploads while it is active. A batch that does not arrive is lost.
class OnlineLogProcessor final : public BaseLogProcessor {
public:
    void Save(const std::string& content, const std::string& name, LogCategory category, const std::string& matchId,
              const std::string& playerId) override;
};

// Uploads while it is active, and always writes the file.
class HybridLogProcessor final : public BaseLogProcessor {
public:
    void Save(const std::string& content, const std::string& name, LogCategory category, const std::string& matchId,
              const std::string& playerId) override;

private:
    OnlineLogProcessor online_;
    OfflineLogProcessor offline_;
};

}  // namespace dezaz::server
