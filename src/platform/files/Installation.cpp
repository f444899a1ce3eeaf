#include "platform/files/Installation.hpp"

#include <chrono>
#include <fstream>

namespace platform {

std::string FindInstallation(const std::filesystem::path& stateFolder) {
    const std::filesystem::path file = stateFolder / "installation";
    std::string known;
    if (std::ifstream(file) >> known) return known;
    // Two installations of one player never begin in the same moment.
    const std::string made = std::to_string(std::chrono::system_clock::now().time_since_epoch().count());
    return std::ofstream(file) << made << std::flush ? made : "";
}

}  // namespace platform
