import {nearestColour} from './colours.js';
import {basic, Slow} from './flight.js';
import {isYes, messages} from './messages.js';
import {code, colour, number} from './slots.js';

const look = (n, fields) => messages(104)(1000 + n, fields);
const land = (n, fields) => basic(n, {Speed: Slow, ...fields});
const id = () => number(0, 255, 1);
const size = () => number(6, 100, 20);  // centimetres
const heading = () => number(-180, 180, 0);
const camera = () => code({Below: false, InFront: true});
const line = () => code({BlackLine: 0, WhiteLine: 255});
const distance = () => number(10, 1000, 100);
const part = (answer, i) => Number((answer ?? '').split(',')[i]) || 0;

const deviceMode = (isInFront) => isInFront ? 0 : 1;  // 1: the drone itself looks for the code, which it does below

// What the drone sees: codes, tags, lines, colours, people and things.
export const visionBlocks = {
    FindCode: {
        slots: {id: id(), isInFront: camera()},
        command: ({id, isInFront}) =>
            look(isInFront ? 29 : 12, {TrackingTargetType: id, DeviceMode: deviceMode(isInFront)}),
    },
    FindCodeOfSize: {
        slots: {id: id(), size: size()},
        command: ({id, size}) => look(27, {TrackingTargetType: id, Radius: size}),
    },
    AimAtCode: {
        slots: {id: id(), isInFront: camera()},
        command: ({id, isInFront}) =>
            look(isInFront ? 30 : 17, {TrackingTargetType: id, DeviceMode: deviceMode(isInFront)}),
    },
    AimAtCodeFacing: {
        slots: {id: id(), size: size(), heading: heading()},
        command: ({id, size, heading}) => look(28, {TrackingTargetType: id, Radius: size, Angle: heading}),
    },
    FollowCode: {
        isMotion: true,
        slots: {id: id(), seconds: number(1, 60, 5)},
        command: ({id, seconds}) => look(2, {TrackingTargetType: id, Duration: seconds}),
    },
    LandOnCode: {
        slots: {id: id(), size: size()},
        command: ({id, size}) => land(15, {TrackingTargetType: id, Radius: size}),
    },
    LandOnCodeFacing: {
        slots: {id: id(), size: size(), heading: heading()},
        command: ({id, size, heading}) => land(16, {TrackingTargetType: id, Radius: size, Angle: heading}),
    },
    FollowLine: {
        isMotion: true,
        slots: {line: line(), distance: distance()},
        command: ({line, distance}) => look(3, {LineColor: line, Distance: distance}),
    },
    FollowLineAhead: {
        isMotion: true,
        slots: {line: line(), distance: distance(), width: number(1, 30, 5)},
        command: ({line, distance, width}) => look(26, {LineColor: line, Distance: distance, Radius: width}),
    },
    AimAtColour: {
        isMotion: true,
        slots: {seconds: number(1, 60, 5)},
        command: ({seconds}) => look(4, {Duration: seconds}),
    },
    FindTag: {slots: {id: id()}, command: ({id}) => look(6, {TrackingTargetType: id})},
    FindPose: {
        slots: {pose: code({Standing: 1, Sitting: 2, LeftArm: 11, RightArm: 12, HandOnHead: 9, HandOnShoulder: 10})},
        command: ({pose}) => look(5, {TrackingTargetType: pose}),
    },
    FindThing: {
        slots: {thing: code({Person: 10, Hand: 9, Fist: 8, Drone: 1, Book: 2, Pen: 3})},
        command: ({thing}) => look(8, {TrackingTargetType: thing}),
    },
    IsFound: {shape: 'condition', command: () => look(13), value: isYes},
    IsColour: {
        shape: 'condition',
        slots: {colour: colour()},
        command: () => look(14),
        value: (answer, {colour}) => nearestColour([0, 1, 2].map((i) => part(answer, i))) === colour,
    },
    CodePlace: {
        shape: 'number',
        slots: {part: code({X: 0, Y: 1, Z: 2, Yaw: 3})},
        command: () => look(18),
        value: (answer, slots) => part(answer, slots.part),
    },
    ThingPlace: {
        shape: 'number',
        slots: {part: code({LeftEdge: 0, TopEdge: 1, RightEdge: 2, BottomEdge: 3})},
        command: () => look(16),
        value: (answer, slots) => part(answer, slots.part),
    },
    DrawFrame: {
        slots: {left: number(0, 1920, 100), top: number(0, 1080, 100), right: number(0, 1920, 300),
                bottom: number(0, 1080, 300)},
        command: ({left, top, right, bottom}) => look(19, {Position: [left, top, right, bottom].join()}),
    },
    RemoveFrame: {command: () => look(21)},
};
