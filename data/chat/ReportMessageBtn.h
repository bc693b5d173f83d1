#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// A row's report button. It asks first, and thanks the player only when the report has arrived.
class ReportMessageBtn final : public Component {
public:
    // Sends the report, and says whether it arrived.
    using Sender = Callback<Callback<bool>>;

    // Without a sender the button is hidden.
    void Setup(Sender sendReport);

private:
    REFLECTED(ReportMessageBtn)

    void Execute();

    std::string title;
    Sender sendReport_;
};

}  // namespace dezaz::data
