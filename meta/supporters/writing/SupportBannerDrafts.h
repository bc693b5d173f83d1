#pragma once

#include "meta/supporters/model/SupportBannerModel.h"

namespace dezaz::meta {

// A bad draft or attribute is left out.
std::vector<SharedBanner> ReadBannerDrafts(std::string_view text);

// The drafts live on the device, one for each banner. Null when there is none.
SharedBanner RetrieveSupportBannerFromCache(int supportId);
void CacheSupportBannerData(const SupportBannerModel& draft);
void RemoveSupportBannerFromCache(int supportId);

}  // namespace dezaz::meta
