#include "common/core/launcher/LoadingAnalyser.hpp"

namespace common {

LoadingAnalyser& LoadingAnalyser::GetInstance() {
    static LoadingAnalyser instance;
    return instance;
}

}  // namespace common
