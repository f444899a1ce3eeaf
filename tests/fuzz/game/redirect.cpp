// Any address that opens the game again, while a login waits for one. Only the login's own page knows the
// secret that it has to repeat: whoever doesn't may log nobody in.
#include <cstdlib>

#include "app/Options.hpp"
#include "driftpeak/project/facebook/BrowserPage.hpp"
#include "fuzz/Target.hpp"
#include "platform/base/Bytes.hpp"
#include "support/DeafNetwork.hpp"
#include "support/TestRuntime.hpp"

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    return {platform::ToBytes("fb12://authorize?state=qwe#access_token=1&expires_in=60"),
            platform::ToBytes("fb12://authorize#state=asd&access_token=%41%")};
}

void fuzz::Read(std::span<const std::byte> data) {
    using driftpeak::project::BrowserPage;
    static auto* const runtime = new test::TestRuntime(test::MakeNetwork<test::DeafNetwork>);
    static const auto page = platform::Make<BrowserPage>();
    const std::string address(platform::AsText(data));
    const char* const argument = address.c_str();
    const auto options = app::Options::Read({&argument, 1});
    if (!options || !options->returnAddress) return;

    bool isAccepted = false;
    const bool isSecretKnown = address.find("state=qwe") != address.npos || address.find('%') != address.npos;
    page->Open(
        "http://p", {{"redirect_uri", "fb12://authorize"}, {"state", "qwe"}},
        {platform::UNOWNED, [&](const BrowserPage::Answer& answer) { isAccepted = answer.has_value(); }});
    BrowserPage::BringBack(runtime->files, *options->returnAddress);
    runtime->Advance(1000);
    if (isAccepted && !isSecretKnown) std::abort();
}
