// The stand-in game server as a program: `gameserver [port]`, until Enter is pressed.
#include <cstdlib>
#include <iostream>

#include "support/GameServer.hpp"

int main(int count, char** arguments) {
    const test::GameServer server(count > 1 ? std::atoi(arguments[1]) : 8090);
    std::cout << "The stand-in game server answers at " << server.Url() << std::endl;
    std::cin.get();
}
