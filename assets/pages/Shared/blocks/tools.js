import {Colours} from './colours.js';
import {choice, code, colour, number, onOrOff} from './slots.js';

const EmbeddedLight = 1010012;
const EmbeddedLaser = 1030002;
const sensor = (n, fields) => ({ClassType: 102, FuncType: 1020000 + n, ...fields});
const laser = (n, fields) => ({ClassType: 103, FuncType: 1030000 + n, ...fields});

const effect = () => choice('LightOn', 'Bln', 'Flicker', 'Colorful', 'LightOff');
const lightFields = ({colour, effect}) => ({LightColor: Colours[colour].join(), LightEffectMode: effect});
const shotsASecond = () => number(1, 14, 5);
const servoAngle = () => number(0, 180, 90);

// Light, laser, and what hangs below the drone.
export const toolBlocks = {
    Light: {
        slots: {colour: colour(), effect: effect(), seconds: number(1, 60, 3)},
        command: ({seconds, ...light}) =>
            ({ClassType: 101, FuncType: 1010012, Duration: seconds, ...lightFields(light)}),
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
        slots: {colour: colour(), effect: effect()},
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
