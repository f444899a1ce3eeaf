#include "support/GameServer.hpp"

#include <thread>

#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"

namespace test {

using platform::Value;

namespace {

const std::string PLAYER = "com.ziruvurizor.driftpeak.core.player.amf.";
const std::string PROJECT_PLAYER = "com.ziruvurizor.driftpeak.project.player.amf.";

std::string AliasOf(const Value& message) {
    if (const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>())
        return std::string((*record)->GetRecordType().Alias());
    if (const auto* const object = message.TryGet<std::shared_ptr<platform::ValueObject>>())
        return (*object)->alias;
    return {};
}

std::string SimpleName(const std::string& alias) { return alias.substr(alias.rfind('.') + 1); }

std::string ReplaceEnd(std::string text, std::string_view end, std::string_view other) {
    if (text.ends_with(end)) text.replace(text.size() - end.size(), end.size(), other);
    return text;
}

// Whatever class it has here, the message is read by its members.
Value Member(const Value& message, std::string_view name) {
    if (const auto* const object = message.TryGet<std::shared_ptr<platform::ValueObject>>()) {
        const Value* const member = (*object)->Find(name);
        return member ? *member : Value();
    }
    const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>();
    const auto* const field = record ? (*record)->GetRecordType().FindField(name) : nullptr;
    return field ? field->operations->get(field->Of(std::as_const(**record))) : Value();
}

}  // namespace

Value Message(const std::string& alias, std::vector<platform::NamedValue> members) {
    const auto object = std::make_shared<platform::ValueObject>();
    object->alias = alias;
    object->sealedCount = members.size();
    object->isDynamic = false;
    object->members = std::move(members);
    return object;
}

GameServer::GameServer(int port) : mHttp(port) {
    On("GetTokenRequest", [](const Value&) {
        return Message(PLAYER + "GetTokenResponse",
                       {{"exception", nullptr}, {"token", "stand-in"}, {"seed", 7}});
    });
    On("GetServerTimeRequest", [](const Value&) {
        const auto now = std::chrono::system_clock::now().time_since_epoch();
        const double time =
            static_cast<double>(std::chrono::duration_cast<std::chrono::milliseconds>(now).count());
        return Message(PLAYER + "GetServerTimeResponse",
                       {{"exception", nullptr}, {"serverTime", platform::Date{time}}});
    });
    On("GetVersionRequest", [](const Value&) {
        return Message(PROJECT_PLAYER + "GetVersionResponse",
                       {{"exception", nullptr}, {"version", "1.0.0"}, {"cdn", ""}});
    });
    On("SendPlayerSaveRequest", [this](const Value& request) {
        const Value member = Member(request, "playerSave");
        if (const auto* const save = member.TryGet<std::shared_ptr<platform::ByteArray>>())
            mSaves[Member(request, "externalId").ToNumber()] = platform::AsText(**save);
        return Message(PROJECT_PLAYER + "SendPlayerSaveResponse", {{"exception", nullptr}});
    });
    On("GetPlayerSaveRequest", [this](const Value& request) {
        const auto found = mSaves.find(Member(request, "externalId").ToNumber());
        const Value save =
            found == mSaves.end()
                ? Value(nullptr)
                : Value(std::make_shared<platform::ByteArray>(platform::ToBytes(found->second)));
        return Message(PROJECT_PLAYER + "GetPlayerSaveResponse",
                       {{"exception", nullptr}, {"playerSave", save}});
    });
    On("PingRequest", [](const Value& request) {
        return Message(PLAYER + "PingResponse", {{"exception", nullptr},
                                                 {"gameframe", Member(request, "gameframe").ToNumber()},
                                                 {"ping", false}});
    });
    mHttp.Post("/game", [this](const auto& request, auto& response) { OnPost(request, response); });
}

void GameServer::On(const std::string& request, Answer answer) {
    const std::scoped_lock lock(mMutex);
    mAnswers[request] = std::move(answer);
}

void GameServer::FailNext(std::vector<Fault> faults) {
    const std::scoped_lock lock(mMutex);
    mFaults = std::move(faults);
}

void GameServer::Notify(Value notification) {
    const std::scoped_lock lock(mMutex);
    mNotifications.push_back(std::move(notification));
}

std::vector<std::string> GameServer::Posts() {
    const std::scoped_lock lock(mMutex);
    return mPosts;
}

std::string GameServer::LastToken() {
    const std::scoped_lock lock(mMutex);
    return mToken;
}

std::optional<GameServer::Fault> GameServer::TakeFault() {
    if (mFaults.empty()) return std::nullopt;
    const Fault fault = mFaults.front();
    mFaults.erase(mFaults.begin());
    return fault;
}

Value GameServer::AnswerTo(const Value& request) {
    const std::string alias = AliasOf(request);
    const auto answer = mAnswers.find(SimpleName(alias));
    if (answer != mAnswers.end()) return answer->second(request);
    return Message(ReplaceEnd(alias, "Request", "Response"), {{"exception", nullptr}});
}

std::string GameServer::Respond(std::string_view body) {
    const std::scoped_lock lock(mMutex);
    return MakeResponse(body, 0);
}

std::string GameServer::MakeResponse(std::string_view body, std::int32_t status) {
    const auto content = platform::Inflate(platform::AsBytes(body)).value_or(platform::ByteArray());
    platform::ByteReader reader(content);
    mToken = reader.ReadText();
    const auto messages = platform::ReadAmf<std::vector<Value>>(reader.ReadBytes(reader.Remaining()));

    std::string names;
    std::vector<Value> answers;
    for (const Value& message : messages.value_or(std::vector<Value>())) {
        names += (names.empty() ? "" : " ") + SimpleName(AliasOf(message));
        answers.push_back(AnswerTo(message));
    }
    mPosts.push_back(names);
    answers.insert(answers.end(), mNotifications.begin(), mNotifications.end());
    mNotifications.clear();

    platform::ByteWriter answer;
    answer.WriteInt32(status);
    const bool isUnwrapped = mUnwraps && answers.size() == 1;
    answer.WriteBytes(
        platform::Compress(isUnwrapped ? platform::WriteAmf(answers[0]) : platform::WriteAmf(answers)));
    return std::string(platform::AsText(answer.Bytes()));
}

void GameServer::OnPost(const httplib::Request& request, httplib::Response& response) {
    const std::scoped_lock lock(mMutex);
    const Fault fault = TakeFault().value_or(Fault());
    const std::string answer = MakeResponse(request.body, fault.status);
    std::this_thread::sleep_for(fault.delay);
    const std::string text = fault.body.value_or(answer);
    response.status = fault.httpStatus;
    if (fault.closesInTheMiddle)
        response.set_content_provider(text.size() + 100, "binary/octet-stream",
                                      [text](std::size_t, std::size_t, httplib::DataSink& sink) {
                                          sink.write(text.data(), text.size() / 2);
                                          return false;
                                      });
    else
        response.set_content(text, "binary/octet-stream");
}

}  // namespace test
