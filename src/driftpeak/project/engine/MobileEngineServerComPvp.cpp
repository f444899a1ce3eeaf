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
    const std::string& page = ManagerA::Engine->ZephyrVar().callUrl;
    const std::string scheme = page.starts_with("https:") ? "https" : "http";
    const common::ServerURLParser server("engine", "livePvPServerUrlHTTP",
                                         technology == "Http" ? scheme : "");
    EngineServerCom::Connect(server.serverUrl, server.serverPort);
    return true;
}

std::string MobileEngineServerComPvp::ProbedUrl() const {
    return ManagerA::Util->GetVar("http", "pvpServerUrl").value_or("");
}

}  // namespace driftpeak::project
