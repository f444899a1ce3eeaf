// Makes the framework's messages and records known to the reader: one line for each domain's table.
#pragma once

namespace driftpeak::core {

void RegisterGeneratedCode();

}  // namespace driftpeak::core
