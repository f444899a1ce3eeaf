#include "driftpeak/project/facebook/BrowserPage.hpp"

#include "platform/Runtime.hpp"
#include "platform/crypto/ProtectedStore.hpp"
#include "platform/display/Stage.hpp"
#include "platform/net/Network.hpp"

namespace driftpeak::project {

using platform::DisplayEvent;
using platform::FormFields;
using platform::Runtime;

namespace {

// How often the game looks for the address, in milliseconds. The address may also arrive that much later than
// the player.
constexpr double BETWEEN_LOOKS = 500;
constexpr const char* ADDRESS = "address";

// Where the address waits for the game. It is sealed, as it carries the right to act for the player.
platform::ProtectedStore ReturnedAddress(const platform::FileSystem& files) {
    return {files, "settings/returned"};
}

std::string GetField(const FormFields& fields, const std::string& name) {
    const auto field = fields.find(name);
    return field == fields.end() ? "" : field->second;
}

// Reads the fields behind the "#", or behind the "?" if there is no "#".
FormFields ReadFields(const std::string& address) {
    const std::size_t fragment = address.find('#');
    const std::size_t begin = fragment == std::string::npos ? address.find('?') : fragment;
    return begin == std::string::npos ? FormFields() : platform::DecodeForm(address.substr(begin + 1));
}

}  // namespace

bool BrowserPage::BringBack(const platform::FileSystem& files, const std::string& lastAddress) {
    return ReturnedAddress(files).Set(ADDRESS, lastAddress);
}

void BrowserPage::Open(const std::string& address, const FormFields& fields, AnswerHandler onAnswer) {
    Runtime& runtime = Runtime::Current();
    mReturnAddress = GetField(fields, "redirect_uri");
    mState = GetField(fields, "state");
    mOnAnswer = std::move(onAnswer);
    mIsPlayerBack = false;
    ReturnedAddress(runtime.files).Remove(ADDRESS);  // the address of an earlier page
    runtime.stage.AddEventListener(DisplayEvent::ACTIVATE, {this, &BrowserPage::OnActivate});
    mTimer = platform::Make<platform::Timer>(BETWEEN_LOOKS, 0,
                                             platform::Callback<void()>(this, &BrowserPage::Look));
    mTimer->Start();
    if (!runtime.network.OpenWebPage(address + '?' + platform::EncodeForm(fields))) End(std::nullopt);
}

void BrowserPage::OnActivate() {
    mIsPlayerBack = true;
    mTimer->Restart();
}

void BrowserPage::Look() {
    auto store = ReturnedAddress(Runtime::Current().files);
    if (const auto address = store.Get(ADDRESS)) {
        store.Remove(ADDRESS);
        const FormFields fields = ReadFields(*address);
        if (address->starts_with(mReturnAddress) && (mState.empty() || GetField(fields, "state") == mState))
            return End(fields);
    }
    if (mIsPlayerBack) End(std::nullopt);
}

void BrowserPage::End(const Answer& answer) {
    Runtime::Current().stage.RemoveEventListener(DisplayEvent::ACTIVATE, {this, &BrowserPage::OnActivate});
    mTimer->Stop();
    std::exchange(mOnAnswer, nullptr)(answer);
}

}  // namespace driftpeak::project
