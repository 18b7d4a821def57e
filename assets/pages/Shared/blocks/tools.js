import {Colours} from './colours.js';
import {basic} from './flight.js';
import {messages} from './messages.js';
import {code, colour, lightEffect, number, onOrOff} from './slots.js';

const EmbeddedLight = 1010012;
const EmbeddedLaser = 1030002;
const sensor = messages(102);
const laser = messages(103);

const lightFields = ({colour, effect}) => ({LightColor: Colours[colour].join(), LightEffectMode: effect});
const shotsASecond = () => number(1, 14, 5);
const servoAngle = () => number(0, 180, 90);

// Light, laser, and what hangs below the drone.
export const toolBlocks = {
    Light: {
        slots: {colour: colour(), effect: lightEffect(), seconds: number(1, 60, 3)},
        command: ({seconds, ...light}) => basic(12, {Duration: seconds, ...lightFields(light)}),
        lasts: ({seconds}) => seconds,  // the drone of the scene answers as soon as it shines
    },
    Fire: {command: () => laser(2)},
    LaserFrequency: {slots: {frequency: shotsASecond()}, command: ({frequency}) => laser(1, {Frequency: frequency})},
    StopLaser: {command: () => laser(4)},
    Magnet: {slots: {isOn: onOrOff()}, command: ({isOn}) => sensor(13, {SwitchOn: isOn})},
    Gripper: {
        slots: {isOpen: code({Open: true, Closed: false})},
        command: ({isOpen}) => sensor(16, {SwitchOn: isOpen}),
    },
    Servo: {slots: {angle: servoAngle()}, command: ({angle}) => sensor(14, {Angle: angle})},
};

// What a motion may have beside it. `fields` join the motion's own command; a `command` goes out just before it, and
// the drone doesn't answer it.
export const additionBlocks = {
    WithLight: {
        shape: 'addition',
        slots: {colour: colour(), effect: lightEffect()},
        fields: (light) => ({EmbedId: EmbeddedLight, ...lightFields(light)}),
    },
    WithLaser: {
        shape: 'addition',
        slots: {shots: number(1, 255, 5), frequency: shotsASecond()},
        fields: ({shots, frequency}) => ({EmbedId: EmbeddedLaser, LaserLoops: shots, Frequency: frequency}),
    },
    WithMagnet: {
        shape: 'addition',
        slots: {isOn: onOrOff()},
        command: ({isOn}) => sensor(11, {EmbedSwitchOn: isOn}),
    },
    WithServo: {
        shape: 'addition',
        slots: {angle: servoAngle()},
        command: ({angle}) => sensor(12, {EmbedAngle: angle}),
    },
};
