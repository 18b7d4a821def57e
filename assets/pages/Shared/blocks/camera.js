import {messages} from './messages.js';
import {choice, number, onOrOff} from './slots.js';

const media = messages(105);

export const cameraBlocks = {
    TakePhoto: {command: () => media(2)},
    Film: {slots: {isOn: onOrOff()}, command: ({isOn}) => media(3, {SwitchOn: isOn})},
    TiltCamera: {
        slots: {direction: choice('Up', 'Down'), angle: number(0, 90, 30)},
        command: ({direction, angle}) => media(1, {Direction: direction, Angle: angle}),
    },
    StraightenCamera: {command: () => media(4)},
};
