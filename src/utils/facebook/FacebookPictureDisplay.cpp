/*
 * Shows a user's profile picture at a given size, from the quickest source that has it. OnCreated
 * tries the shared cache, then a texture of the game's own, and otherwise shows a default picture
 * and schedules Fetch. From there the path is Fetch, OnFetched, decoding on a worker, and
 * OnDecoded, which stores the picture in the cache and replaces the default one. If any of these
 * steps fails, the default picture stays.
 */
#include "utils/facebook/FacebookPictureDisplay.hpp"

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Canvas.hpp"
#include "platform/display/TextureStore.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Workers.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace utils {

using driftpeak::project::IFacebookManagerMobile;
using platform::Runtime;

namespace {

// Pictures on the web may be transparent, and are made to be seen on white. Null if the content is no
// picture.
platform::TexturePointer DecodeOnWhite(std::span<const std::byte> content) {
    constexpr platform::Canvas::Pixel WHITE = 0xFFFFFFFF;
    platform::Pixels pixels = platform::DecodePicture(content);
    // The null travels on to OnDecoded, which reports it.
    if (!pixels) return nullptr;
    platform::MultiplyByOpacity(*pixels);
    const platform::Canvas picture(std::move(pixels));
    const auto page = std::make_shared<platform::Canvas>(picture.Width(), picture.Height());
    page->Fill(page->Area(), WHITE);
    page->Draw(picture, {});
    return std::make_shared<const platform::Texture>(page);
}

}  // namespace

std::shared_ptr<FacebookPictureDisplay> FacebookPictureDisplay::GenerateOwnProfilePicture(
    platform::Point size) {
    const auto* const user = IFacebookManagerMobile::FindOwnUser();
    // Without a known user the id is empty, so OnCreated doesn't schedule a download.
    return platform::Make<FacebookPictureDisplay>(user ? user->uid : "", size);
}

FacebookPictureDisplay::~FacebookPictureDisplay() {
    // Ends a download whose result this display can no longer show.
    if (mCall) mCall->Cancel();
}

void FacebookPictureDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    if (const auto known = FacebookCache::GetInstance().FindPicture(mUserId)) return Show(known);
    const auto* const network = common::FindManager<IFacebookManagerMobile>();
    if (const auto own = FindTexture(network ? network->GetPictureName(mUserId) : "")) return Show(own);
    Show(FindTexture("common_default_character_picture"));
    if (!mUserId.empty() && mUserId != NO_USER)
        Runtime::Current().loop.CallLater(mDelay, {this, &FacebookPictureDisplay::Fetch});
}

platform::TexturePointer FacebookPictureDisplay::FindTexture(const std::string& name) const {
    constexpr double SMALL = 60;
    // In a small display, the large picture would look ragged.
    const auto small = mSize.x <= SMALL ? mobile::Assets().GetTexture(name + "_small") : nullptr;
    // Falls back to the texture of normal size if there is no small one, so not every picture
    // needs both.
    return small ? small : mobile::Assets().GetTexture(name);
}

// Replaces whatever was shown before. Width and height are set separately, so a picture of other
// proportions is stretched: 200 by 100 in a display of 50 by 50 becomes square.
void FacebookPictureDisplay::Show(const platform::TexturePointer& picture) {
    DiscardChildren();
    const auto image = AddChild(platform::Make<platform::Image>(picture));
    image->SetWidth(mSize.x);
    image->SetHeight(mSize.y);
}

void FacebookPictureDisplay::Fetch() {
    // Looked up anew, as this runs only after the delay.
    const auto* const network = common::FindManager<IFacebookManagerMobile>();
    const std::string url = network ? network->GetPictureUrl(mUserId) : "";
    if (url.empty()) return;
    // Without a time-out, a silent host would hold up all that waits for its turn there, the login among it.
    constexpr std::chrono::seconds LONGEST_SILENCE(30);
    // This is 4 * 1,048,576 = 4,194,304 bytes.
    constexpr std::uint64_t MAX_SIZE = 4 << 20;
    const auto onProgress = [this](std::uint64_t received, std::uint64_t) {
        // mCall is emptied before Cancel runs, so a further progress report finds nothing left to
        // cancel.
        if (received > MAX_SIZE && mCall) std::exchange(mCall, nullptr)->Cancel();
    };
    mCall = Runtime::Current().network.Send(
        {.url = url, .timeout = LONGEST_SILENCE},
        {.onComplete = {this, &FacebookPictureDisplay::OnFetched}, .onProgress = {this, onProgress}});
}

void FacebookPictureDisplay::OnFetched(const platform::HttpResponse& response) {
    constexpr int FIRST_FAILURE = 300;
    // The call is over, so the destructor must not find it any more.
    mCall.reset();
    // Status 0 stands for no answer at all. Redirects count as failures too: 299 passes, 304
    // doesn't. Without an error text, the report names the status, such as "404".
    if (response.status == 0 || response.status >= FIRST_FAILURE) {
        const std::string reason = response.error.empty() ? std::to_string(response.status) : response.error;
        return tovra::Log::Report("FacebookPictureDisplay/OnProfilePictureLoadError",
                                  "Unable to load profile picture. Event : " + reason, tovra::Log::ERROR);
    }
    // Decoding a large picture here would hold up the main loop, so a worker does it. The body is
    // copied into the task, because the response is only a reference and may be gone by the time
    // the worker starts.
    Runtime::Current().workers.Run([content = response.body] { return DecodeOnWhite(content); },
                                   {this, &FacebookPictureDisplay::OnDecoded});
}

void FacebookPictureDisplay::OnDecoded(const platform::TexturePointer& picture) {
    if (!picture)
        return tovra::Log::Report("FacebookPictureDisplay/OnByteArrayLoadError",
                                  "Unable to load bitmap bytearray data. Event : no picture",
                                  tovra::Log::ERROR);
    // Stored under the user's id, so that the next display of the same user finds it in OnCreated
    // and needs no download.
    FacebookCache::GetInstance().StorePicture(mUserId, picture);
    Show(picture);
}

}  // namespace utils
