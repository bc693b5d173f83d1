# Everything the programs load lies in one folder beside them:
#   assets/resources/   every folder named "resources" in the source tree, merged; links, so edits show at once
#   assets/...          art, fonts and sounds made at build time
# The resources of devtools/ lie outside it, where only a program that links devtools/ looks for them.
set(assets_directory ${CMAKE_BINARY_DIR}/assets)
set(developer_resources ${CMAKE_BINARY_DIR}/developer-resources)

function(link_resources)
  # Only the links are renewed: the plain files among them are the records that art/cosmetics writes.
  file(GLOB_RECURSE existing ${assets_directory}/resources/* ${developer_resources}/*)
  foreach(file IN LISTS existing)
    if(IS_SYMLINK ${file})
      file(REMOVE ${file})
    endif()
  endforeach()
  file(GLOB areas LIST_DIRECTORIES true RELATIVE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/[a-z]*)
  list(REMOVE_ITEM areas art build cmake play test tools)
  foreach(area IN LISTS areas)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${area}/*.xml ${area}/*.json)
    list(FILTER files INCLUDE REGEX "/resources/")
    set(destination ${assets_directory}/resources)
    if(area STREQUAL "devtools")
      set(destination ${developer_resources})
    endif()
    foreach(file IN LISTS files)
      string(REGEX REPLACE "^.*/resources/" "${destination}/" link ${file})
      if(EXISTS ${link})
        message(FATAL_ERROR "${file}: another folder already has a resource of this name")
      endif()
      cmake_path(GET link PARENT_PATH directory)
      file(MAKE_DIRECTORY ${directory})
      file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${file} ${link} SYMBOLIC)
    endforeach()
  endforeach()
endfunction()

# The lock makes a second checkout wait for the files that the first is making, instead of making them too.
function(add_art_target)
  set(cache ${user_cache}/art)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS art/*.mjs art/*.py art/*.svg art/*.txt art/package-lock.json)
  # Changes when a source is deleted, which no time stamp shows.
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/art-sources.txt CONTENT "${sources}")
  add_custom_command(
    OUTPUT ${assets_directory}/.art-index.json
    COMMAND ${CMAKE_COMMAND} -E make_directory ${cache}
    COMMAND flock ${cache}/lock node ${CMAKE_SOURCE_DIR}/art/build.mjs ${assets_directory} ${cache}
    DEPENDS ${sources} ${CMAKE_BINARY_DIR}/art-sources.txt
    COMMENT "Making fonts, sprites and sounds"
    VERBATIM)
  add_custom_target(assets DEPENDS ${assets_directory}/.art-index.json)
endfunction()

link_resources()
add_art_target()
