// A social network that answers anything: the player, and behind a zero byte their friends.
#include "driftpeak/project/facebook/FacebookManagerMobile.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "fuzz/Target.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "support/DeafNetwork.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace {

// What is left of the data for requests still to come. It only points into the bytes of the
// current run, so `Read` has to set it anew each time.
std::string_view answers;

// Answers each request at once with the next part of the data, whatever was asked, and always as a
// success, so that the content is what gets tested.
struct Answers : test::DeafNetwork {
    using DeafNetwork::DeafNetwork;
    std::shared_ptr<platform::NetworkCall> Send(platform::HttpRequest,
                                                platform::HttpHandlers handlers) override {
        // A part ends at the next zero byte. From "a", zero, "b", the first request gets "a" and
        // the second "b". Later ones get an empty body, since without a zero the rest is used up.
        const auto end = answers.find('\0');
        const auto answer = platform::ToBytes(answers.substr(0, end));
        // Moved on before the handler is called, as the handler may send the next request at once,
        // and that one must get the next part.
        answers = end == answers.npos ? "" : answers.substr(end + 1);
        handlers.onComplete({.status = 200, .body = answer});
        return nullptr;
    }
};

constexpr const char* CONFIG =
    "<c><facebook><var name='appId' value='12'/><var name='pages_url' value='http://p'/>"
    "<var name='graph_url' value='http://g'/></facebook></c>";

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    using namespace std::string_view_literals;
    // Three answers: the player, a page of friends that names a next page, and that page. The `sv`
    // at the end keeps the length, without which the text would stop at its first zero byte.
    constexpr auto SAMPLE =
        R"({"id":"7","name":"Ada Berg","first_name":"Ada","last_name":"Berg"})"
        "\0"
        R"({"data":[{"id":"8","name":"Bo Dal","installed":true},{"id":"9"}],"paging":{"next":"http://g/me/friends?after=9"}})"
        "\0"
        R"({"data":[{"id":"10","name":"Cy"}]})"sv;
    return {platform::ToBytes(SAMPLE)};
}

void fuzz::Read(std::span<const std::byte> data) {
    using namespace driftpeak::project;
    static auto* const runtime = new test::TestRuntime(test::MakeNetwork<Answers>);
    [[maybe_unused]] static auto* const registry = new test::RegistryScope(CONFIG);
    // Done once, and in this order: the settings are loaded and a token is stored before the
    // manager is made, so that it can find a login to resume.
    static const auto manager = [] {
        GameSettings::GetInstance().LoadFromSharedObject();
        platform::ProtectedStore(runtime->files, "settings/diskCache").Set("token", "secret");
        return platform::Make<FacebookManagerMobile>();
    }();
    answers = platform::AsText(data);
    manager->InitFacebook();
    // The save outlasts the run, so friends that this data has brought are removed before the
    // next.
    VEXMData::CurrentSave().duelGroundFriendData.clear();
}
