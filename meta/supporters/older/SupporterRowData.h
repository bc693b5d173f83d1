#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/user/tags/ClanDigstedDTO.h"

namespace dezaz::meta {

// A support package, and its owner.
struct SupporterRowData {
    std::string name;
    int userId = 0;
    std::string motto;
    // Of its approval, as the backend wrote it.
    std::string time;
    // Bare handles.
    std::string telegramId, instagramId, rubikaId;
    std::string avatarId;
    std::optional<data::ClanDigstedDTO> ClanDigstedDto;
    // How he came by it: "purchase", "reward" or "honorary".
    std::string type;
    bool isUsed = true;
    int packageId = 0;
    std::string profileTheme;
};

// A reply fills one of the two.
struct SupporterResponse {
    std::vector<SupporterRowData> supporterRowDatas;
    SupporterRowData thisPlayerSupporterSingleRowData;
};

}  // namespace dezaz::meta
