import {isYes, messages} from './messages.js';
import {code, onOrOff, side} from './slots.js';

const ask = messages(102);
const axis = () => code({X: 1, Y: 2, Z: 3});
const number = (answer) => Number(answer) || 0;

// What the drone feels. A `value` reads its answer.
export const sensorBlocks = {
    Battery: {shape: 'number', command: () => ask(4), value: number},
    Altitude: {shape: 'number', command: () => ask(15), value: number},
    Angle: {
        shape: 'number',
        slots: {axis: code({Yaw: 1, Pitch: 2, Roll: 3})},
        command: ({axis}) => ask(1, {VariableType: axis}),
        value: number,
    },
    Position: {
        shape: 'number', slots: {axis: axis()}, command: ({axis}) => ask(6, {VariableType: axis}), value: number,
    },
    Velocity: {
        shape: 'number', slots: {axis: axis()}, command: ({axis}) => ask(3, {VariableType: axis}), value: number,
    },
    Acceleration: {
        shape: 'number', slots: {axis: axis()}, command: ({axis}) => ask(2, {VariableType: axis}), value: number,
    },
    Obstacle: {
        shape: 'condition',
        slots: {side: code({...side().values, Below: 'Down'})},
        command: ({side}) => ask(5, {Direction: side}),
        value: isYes,
    },
    IsHit: {shape: 'condition', command: () => ask(10), value: isYes},
    Avoidance: {slots: {isOn: onOrOff()}, command: ({isOn}) => ask(8, {SwitchOn: isOn})},
    LaserReception: {slots: {isOn: onOrOff()}, command: ({isOn}) => ask(9, {SwitchOn: isOn})},
    CodeCarpet: {slots: {isOn: onOrOff()}, command: ({isOn}) => ask(7, {SwitchOn: isOn})},
};
