# Third-party libraries. Their Debian packages are listed in tools/packages.txt.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)

pkg_check_modules(LIBRARIES REQUIRED IMPORTED_TARGET
  sdl2 SDL2_image
  freetype2 fribidi harfbuzz
  openal opus sndfile speexdsp
  libcurl libenet
  libcrypto libssl
  expat libzip zlib
)
pkg_check_modules(TEST_LIBRARIES REQUIRED IMPORTED_TARGET gtest)
pkg_check_modules(BENCHMARK_LIBRARIES REQUIRED IMPORTED_TARGET benchmark)

add_library(third_party INTERFACE)
target_link_libraries(third_party INTERFACE PkgConfig::LIBRARIES Threads::Threads)
