# Everything the programs load lies in one folder beside them:
#   assets/resources/   every folder named "resources" in the source tree, merged; links, so edits show at once
#   assets/...          art, fonts and sounds made at build time
set(assets_directory ${CMAKE_BINARY_DIR}/assets)

function(link_resources)
  file(REMOVE_RECURSE ${assets_directory}/resources)
  file(GLOB areas LIST_DIRECTORIES true RELATIVE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/[a-z]*)
  list(REMOVE_ITEM areas art build cmake play test tools)
  foreach(area IN LISTS areas)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${area}/*.xml ${area}/*.json)
    list(FILTER files INCLUDE REGEX "/resources/")
    foreach(file IN LISTS files)
      string(REGEX REPLACE "^.*/resources/" "${assets_directory}/resources/" link ${file})
      if(EXISTS ${link})
        message(FATAL_ERROR "${file}: another folder already has a resource of this name")
      endif()
      cmake_path(GET link PARENT_PATH directory)
      file(MAKE_DIRECTORY ${directory})
      file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${file} ${link} SYMBOLIC)
    endforeach()
  endforeach()
endfunction()

link_resources()
add_custom_target(assets)
