#include "driftpeak/project/engine/MobileEngineServerComPvp.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ServerURLParser.hpp"

namespace driftpeak::project {

using common::ManagerA;

bool MobileEngineServerComPvp::Init(const std::string& technology) {
    if (!MobileEngineServerCom::Init(technology)) return false;
    if (!InitializeAuthentication()) throw std::runtime_error("EngineServerComPvp authentication failed");
    // Over HTTP, the server is reached in the same way as the page that holds the game.
    const auto schemeOfPage = [] {
        return ManagerA::Engine->ZephyrVar().callUrl.starts_with("https:") ? "https" : "http";
    };
    const common::ServerURLParser server("engine", "livePvPServerUrlHTTP",
                                         technology == "Http" ? schemeOfPage() : "");
    EngineServerCom::Connect(server.serverUrl, server.serverPort);
    return true;
}

std::string MobileEngineServerComPvp::ProbedUrl() const {
    return ManagerA::Util->GetVar("http", "pvpServerUrl").value_or("");
}

}  // namespace driftpeak::project
