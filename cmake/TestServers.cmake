# The Socket.IO client is tested against the real server, installed beside the test programs from its lock file.
function(add_socketio_test_server)
  set(source ${CMAKE_SOURCE_DIR}/engine/net/socketio/tests/server)
  set(target ${CMAKE_BINARY_DIR}/socketio-server)
  add_custom_command(
    OUTPUT ${target}/.installed
    COMMAND ${CMAKE_COMMAND} -E copy_directory ${source} ${target}
    COMMAND npm ci --prefix ${target} --prefer-offline --loglevel=error
    COMMAND ${CMAKE_COMMAND} -E touch ${target}/.installed
    DEPENDS ${source}/package-lock.json ${source}/server.cjs ${source}/client.cjs
    COMMENT "Installing the Socket.IO test server"
    VERBATIM)
  add_custom_target(socketio_test_server DEPENDS ${target}/.installed)
  add_dependencies(engine_tests socketio_test_server)
  add_dependencies(foundation_tests socketio_test_server)
  add_dependencies(client_tests socketio_test_server)
endfunction()

add_socketio_test_server()
