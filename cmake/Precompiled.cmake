# Most of a batch's time would go into the standard headers. They are compiled once per user, outside the checkout and
# under a hash of all that shapes them, so that every clone names the same file and ccache serves them all.
# Our own headers stay out: a change to one would rebuild everything.
set(user_cache "$ENV{HOME}/.cache/dezaz")
if(DEFINED ENV{XDG_CACHE_HOME})
  set(user_cache "$ENV{XDG_CACHE_HOME}/dezaz")
elseif(NOT DEFINED ENV{HOME})
  set(user_cache "${CMAKE_BINARY_DIR}/cache")
endif()

function(precompile result)
  cmake_parse_arguments(arg "" "" "HEADERS;FLAGS" ${ARGN})
  list(TRANSFORM arg_HEADERS REPLACE "(.+)" "#include <\\1>\n" OUTPUT_VARIABLE lines)
  string(JOIN "" text ${lines})
  separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} -std=c++${CMAKE_CXX_STANDARD}")
  list(APPEND flags ${LIBRARIES_CFLAGS_OTHER} ${arg_FLAGS})
  # Clang refuses the file when a header in it has changed, as after an update of the packages.
  execute_process(COMMAND dpkg-query -W libc6-dev libgtest-dev libstdc++-*-dev clang-19 OUTPUT_VARIABLE versions ERROR_QUIET)
  string(MD5 hash "${CMAKE_CXX_COMPILER} ${CMAKE_CXX_COMPILER_VERSION} ${versions} ${flags} ${text}")
  set(header ${user_cache}/precompiled/${hash}.h)
  file(LOCK ${user_cache}/precompiled DIRECTORY GUARD FUNCTION)
  if(NOT EXISTS ${header}.pch)
    file(WRITE ${header} "${text}")
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} ${flags} -fpch-instantiate-templates -Xclang -fno-pch-timestamp
                            -x c++-header ${header} -o ${header}.pch COMMAND_ERROR_IS_FATAL ANY)
  endif()
  # So that a cache which was emptied is filled again.
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header}.pch)
  set(${result} ${header}.pch PARENT_SCOPE)
endfunction()

set(standard_headers
  algorithm array atomic charconv chrono cmath coroutine cstdint deque exception functional limits map memory mutex
  optional random set span stdexcept string string_view thread tuple typeindex unordered_map utility variant vector)
precompile(precompiled_standard HEADERS ${standard_headers})
precompile(precompiled_tests HEADERS ${standard_headers} gtest/gtest.h)
if(DEZAZ_FUZZ)
  # Clang refuses a file that was made with other sanitizers than the source's.
  precompile(precompiled_fuzzed HEADERS ${standard_headers} FLAGS -fsanitize=fuzzer-no-link)
endif()
