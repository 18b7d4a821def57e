/*
 * Applies Wi-Fi orders to the state of a simulated drone and gives the result code for the answer:
 * 0 for a failure, 1 for a change, 2 when it was so already.
 */
#include "peers/SimulatedDroneWifi.h"

#include <utility>

namespace {

enum Result : quint8 { Failed = 0, Changed = 1, AlreadySo = 2 };

// The exchange stores the new value and compares the old one. The value's type comes from the
// first argument alone, so the second is converted to it.
template <class Value>
quint8 Change(Value& value, const std::type_identity_t<Value>& to) {
    return std::exchange(value, to) == to ? AlreadySo : Changed;
}

quint8 ChangeBand(SimulatedDroneState& state, quint8 mode, quint8 firstChannel) {
    // The channel stays as it is when the mode does. Another mode begins at its own first channel,
    // as the old one belongs to another band.
    if (state.wifiMode == mode) return AlreadySo;
    state.wifiMode = mode;
    state.wifiChannel = firstChannel;
    return Changed;
}

}  // namespace

quint8 LearnWifi(const DroneMessage& settings, SimulatedDroneState& state) {
    const SimulatedDroneState::Wifi wifi{settings.GetText(8, 20).toStdString(), settings.GetText(28, 20).toStdString()};
    constexpr quint8 own = 1, router = 2;
    const auto type = settings.Get<quint8>(6);
    // This comes before any change, so refused settings leave the state alone. A password of 7
    // characters is refused, one of 8 is accepted.
    if (wifi.name.empty() || wifi.password.size() < 8 || (type != own && type != router)) return Failed;
    return Change(type == own ? state.ownWifi : state.router, wifi);
}

quint8 ChangeWifi(const HeardCommand& order, SimulatedDroneState& state) {
    constexpr quint8 visible = 5, hidden = 6, choosesChannel = 7;
    switch (order.type) {
        case SimulatedDroneState::On24GHz:
            return ChangeBand(state, order.type, 1);
        case SimulatedDroneState::On58GHz:
            return ChangeBand(state, order.type, 149);
        case SimulatedDroneState::On52GHz:
            return ChangeBand(state, order.type, 36);
        case SimulatedDroneState::JoinedToRouter:
            return ChangeBand(state, order.type, 0);
        case visible:
        case hidden:
            return Change(state.wifiIsVisible, order.type == visible);
        case choosesChannel:
            return Change(state.wifiChannel, order.data);
        // A channel survey, type 9, matches no case and changes nothing. AnswerTo adds its data
        // only to a result other than 0.
        default:
            return Changed;
    }
}

bool IsChannelSurvey(const HeardCommand& order) {
    return order.command == DroneCommand::SetWifiMode && order.type == 9;
}

QByteArray WifiData(const HeardCommand& order, const SimulatedDroneState& state) {
    if (order.command == DroneCommand::GetRouter)
        return QByteArray::fromStdString(state.router.name + '|' + state.router.password);
    return IsChannelSurvey(order) ? state.channels : QByteArray();
}
