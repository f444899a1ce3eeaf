// A sound from the network, opened by `Sounds::OpenStream`. It begins to load when it is first played, and is
// heard while the rest comes.
#pragma once

#include <memory>
#include <string>

#include "platform/event/EventDispatcher.hpp"
#include "platform/net/Network.hpp"
#include "platform/sound/Sound.hpp"
#include "platform/sound/SoundFile.hpp"

namespace platform {

class SoundStream : public EventDispatcher, public Sound {
public:
    // COMPLETE is told once, when the whole sound has come, or LOAD_ERROR when it can't be had. Then what
    // plays ends where it has got to, and the sound can't be played again.
    static constexpr EventType COMPLETE = "complete";
    static constexpr EventType LOAD_ERROR = "ioError";

    // The sound is not heard before so many milliseconds of it are there.
    SoundStream(std::string url, double bufferTime);
    ~SoundStream() override;

    bool IsLoading() const { return mState == State::LOADING; }
    bool IsLoaded() const { return mState == State::LOADED; }

    double Length() const override;
    std::shared_ptr<const Samples> Take(Workers& workers, int rate, bool isHeard) override;

private:
    enum class State { NEW, LOADING, LOADED, FAILED };

    void Load();
    void OnData(std::span<const std::byte> piece);
    void OnEnd(const HttpResponse& response);
    void Decode();
    void Finish(bool isLoaded);

    const std::string mUrl;
    const double mBufferTime;
    State mState = State::NEW;
    int mRate = 1;
    std::shared_ptr<Samples> mSamples;

    std::shared_ptr<NetworkCall> mCall;
    std::size_t mReceivedCount = 0;
    ByteArray mReceived;  // what has come since the decoder was last given something
    bool mHasAll = false;
    bool mIsBroken = false;
    std::shared_ptr<SoundDecoder> mDecoder;  // used by one worker at a time
    bool mIsDecoding = false;
};

}  // namespace platform
