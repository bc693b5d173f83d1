# Turns folders into targets, so that nobody keeps a list of files.
#
#   AREA/MODULE/...       product code
#   .../tests/            tests, linked into the program AREA_tests
#   .../testing/          fixtures and doubles, linked into every test program that can use them
#   .../bench/            benchmarks, linked into the program dezaz_bench
#   .../fuzz/             fuzz targets, linked into dezaz_fuzz, and into app_tests, which runs their seeds
#   app/NAME/Main.cpp     the program dezaz_NAME
#
# The libraries are OBJECT libraries: from an archive the linker would drop every class that is only
# ever found by name.

option(DEZAZ_UNITY "Compile the sources of a folder in batches" ON)
option(DEZAZ_FUZZ "Guide libFuzzer through the readers of outside text, and make dezaz_fuzz" OFF)
set(unity_batch_size 10)

# Every run pays for all the coverage counters of the program, so only the readers get any. The other objects are
# those of the sanitize preset, and come from the compiler cache. A folder here does not stand for those inside it.
set(fuzzed_folders
  classic/commands classic/commands/catalogue classic/commands/payloads classic/flow classic/model classic/rules
  data/assets/online data/services/config data/services/wallet data/user/services devtools/kits engine/gfx
  engine/graphics/animation engine/json engine/net/socketio engine/reflect engine/text foundation/startup/links
  match/link match/link/api match/link/contract match/matchmaking meta/ecosystem meta/engagement/giftcode
  meta/engagement/referral meta/engagement/wheel meta/friendly meta/inbox meta/leaderboards meta/liveops
  meta/matchentry meta/rewards/daily meta/rewards/packages meta/seasonpass/server meta/supporters/model realtime/client
  realtime/link rooms/realtime server/account server/request shop/feature/catalogue shop/inventory shop/legacy
  shop/offers/advanced shop/offers/special shop/offers/starter shop/payment social/clanchat/application
  social/clanchat/frameworks social/clans/history social/clans/server social/groups/link social/hub/inmatch_chat
  social/hub/link standin/realtime)

# CMake's own batches name their sources by absolute path, which costs other clones their direct cache hits.
# A source's batch follows from its name alone, so that a new file changes one batch and not all that come after it.
function(batch_sources result directory)
  list(LENGTH ARGN count)
  set(batch_count 1)
  while(count GREATER unity_batch_size)
    math(EXPR count "${count} / 2")
    math(EXPR batch_count "${batch_count} * 2")
  endwhile()
  set(numbers)
  foreach(source IN LISTS ARGN)
    string(MD5 hash ${source})
    string(SUBSTRING ${hash} 0 4 hash)
    math(EXPR number "0x${hash} % ${batch_count}")
    list(APPEND numbers ${number})
    string(APPEND text_${number} "#include \"${source}\"\n")
  endforeach()
  list(REMOVE_DUPLICATES numbers)
  set(batches)
  foreach(number IN LISTS numbers)
    set(batch ${CMAKE_BINARY_DIR}/unity/${directory}/batch${number}.cpp)
    file(CONFIGURE OUTPUT ${batch} CONTENT "${text_${number}}")
    list(APPEND batches ${batch})
  endforeach()
  set(${result} ${batches} PARENT_SCOPE)
endfunction()

function(add_folder_sources area directory)
  set(sources ${ARGN})
  set(kind code)
  if(directory MATCHES "/(tests|testing|bench|fuzz)(/|$)")
    set(kind ${CMAKE_MATCH_1})
  endif()
  if(DEZAZ_UNITY)
    batch_sources(sources ${directory} ${sources})
  endif()
  set(precompiled ${precompiled_standard})
  set(coverage)
  if(kind MATCHES "^test")
    set(precompiled ${precompiled_tests})
  elseif(DEZAZ_FUZZ AND directory IN_LIST fuzzed_folders)
    set(precompiled ${precompiled_fuzzed})
    set(coverage -fsanitize=fuzzer-no-link)
  endif()
  # Code that runs once a pixel is unusable without optimisation, even in the everyday build.
  if(directory MATCHES "^engine/(gfx|text)$")
    set(options -O2 ${coverage})
  else()
    set(options -include-pch ${precompiled} ${coverage})
  endif()
  set_source_files_properties(${sources} PROPERTIES COMPILE_OPTIONS "${options}")
  set(target lib_${area}_${kind})
  if(NOT TARGET ${target})
    add_library(${target} OBJECT EXCLUDE_FROM_ALL)
    target_link_libraries(${target} PRIVATE third_party)
    set_property(GLOBAL PROPERTY ${area}_${kind} $<TARGET_OBJECTS:${target}>)
  endif()
  target_sources(${target} PRIVATE ${sources})
