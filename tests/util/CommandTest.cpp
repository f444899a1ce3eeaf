/*
 * Covers a queue that runs one command per call, highest priority first, and a queue that starts
 * its commands together and counts their completions. The commands only append to a string or
 * raise a counter, so the tests can compare runs, events and traces with what they expect.
 */
#include <gmock/gmock.h>

#include "support/TraceLines.hpp"
#include "util/command/AsyncQueue.hpp"
#include "util/command/CommandQueue.hpp"

namespace util {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

TEST(CommandQueue, RunsByPriorityThenInOrder) {
    test::TraceLines traces;
    CommandQueue queue("Init Queue");
    std::string order;
    queue.AddCommand([&] { order += 'a'; }, "First");
    queue.AddCommand([&] { order += 'b'; }, "Urgent", 5);
    queue.AddCommand([&] { order += 'c'; }, "Last");
    EXPECT_EQ(queue.Progress(), 0);
    // Three commands meet four calls, so the last one finds the queue empty and says so. The fifth
    // call comes after the log was turned off, which leaves four traces.
    for (int i = 0; i < 4; ++i) queue.ExecuteQueue();
    queue.SetShowLog(false);
    queue.ExecuteQueue();
    EXPECT_EQ(order, "bac");
    EXPECT_EQ(queue.Progress(), 100);
    EXPECT_THAT(traces.lines, ElementsAre(HasSubstr("Command id: 1, 2/3, [Command] Priority: 5, Urgent"),
                                          HasSubstr("Command id: 0, 1/3"), HasSubstr("Command id: 2, 3/3"),
                                          HasSubstr("Init Queue --> **Command list is empty!!!**")));
}

TEST(CommandQueue, SurvivesItsCommands) {
    auto queue = std::make_unique<CommandQueue>("queue");
    int runs = 0;
    queue->AddCommand([&] {
        ++runs;
        // The running command must already be off the queue, or this call would start it again
        // without end.
        queue->ExecuteQueue();
    });
    queue->AddCommand([&] {
        ++runs;
        queue->Dispose();
        // Destroys the queue while two of its ExecuteQueue calls are still on the stack, so
        // neither may touch a member once its command returns. The third command never runs.
        queue.reset();
    });
    queue->AddCommand([&] { ++runs; });
    queue->ExecuteQueue();
    EXPECT_EQ(runs, 2);
}

TEST(AsyncQueue, TellsWhenAllIsDone) {
    const auto queue = platform::Make<AsyncQueue>();
    std::string events;
    queue->AddEventListener(AsyncQueue::COMMAND_COMPLETE, [&] { events += 'c'; });
    queue->AddEventListener(AsyncQueue::EXECUTION_COMPLETE, [&] { events += 'E'; });
    int started = 0;
    const auto start = [&] { ++started; };
    queue->AddCommand(start);
    queue->AddCommand(start);
    EXPECT_EQ(started, 0);
    queue->Execute();
    EXPECT_EQ(started, 2);
    EXPECT_EQ(queue->CommandAmount(), 2);
    queue->CommandCompleted();
    queue->CommandCompleted();
    queue->AddCommand(start);
    EXPECT_EQ(started, 3);
    queue->CommandCompleted();
    // The first completion gives "c" and the second, which ends the batch, "E". The command added
    // afterwards starts at once and ends a batch of its own, hence another "E".
    EXPECT_EQ(events, "cEE");
    queue->Dispose();
    queue->CommandCompleted();  // a command that ends late is ignored
    EXPECT_EQ(events, "cEE");
}

}  // namespace
}  // namespace util
