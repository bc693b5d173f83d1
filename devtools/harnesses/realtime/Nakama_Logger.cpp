#include "devtools/console/Keys.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

// The end of the log, on the screen. Space hides and shows it.
class Nakama_Logger final : public Component {
public:
    Ref<Label> logText;
    int kChars = 700;

private:
    void OnEnabled() override { listener_ = Log::AddListener(Bind(this, &Nakama_Logger::Append)); }
    void OnDisabled() override { Log::RemoveListener(listener_); }

    void Update() override {
        if (IsPressed(Key::Space)) logText->SetActive(!logText->GetObject().IsActiveSelf());
        if (std::exchange(hasNewLines_, false)) logText->SetText(EncodeUtf8(myLog_));
    }

    // A line may be written in the middle of the drawing, so the label waits for the next frame.
    void Append(const LogEntry& entry) {
        myLog_ += U'\n' + DecodeUtf8(entry.text);
        myLog_.erase(0, std::max<std::ptrdiff_t>(std::ssize(myLog_) - kChars, 0));
        hasNewLines_ = true;
    }

    std::u32string myLog_ = U"*begin log";
    bool hasNewLines_ = true;
    int listener_ = 0;
};

REFLECT(Nakama_Logger, logText, kChars)

}  // namespace dezaz::devtools
