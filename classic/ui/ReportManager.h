#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::classic {

class ReportManager : public foundation::Service {
public:
    // The table of report reasons and their punishments.
    virtual void OpenReportReasonsInformation() = 0;
};

}  // namespace dezaz::classic
