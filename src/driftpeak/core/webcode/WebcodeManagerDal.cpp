/*
 * Routes the server's answers about validating and consuming codes to the handlers of the given
 * `WebcodeManager`.
 */
#include "driftpeak/core/webcode/WebcodeManagerDal.hpp"

#include "driftpeak/core/webcode/WebcodeManager.hpp"

namespace driftpeak::core {

WebcodeManagerDal::WebcodeManagerDal(WebcodeManager& manager) {
    Receive(manager, &WebcodeManager::OnIsConsumableResponse, &WebcodeManager::OnConsumeWebcodeResponse);
}

}  // namespace driftpeak::core
