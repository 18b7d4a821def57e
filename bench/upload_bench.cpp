#include "engine/net/NetworkThread.h"
#include "engine/net/TcpServer.h"
#include "link/upload/UploadingFile.h"

#include <benchmark/benchmark.h>
#include <QCoreApplication>
#include <QTemporaryFile>
#include <thread>

namespace {

// Takes whatever is sent to it and forgets it.
class Receiver {
public:
    explicit Receiver(const QHostAddress& address)
        : m_Server(m_Network, {address, 8866}, {.OnAccepted = [this](const TcpClient& client) {
                       client.Open({.OnReceived = [](const QByteArray&) {}, .OnClosed = [client](const QString&) {}});
                   }}) {}

private:
    NetworkThread m_Network;
    TcpServer m_Server;
};

// A file of as many kilobytes, with as long a pause in milliseconds after each: `of_pauses` is 1 when the upload takes
// no longer than its pauses.
void Upload(benchmark::State& state) {
    const int kilobytes = static_cast<int>(state.range(0));
    const std::chrono::milliseconds pause(state.range(1));
    QTemporaryFile file;
    file.open();
    file.write(QByteArray(kilobytes << 10, 'x'));
    file.flush();
    const QHostAddress drone("127.0.0.66");
    const Receiver receiver(drone);
    NetworkThread network;
    for (auto _ : state) {
        const UploadingFile upload(network, file.fileName(), drone, {.pause = pause});
        while (upload.CurrentState() == UploadingFile::State::Uploading) std::this_thread::yield();
        if (upload.CurrentState() == UploadingFile::State::Failed) state.SkipWithError("the upload failed");
    }
    state.SetBytesProcessed(state.iterations() * file.size());
    state.counters["pauses_s"] = (kilobytes - 1) * pause.count() / 1000.0;
}
BENCHMARK(Upload)->Args({64 << 10, 0})->Args({300, 10})->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
