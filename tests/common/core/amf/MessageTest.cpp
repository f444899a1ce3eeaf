/*
 * Checks how a request reports a broken constraint and how a message finds its listeners. One
 * request starts with several faulty fields and is mended a field at a time, so each expected text
 * depends on the mending done before it. The messages of the second test go through a plain event
 * dispatcher that stands in for a channel.
 */
#include "common/core/amf/Message.hpp"

#include <gtest/gtest.h>

#include <optional>

#include "common/core/servercom/ChannelMessages.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "platform/record/Describe.hpp"
#include "support/FaultOf.hpp"

namespace common {
namespace {

using test::FaultOf;

struct MailRequest : AbstractRequest {
    RECORD(MailRequest)
    std::optional<std::string> subject;
    std::vector<std::shared_ptr<Server>> attachments;
    std::vector<std::int32_t> containerIds;
    std::int32_t rangeFrom = 0;
    std::int32_t typeId = 0;
    // The order here decides which fault is named, as the first broken constraint ends the search.
    // For lists, the faulty element is named by its index: of the two null attachments it is 2,
    // not 3.
    CONSTRAINTS(Required("subject"), Required("attachments"), AtLeast("containerIds", 1),
                AtLeast("rangeFrom", 0), Within("typeId", -32768, 32767))
};
static platform::RecordPackage MAIL("com.example.mail.amf");
DESCRIBE_RECORD(MailRequest, AbstractRequest, MAIL, subject, attachments, containerIds, rangeFrom, typeId)

TEST(Message, RequestNamesTheFirstConstraintThatItBreaks) {
    MailRequest request;
    request.attachments = {std::make_shared<Server>(), std::make_shared<Server>(), nullptr, nullptr};
    request.containerIds = {1, 0};
    request.rangeFrom = -1;
    request.typeId = 32768;
    EXPECT_EQ(FaultOf(request), "Error : this.subject was null in MailRequest.");
    request.subject = "";
    EXPECT_EQ(FaultOf(request), "Error : this.attachments[2] was null in MailRequest.");
    request.attachments.clear();
    EXPECT_EQ(FaultOf(request), "Error : this.containerIds[1] must be greater than 1 in MailRequest.");
    // The limit itself passes: 1 is enough for containerIds and 0 for rangeFrom, so the next fault
    // comes up.
    request.containerIds = {1};
    EXPECT_EQ(FaultOf(request), "Error : this.rangeFrom must be greater than 0 in MailRequest.");
    request.rangeFrom = 0;
    EXPECT_EQ(FaultOf(request), "Error : this.typeId must be within -32768 to 32767 in MailRequest.");
    // 32768 lies one past the upper end, while 32767 still belongs to the range.
    request.typeId = 32767;
    EXPECT_EQ(FaultOf(request), "");
    EXPECT_EQ(FaultOf(PingRequest()), "");
}

TEST(Message, ReachesTheListenersOfItsClass) {
    platform::EventDispatcher channel;
    std::string heard;
    channel.AddEventListener(ServerMessage::EventName(PingResponse::StaticRecordType()),
                             [&](PingResponse& response) { heard += response.Type().Text(); });
    // Another class of message on the same channel must leave the listener untouched.
    GetServersResponse().DispatchOn(channel);
    EXPECT_EQ(heard, "");
    PingResponse().DispatchOn(channel);
    EXPECT_EQ(heard, "com.ziruvurizor.driftpeak.core.player.amf.PingResponse event");
}

}  // namespace
}  // namespace common
