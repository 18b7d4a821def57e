#include "peers/SimulatedCamera.h"

#include "peers/FilmFile.h"
#include "peers/RtpSender.h"

#include <QUdpSocket>

SimulatedCamera::SimulatedCamera() : m_Worker([this](const std::stop_token& stop) { Work(stop); }) {}

template <class T>
void SimulatedCamera::Order(T Orders::*order, const T& value) {
    const std::lock_guard lock(m_Mutex);
    m_Orders.*order = value;
    m_HasOrders.notify_one();
}

void SimulatedCamera::Look(const CameraPose& pose, const std::vector<DroneInSight>& others) {
    Order(&Orders::others, others);
    Order(&Orders::pose, pose);
}
void SimulatedCamera::Stream(const std::optional<Receiver>& receiver) { Order(&Orders::receiver, receiver); }
void SimulatedCamera::Record(const QString& film) { Order(&Orders::film, film); }
void SimulatedCamera::SetSize(QSize size) { Order(&Orders::size, size); }

QImage SimulatedCamera::TakePhoto(QSize size) const {
    std::unique_lock lock(m_Mutex);
    const Orders orders = m_Orders;
    lock.unlock();
    return DrawScenery(orders.pose, size, orders.others);
}

// The drone tells where it is less often than pictures are taken: the camera glides there.
static void Glide(CameraPose& pose, const CameraPose& to) {
    for (double CameraPose::*part :
         {&CameraPose::x, &CameraPose::y, &CameraPose::height, &CameraPose::heading, &CameraPose::tilt})
        pose.*part += 0.45 * (to.*part - pose.*part);
}

static void Glide(std::vector<DroneInSight>& others, const std::vector<DroneInSight>& to) {
    if (others.size() != to.size()) others = to;
    for (size_t i = 0; i < to.size(); ++i) {
        Glide(others[i].pose, to[i].pose);
        others[i].light = to[i].light;
    }
}

void SimulatedCamera::Work(const std::stop_token& stop) {
    using Clock = std::chrono::steady_clock;
    constexpr auto interval = std::chrono::nanoseconds(std::chrono::seconds(1)) / VideoEncoder::PicturesPerSecond;

    std::optional<VideoEncoder> encoder;
    std::optional<FilmFile> film;
    Clock::time_point filmStart;
    std::optional<Receiver> receiver;
    std::optional<QUdpSocket> socket;
    std::optional<RtpSender> sender;
    std::optional<CameraPose> pose;
    std::vector<DroneInSight> others;
    for (Clock::time_point next = Clock::now();; next = std::max(next + interval, Clock::now())) {
        std::this_thread::sleep_until(next);
        std::unique_lock lock(m_Mutex);
        if (!m_Orders.HasWork()) {
            film.reset();
            receiver.reset();
            pose.reset();
        }
        m_HasOrders.wait(lock, stop, [this] { return m_Orders.HasWork(); });
        if (stop.stop_requested()) return;
        const Orders orders = m_Orders;
        lock.unlock();

        bool asWhole = false;  // whoever begins needs one
        if (!encoder || (!film && encoder->Size() != orders.size)) encoder.emplace(orders.size);
        if (receiver != orders.receiver) {
            receiver = orders.receiver;
            asWhole = true;
            sender.reset();
            socket.reset();
            if (receiver) {
                socket.emplace();
                socket->bind(receiver->drone);
                sender.emplace([&](const QByteArray& packet) {
                    socket->writeDatagram(packet, receiver->application, receiver->port);
                });
            }
        }
        if (film && film->Name() != orders.film) film.reset();
        if (!film && !orders.film.isEmpty()) {
            film.emplace(orders.film, encoder->Size());
            filmStart = next;
            asWhole = true;
        }

        if (!pose) pose = orders.pose;
        Glide(*pose, orders.pose);
        Glide(others, orders.others);
        const VideoEncoder::Coded picture = encoder->Encode(DrawScenery(*pose, encoder->Size(), others), asWhole);
        if (sender) sender->SendPicture(picture.units);
        if (film) film->Add(picture, int((next - filmStart) / interval));
    }
}