endfunction()

function(add_area area)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${area}/*.cpp)
  list(FILTER files EXCLUDE REGEX "^app/[^/]+/Main\\.cpp$")
  set(directories)
  foreach(file IN LISTS files)
    cmake_path(GET file PARENT_PATH directory)
    # These folders hold a file or two each, and a batch has a fixed cost: those of one module go together.
    if(directory MATCHES "^([^/]+/[^/]+)/(.+/)?(tests|testing|bench|fuzz|standin)$")
      set(directory ${CMAKE_MATCH_1}/${CMAKE_MATCH_3})
    endif()
    list(APPEND directories ${directory})
    list(APPEND files_of_${directory} ${file})
  endforeach()
  list(REMOVE_DUPLICATES directories)
  foreach(directory IN LISTS directories)
    add_folder_sources(${area} ${directory} ${files_of_${directory}})
  endforeach()
endfunction()

function(objects_of result kind)
  set(all)
  foreach(area IN LISTS ARGN)
    get_property(objects GLOBAL PROPERTY ${area}_${kind})
    list(APPEND all ${objects})
  endforeach()
  set(${result} ${all} PARENT_SCOPE)
endfunction()

function(add_program name)
  add_executable(${name} ${ARGN})
  target_link_libraries(${name} PRIVATE third_party)
  add_dependencies(${name} assets)
endfunction()

function(add_test_program name)
  cmake_parse_arguments(arg "" "" "TESTS;LINKS" ${ARGN})
  objects_of(tests tests ${arg_TESTS})
  if(NOT tests)
    return()
  endif()
  objects_of(code code ${arg_LINKS})
  objects_of(support testing ${arg_LINKS})
  if(app IN_LIST arg_TESTS)
    objects_of(fuzz_targets fuzz ${arg_LINKS})
  endif()
  add_program(${name}_tests ${tests} ${support} ${fuzz_targets} ${code})
  target_link_libraries(${name}_tests PRIVATE PkgConfig::TEST_LIBRARIES)
  # The leak checker needs no instrumented code, so every build's tests can have it.
  target_link_options(${name}_tests PRIVATE -fsanitize=leak)
  if(NOT name MATCHES "^(engine|client)$")
    set_target_properties(${name}_tests PROPERTIES EXCLUDE_FROM_ALL ON)
  endif()
endfunction()

function(add_programs)
  cmake_parse_arguments(arg "" "" LINKS ${ARGN})
  objects_of(code code ${arg_LINKS})
  file(GLOB mains CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} app/*/Main.cpp)
  foreach(main IN LISTS mains)
    string(REGEX REPLACE "app/(.+)/Main.cpp" "dezaz_\\1" name ${main})
    add_program(${name} ${main} ${code})
  endforeach()
endfunction()

function(add_benchmark_program)
  cmake_parse_arguments(arg "" "" LINKS ${ARGN})
  objects_of(benchmarks bench ${arg_LINKS})
  if(NOT benchmarks)
    return()
  endif()
  objects_of(code code ${arg_LINKS})
  add_program(dezaz_bench ${benchmarks} ${code})
  target_link_libraries(dezaz_bench PRIVATE benchmark_main PkgConfig::BENCHMARK_LIBRARIES)
endfunction()

function(add_fuzz_program)
  cmake_parse_arguments(arg "" "" LINKS ${ARGN})
  objects_of(targets fuzz ${arg_LINKS})
  objects_of(code code ${arg_LINKS})
  add_program(dezaz_fuzz tools/FuzzMain.cpp ${targets} ${code})
  target_link_options(dezaz_fuzz PRIVATE -fsanitize=fuzzer)
endfunction()
