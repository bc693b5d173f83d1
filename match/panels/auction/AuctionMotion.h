/*
 * Two ways for a change to appear: instantly or with movement.
 */
#pragma once

namespace dezaz::match {

enum class AuctionMotion { AtOnce, Animated };

}  // namespace dezaz::match
