/*
 * Loads a sound from the network and has it decoded while it comes. Received bytes gather until
 * there are enough for a worker, and each finished part starts the next, so parts are decoded one
 * at a time and in order. The part marked as last settles whether the stream is loaded or failed.
 */
#include "platform/sound/SoundStream.hpp"

#include <utility>

#include "platform/Runtime.hpp"

namespace platform {

namespace {

constexpr std::chrono::seconds TIMEOUT{30};
// A longer sound is cut.
constexpr std::size_t MAX_SIZE = 64'000'000;
constexpr double MAX_LENGTH = 20 * 60'000;

}  // namespace

SoundStream::SoundStream(std::string url, double bufferTime)
    : mUrl(std::move(url)), mBufferTime(bufferTime) {}

SoundStream::~SoundStream() {
    if (mCall) mCall->Cancel();
}

double SoundStream::Length() const {
    return mSamples ? static_cast<double>(mSamples->ReadyCount()) * 1000 / mRate : 0;
}

std::shared_ptr<const Samples> SoundStream::Take(Workers&, int rate, bool) {
    if (mState == State::FAILED) return nullptr;
    // Only the first call starts the download and sets the rate; later ones share the same
    // samples.
    if (mState == State::NEW) {
        mRate = rate;
        Load();
    }
    return mSamples;
}

void SoundStream::Load() {
    mState = State::LOADING;
    mSamples = std::make_shared<Samples>(CountSamples(MAX_LENGTH, mRate), CountSamples(mBufferTime, mRate));
    mDecoder = std::make_shared<SoundDecoder>(mRate, mSamples);
    mCall = Runtime::Current().network.Send(
        {.url = mUrl, .timeout = TIMEOUT},
        {.onComplete = {this, &SoundStream::OnEnd}, .onData = {this, &SoundStream::OnData}});
}

void SoundStream::OnData(std::span<const std::byte> piece) {
    mReceived.insert(mReceived.end(), piece.begin(), piece.end());
    mReceivedCount += piece.size();
    if (mReceivedCount >= MAX_SIZE) {
        mCall->Cancel();
        // Cut here, the sound isn't marked as broken, so it can still count as loaded.
        mHasAll = true;
    }
    Decode();
}

void SoundStream::OnEnd(const HttpResponse& response) {
    mHasAll = true;
    mIsBroken = !response.IsOk();
    Decode();
}

void SoundStream::Decode() {
    constexpr std::size_t PART = 32'000;  // in bytes: enough for a second or more of sound
    // While a worker is busy, bytes only gather; its result calls this again. Once all is there,
    // even a small or empty rest goes out, as the decoder must be told of the end.
    if (mIsDecoding || (mReceived.size() < PART && !mHasAll)) return;
    mIsDecoding = true;
    // The worker shares the decoder, and isLast is fixed now: if the download ends meanwhile, this
    // part still isn't the last, and another follows.
    Runtime::Current().workers.Run([decoder = mDecoder, part = std::exchange(mReceived, {}),
                                    isLast = mHasAll] { return decoder->Add(part, isLast); },
                                   {this, [this, isLast = mHasAll](bool isSound) {
                                        mIsDecoding = false;
                                        if (isLast)
                                            Finish(isSound && !mIsBroken);
                                        else
                                            Decode();
                                    }});
}

void SoundStream::Finish(bool isLoaded) {
    mState = isLoaded ? State::LOADED : State::FAILED;
    mDecoder.reset();
    DispatchEvent(Event(isLoaded ? COMPLETE : LOAD_ERROR));
}

}  // namespace platform
