#include "common/core/servercom/ServerComMina.hpp"

#include "common/core/client/Util.hpp"
#include "platform/Runtime.hpp"
#include "platform/amf/AmfWriter.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

namespace {

constexpr std::size_t HEADER = 4;  // bytes: the length of a message, and then its flags
constexpr std::int32_t FLAG_ENCRYPTED = 2;

}  // namespace

ServerComMina::~ServerComMina() {
    if (mConnection) mConnection->Cancel();
}

void ServerComMina::Init(const Util& settings, std::chrono::milliseconds timeout,
                         std::function<std::string()>, DataHandler onReceivedData) {
    mOnReceivedData = std::move(onReceivedData);
    mTimeout = timeout;
    mAllowEncryptedMessage = settings.GetVar("engine", "enable_encrypted_message") == "true";
}

void ServerComMina::Connect(const std::string& host, std::int32_t port) {
    Disconnect();
    mConnection =
        platform::Runtime::Current().network.Connect(host, static_cast<std::uint16_t>(port), mTimeout,
                                                     {.onConnect = {this, &ServerComMina::OnConnect},
                                                      .onData = {this, &ServerComMina::OnData},
                                                      .onEnd = {this, &ServerComMina::OnEnd}});
}

void ServerComMina::Disconnect() {
    if (mConnection) std::exchange(mConnection, nullptr)->Cancel();
    mIsConnected = false;
    mReceived.clear();
    mCipher.reset();
}

void ServerComMina::OnConnect() {
    mIsConnected = true;
    DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_SUCCESS));
}

void ServerComMina::OnEnd(platform::SocketEnd end) {
    Disconnect();
    DispatchEvent(ServerComEvent(end == platform::SocketEnd::CLOSED ? ServerComEvent::CONNECT_CLOSED
                                                                    : ServerComEvent::CONNECT_FAILED));
}

void ServerComMina::StartCipher(std::int32_t seed) { mCipher.emplace(seed); }

void ServerComMina::SendData(std::shared_ptr<const AbstractRequest> message) {
    if (!mIsConnected)
        return Log::Report("ServerComMina :: SendData", "Server not connected!", Log::CRITICAL);
    platform::AmfWriter writer;
    writer.WriteOne([&] { writer.WriteRecord(message.get()); });
    platform::ByteArray body = writer.Bytes();
    const bool isEnciphered = message->encrypted && mAllowEncryptedMessage && mCipher;
    if (isEnciphered) mCipher->Encrypt(body);

    platform::ByteWriter frame;
    frame.WriteInt32(static_cast<std::int32_t>(HEADER + body.size()));
    frame.WriteInt32(isEnciphered ? FLAG_ENCRYPTED : 0);
    frame.WriteBytes(body);
    mConnection->Send(frame.Bytes());
}

// Whoever hears of a message may end the connection, and with it what has arrived.
void ServerComMina::OnData(std::span<const std::byte> data) {
    mReceived.insert(mReceived.end(), data.begin(), data.end());
    while (auto message = TakeMessage()) {
        Decipher(*message);
        mOnReceivedData(*message);
    }
}

std::optional<platform::ByteArray> ServerComMina::TakeMessage() {
    if (mReceived.size() < HEADER) return std::nullopt;
    const std::size_t length = platform::ByteReader(mReceived).ReadUint32();
    if (length > platform::MAX_INFLATED_SIZE) {
        Log::Report("ServerComMina :: ReadData", "A message says that it is too long", Log::CRITICAL);
        OnEnd(platform::SocketEnd::FAILED);
        return std::nullopt;
    }
    if (mReceived.size() < HEADER + length) return std::nullopt;
    const auto begin = mReceived.begin() + HEADER;
    const auto end = begin + static_cast<std::ptrdiff_t>(length);
    platform::ByteArray message(begin, end);
    mReceived.erase(mReceived.begin(), end);
    return message;
}

// Deciphers a message if its flags say that it is enciphered. The other flags are read by the channel.
void ServerComMina::Decipher(platform::ByteArray& message) {
    const std::int32_t flags = platform::ByteReader(message).ReadInt32();
    if (message.size() > HEADER && flags & FLAG_ENCRYPTED && mAllowEncryptedMessage && mCipher)
        mCipher->Decrypt(std::span(message).subspan(HEADER));
}

}  // namespace common
