#include "link/message/MavlinkParse.h"

#include <benchmark/benchmark.h>

// A drone's most frequent report, written as a frame and read back from a stream with its checksum.
static void RoundTrip(benchmark::State& state) {
    MavlinkParse parse;
    MavlinkStream stream;
    mavlink_report_flight_data_t report{.baro_alt = 1.25f, .yaw = 90, .z = 120, .battery_volumn = 87};
    for (auto _ : state) {
        ++report.x;
        stream.unread += parse.GenerateMAVLinkPacket(report, 23);
        const auto message = parse.ReadPacket(stream);
        if (message->Payload<mavlink_report_flight_data_t>().x != report.x) state.SkipWithError("read something else");
    }
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(RoundTrip);

BENCHMARK_MAIN();
