/*
 * Runs the client with the command line's arguments, less the program's own name.
 */
#include <vector>

#include "engine/host/Host.h"

int main(int count, char** arguments) {
    return dezaz::RunClient(std::vector<std::string>(arguments + 1, arguments + count));
}
