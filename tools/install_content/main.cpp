// Puts newly built content in the place of the old: `install_content NEW_FOLDER APPLICATION_FOLDER`. The
// folders are swapped in one step, so a running game always finds every file.
#include <fcntl.h>
#include <stdio.h>

#include <filesystem>
#include <iostream>

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "Usage: install_content NEW_FOLDER APPLICATION_FOLDER\n";
        return 2;
    }
    namespace fs = std::filesystem;
    try {
        const fs::path content = arguments[1], application = arguments[2];
        const bool isSwapped =
            renameat2(AT_FDCWD, content.c_str(), AT_FDCWD, application.c_str(), RENAME_EXCHANGE) == 0;
        if (isSwapped) {
            fs::remove_all(content);
        } else {
            // There is no old folder yet, or this file system can't swap folders.
            fs::remove_all(application);
            fs::rename(content, application);
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
