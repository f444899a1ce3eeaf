// A web page in the system's browser that ends by sending the player back to the game.
//
// For that, its last address begins with a scheme of our own. The system gives it to the game's program,
// which starts once more, leaves the address to the game that waits for it (`BringBack`), and ends.
#pragma once

#include <optional>
#include <string>

#include "platform/base/Callback.hpp"
#include "platform/data/FormFields.hpp"
#include "platform/loop/Timer.hpp"

namespace platform {
class FileSystem;
}

namespace driftpeak::project {

class BrowserPage : public platform::Object {
public:
    // The fields of the last address. Nothing if the player came back without having finished.
    using Answer = std::optional<platform::FormFields>;
    using AnswerHandler = platform::Callback<void(const Answer& answer)>;

    // The last address has to begin with the field "redirect_uri", and to repeat the field "state" if there
    // is one: any program can send addresses, and others are ignored. A second page ends the wait for the
    // first one without an answer.
    void Open(const std::string& address, const platform::FormFields& fields, AnswerHandler onAnswer);

    static bool BringBack(const platform::FileSystem& files, const std::string& lastAddress);

private:
    void OnActivate();
    void Look();
    void End(const Answer& answer);

    std::string mReturnAddress;
    std::string mState;
    AnswerHandler mOnAnswer;
    std::shared_ptr<platform::Timer> mTimer;
    bool mIsPlayerBack = false;
};

}  // namespace driftpeak::project
