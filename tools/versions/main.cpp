// Writes the list of files that the game downloads, with their versions: `versions FILE`. It is empty, as all
// content comes with the game.
#include <fstream>
#include <iostream>

#include "tovraToolKit/net/VersionningDB.hpp"

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "Usage: versions FILE\n";
        return 2;
    }
    const platform::ByteArray list = tovra::VersionningDB().Write();
    std::ofstream file(arguments[1], std::ios::binary);
    file.write(reinterpret_cast<const char*>(list.data()), static_cast<std::streamsize>(list.size()));
    file.close();
    return file ? 0 : 1;
}
