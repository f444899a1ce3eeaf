/*
 * Plays the game's server for tests, over HTTP or by direct calls to Respond. Either way
 * MakeResponse unpacks the token and the messages, has AnswerTo reply to each, and adds the
 * notifications that are waiting. AnswerTo prefers handlers set with On, then asks mServer, and
 * otherwise makes up an empty success. One mutex guards the shared state, as posts and tests may
 * come from different threads: the public methods and OnPost take it, while TakeFault, AnswerTo,
 * MakeResponse and the handlers run with it held.
 */
#include "support/GameServer.hpp"

#include <fstream>
#include <iterator>
#include <thread>

#include "common/core/dal/RecordFile.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/server/OpponentDecks.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"
#include "support/Folders.hpp"

namespace test {

using platform::Value;

namespace {

const std::string PLAYER = "com.ziruvurizor.driftpeak.core.player.amf.";
const std::string PROJECT_PLAYER = "com.ziruvurizor.driftpeak.project.player.amf.";

// A message comes as a typed record or as a generic object. Any other value gives an empty alias.
std::string AliasOf(const Value& message) {
    if (const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>())
        return std::string((*record)->GetRecordType().Alias());
    if (const auto* const object = message.TryGet<std::shared_ptr<platform::ValueObject>>())
        return (*object)->alias;
    return {};
}

// `a.b.GetTokenRequest` gives `GetTokenRequest`. Without a dot, rfind gives npos, and adding 1
// wraps to 0, so the whole text is kept.
std::string SimpleName(const std::string& alias) { return alias.substr(alias.rfind('.') + 1); }

std::string ReplaceEnd(std::string text, std::string_view end, std::string_view other) {
    if (text.ends_with(end)) text.replace(text.size() - end.size(), end.size(), other);
    return text;
}

// Gives a member of a message, whatever class the message has here.
Value Member(const Value& message, std::string_view name) {
    if (const auto* const object = message.TryGet<std::shared_ptr<platform::ValueObject>>()) {
        const Value* const member = (*object)->Find(name);
        return member ? *member : Value();
    }
    const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>();
    // A record's fields are found through its type description and read by their getter. If the
    // value is no record, or has no such field, the result is an empty Value, so callers needn't
    // check first.
    const auto* const field = record ? (*record)->GetRecordType().FindField(name) : nullptr;
    return field ? field->operations->get(field->Of(std::as_const(**record))) : Value();
}

// The random source has a fixed seed, so each server starts with the same sequence and tests can
// be repeated. The other people have the ids 1 to 50.
driftpeak::project::GameServer::Surroundings MakeSurroundings(const platform::Clock& clock) {
    using namespace driftpeak::project;
    RegisterGeneratedCode();
    constexpr int PEOPLE = 50;
    std::vector<double> people;
    for (int number = 1; number <= PEOPLE; ++number) people.push_back(number);
    // The decks are made when they are first needed, as only few tests use cards.
    const auto makeDeck = [decks = std::shared_ptr<OpponentDecks>()](const auto& other, double share,
                                                                     auto& chance) mutable {
        // The pointer lives in the lambda, hence `mutable`: the first call reads the cards, later
        // ones reuse them. Copies of the lambda share the decks only if they are made after that
        // first call.
        if (!decks) decks = std::make_shared<OpponentDecks>(ReadCards());
        return decks->MakeDeck(other, share, chance);
    };
    return {.clock = clock,
            .chance = platform::RandomSource(1),
            .newestVersion = "1.0.0",
            .people = people,
            .makeDeck = makeDeck};
}

}  // namespace

std::vector<std::shared_ptr<const driftpeak::project::CardTemplate>> ReadCards() {
    // Done here too, since ReadCards can be called without a GameServer.
    driftpeak::project::RegisterGeneratedCode();
    std::ifstream file(ApplicationFolder() / "inventory/item_template.ace", std::ios::binary);
    const std::string content{std::istreambuf_iterator<char>(file), {}};
    const auto cards = common::ReadRecords<driftpeak::project::CardTemplate>(
        std::make_shared<platform::ByteArray>(platform::ToBytes(content)));
    // Throws here, so that a test doesn't go on without cards.
    if (!cards) throw std::runtime_error("The game's content isn't built");
    return {cards->begin(), cards->end()};
}

Value Message(const std::string& alias, std::vector<platform::NamedValue> members) {
    const auto object = std::make_shared<platform::ValueObject>();
    object->alias = alias;
    // Must be counted before `members` is moved away below. With all members sealed and none
    // dynamic, the object is encoded like an instance of a class with fixed fields, though no such
    // class is needed here.
    object->sealedCount = members.size();
    object->isDynamic = false;
    object->members = std::move(members);
    return object;
}

GameServer::GameServer(int port) : mServer(MakeSurroundings(mClock), {}), mHttp(port) {
    On("GetTokenRequest", [](const Value&) {
        return Message(PLAYER + "GetTokenResponse", {{"exception", nullptr}, {"token", TOKEN}, {"seed", 7}});
    });
    KeepSaves();
    // Comes last, so that the standard answers are in place before a post can reach OnPost.
    mHttp.Post("/game", [this](const auto& request, auto& response) { OnPost(request, response); });
}

// Keeps each save under the player's externalId just as it was sent, still compressed, so it goes
// back byte for byte.
void GameServer::KeepSaves() {
    const auto find = [this](const Value& request) {
        // An unknown player gives an empty array, which both requests for saves below treat as
        // having no save.
        const auto found = mSaves.find(Member(request, "externalId").ToNumber());
        return found == mSaves.end() ? platform::ByteArray() : platform::ToBytes(found->second);
    };
    On("SendPlayerSaveRequest", [this](const Value& request) {
        const Value member = Member(request, "playerSave");
        // If the member holds no byte array, an earlier save stays as it is.
        if (const auto* const save = member.TryGet<std::shared_ptr<platform::ByteArray>>())
            mSaves[Member(request, "externalId").ToNumber()] = platform::AsText(**save);
        return Message(PROJECT_PLAYER + "SendPlayerSaveResponse", {{"exception", nullptr}});
    });
    On("GetPlayerSaveRequest", [find](const Value& request) {
        const platform::ByteArray save = find(request);
        // No save is told as null, not as an empty array, so the client can tell a new player.
        return Message(
            PROJECT_PLAYER + "GetPlayerSaveResponse",
            {{"exception", nullptr},
             {"playerSave", save.empty() ? Value(nullptr) : std::make_shared<platform::ByteArray>(save)}});
    });
    On("GetLastSavedDateRequest", [find](const Value& request) {
        // Takes the date from the save itself, so there is no second copy to keep in step. If the
        // save is absent or can't be unpacked or decoded, `save` is an empty Value, and so is the
        // date.
        const auto content = platform::Inflate(find(request));
        const Value save = content ? platform::ReadAmf(*content).value_or(Value()) : Value();
        return Message(PROJECT_PLAYER + "GetLastSavedDateResponse",
                       {{"exception", nullptr}, {"lastSavedDate", Member(save, "lastSavedDate")}});
    });
}

// The key is the name without its package, such as `GetTokenRequest`. A later handler for the same
// name replaces the earlier one, including those set by the constructor.
void GameServer::On(const std::string& request, Answer answer) {
    const std::scoped_lock lock(mMutex);
    mAnswers[request] = std::move(answer);
}

// Replaces faults that are still waiting. Each post uses up one from the front: after a list of
// two, the third post is answered normally.
void GameServer::FailNext(std::vector<Fault> faults) {
    const std::scoped_lock lock(mMutex);
    mFaults = std::move(faults);
}

// Travels with the next response, whichever player's token that post carries, and is sent once.
void GameServer::Notify(Value notification) {
    const std::scoped_lock lock(mMutex);
    mNotifications.push_back(std::move(notification));
}

void GameServer::StartDuel(const LiveDuels::Player& first, const LiveDuels::Player& second) {
    const std::scoped_lock lock(mMutex);
    mLiveDuels.Start(first, second);
}

std::optional<double> GameServer::WinnerOfDuel() {
    const std::scoped_lock lock(mMutex);
    return mLiveDuels.Winner();
}

// Gives a copy, since posts may change the list as soon as the lock is released.
std::vector<std::string> GameServer::Posts() {
    const std::scoped_lock lock(mMutex);
    return mPosts;
}

std::string GameServer::LastToken() {
    const std::scoped_lock lock(mMutex);
    return mToken;
}

// Expects the mutex to be held. An empty list gives nullopt, which OnPost turns into a default
// Fault.
std::optional<GameServer::Fault> GameServer::TakeFault() {
    if (mFaults.empty()) return std::nullopt;
    const Fault fault = mFaults.front();
    mFaults.erase(mFaults.begin());
    return fault;
}

Value GameServer::AnswerTo(const Value& request) {
    const std::string alias = AliasOf(request);
    const auto answer = mAnswers.find(SimpleName(alias));
    // Looked up first, so a test can override what mServer would say.
    if (answer != mAnswers.end()) return answer->second(request);
    const auto* const record = request.TryGet<std::shared_ptr<platform::Record>>();
    // Only typed requests can go to mServer. If it has no response for one, the made-up success
    // below is used.
    if (const auto known = record ? std::dynamic_pointer_cast<common::AbstractRequest>(*record) : nullptr)
        if (const auto response = mServer.Answer(*known)) return std::shared_ptr<platform::Record>(response);
    // `GetShopRequest` is answered by an empty `GetShopResponse`, with the package kept.
    return Message(ReplaceEnd(alias, "Request", "Response"), {{"exception", nullptr}});
}

std::string GameServer::Respond(std::string_view body) {
    const std::scoped_lock lock(mMutex);
    // Uses status 0 and leaves the faults alone, so those set with FailNext wait for real posts.
    return MakeResponse(body, 0);
}

std::string GameServer::MakeResponse(std::string_view body, std::int32_t status) {
    const auto content = platform::Inflate(platform::AsBytes(body)).value_or(platform::ByteArray());
    platform::ByteReader reader(content);
    // The unpacked body starts with the token; all that remains is an AMF list of messages. The
    // token must be read first, as the next line takes the rest.
    mToken = reader.ReadText();
    const auto messages = platform::ReadAmf<std::vector<Value>>(reader.ReadBytes(reader.Remaining()));

    std::string names;
    std::vector<Value> answers;
    for (const Value& message : messages.value_or(std::vector<Value>())) {
        // Each post becomes one text with its messages in order, such as `GetTokenRequest
        // GetPlayerSaveRequest`. A post without messages is kept as an empty text.
        names += (names.empty() ? "" : " ") + SimpleName(AliasOf(message));
        answers.push_back(AnswerTo(message));
        // The duels hear a request before their notifications are taken below, so what it causes
        // for this player can travel in the same response.
        if (const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>())
            if (const auto* const request = dynamic_cast<const common::AbstractRequest*>(record->get()))
                mLiveDuels.Hear(mToken, *request);
    }
    mPosts.push_back(names);
    // Answers come first, in the order of their requests, then the queued notifications, then
    // those of the duels for this token.
    answers.insert(answers.end(), mNotifications.begin(), mNotifications.end());
    mNotifications.clear();
    for (const auto& notification : mLiveDuels.TakeNotifications(mToken))
        answers.push_back(std::shared_ptr<platform::Record>(notification));

    platform::ByteWriter answer;
    // The status stays outside the compressed part, as four bytes in front of it.
    answer.WriteInt32(status);
    // With mUnwraps set, a single answer is sent by itself instead of in a list of one. None or
    // several are still sent as a list.
    const bool isUnwrapped = mUnwraps && answers.size() == 1;
    answer.WriteBytes(
        platform::Compress(isUnwrapped ? platform::WriteAmf(answers[0]) : platform::WriteAmf(answers)));
    return std::string(platform::AsText(answer.Bytes()));
}

void GameServer::OnPost(const httplib::Request& request, httplib::Response& response) {
    const std::scoped_lock lock(mMutex);
    const Fault fault = TakeFault().value_or(Fault());
    // The post is carried out in full even when the fault replaces its answer. So a save is stored
    // although the client sees a failure, as when only the response gets lost.
    const std::string answer = MakeResponse(request.body, fault.status);
    // The mutex stays held during the delay, so other posts and the test's own calls wait as well.
    std::this_thread::sleep_for(fault.delay);
    const std::string text = fault.body.value_or(answer);
    response.status = fault.httpStatus;
    // Announces 100 bytes more than there are, sends half of the text and then breaks off by
    // returning false: for 200 bytes, the client is promised 300 and gets 100. The lambda holds
    // its own copy of the text, because it is called after OnPost has returned.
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
