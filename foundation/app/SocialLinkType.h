#pragma once

namespace dezaz::foundation {

// The networks on which following the game earns a one-off reward.
enum class SocialLinkType { Telegram, Instagram };

}  // namespace dezaz::foundation
