#pragma once

// What the backend calls its match types. "God" is the game master.
namespace dezaz::meta::match_type_names {

inline constexpr char classic[] = "simple";
inline constexpr char classicWithGod[] = "simple_god";
inline constexpr char friendly[] = "Friendly";
inline constexpr char serverRun[] = "server_authoritative";
inline constexpr char serverRunWithGod[] = "server_authoritative_god";
inline constexpr char liveOps[] = "server_authoritative_liveops";

}  // namespace dezaz::meta::match_type_names
