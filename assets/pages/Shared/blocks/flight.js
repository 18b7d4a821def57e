import {messages, position} from './messages.js';
import {choice, number, side, turn} from './slots.js';

const Directions = ['Forward', 'Back', 'Left', 'Right', 'Up', 'Down'];
export const basic = messages(101);
const offset = () => ({right: number(-500, 500, 0), ahead: number(-500, 500, 100), up: number(-200, 200, 0)});

// Straight flights and curves have a speed in centimetres a second, which the drone reads as a part of one metre.
const atSpeed = (program) => ({Speed: 1, SpeedPercent: program.speed});
export const Slow = 0.5;  // metres a second
const TurnSpeed = 90;     // degrees a second

export const flightBlocks = {
    TakeOff: {command: () => basic(1, {Height: 1, Speed: Slow})},
    TakeOffWithGripper: {command: () => basic(17, {Height: 1, Speed: Slow})},
    Land: {command: () => basic(2, {Speed: Slow})},
    Speed: {
        slots: {speed: number(10, 200, 60)},
        run({speed}, program) {
            program.speed = speed;
        },
    },
    Fly: {
        isMotion: true,
        slots: {direction: choice(...Directions), distance: number(1, 1000, 100)},
        command: ({direction, distance}, program) =>
            basic(6, {Direction: direction, Distance: distance, ...atSpeed(program)}),
    },
    Turn: {
        isMotion: true,
        slots: {clockWise: turn(), angle: number(1, 360, 90)},
        command: ({clockWise, angle}) =>
            basic(7, {ClockWise: clockWise, Angle: angle, Speed: TurnSpeed, Space: 'Self'}),
    },
    Hover: {
        isMotion: true,
        slots: {seconds: number(0.1, 60, 2, 1)},
        command: ({seconds}) => basic(3, {Duration: seconds}),
    },
    FlyTo: {
        isMotion: true,
        slots: offset(),
        command: (to, program) => basic(10, {Position: position(to), ...atSpeed(program)}),
    },
    Curve: {
        isMotion: true,
        slots: {clockWise: turn(), ...offset()},
        command: ({clockWise, ...to}, program) =>
            basic(11, {ClockWise: clockWise, Position: position(to), ...atSpeed(program)}),
    },
    Circle: {
        isMotion: true,
        slots: {clockWise: turn(), radius: number(30, 300, 60)},
        command: ({clockWise, radius}, program) =>
            basic(4, {ClockWise: clockWise, Radius: radius, Speed: program.speed / 100, Space: 'Self'}),
    },
    Spin: {
        isMotion: true,
        slots: {clockWise: turn(), turns: number(1, 10, 1)},
        command: ({clockWise, turns}) => basic(5, {ClockWise: clockWise, Loops: turns, Space: 'Self'}),
    },
    Flip: {
        isMotion: true,
        slots: {direction: choice('Forward', 'Back', 'Left', 'Right')},
        command: ({direction}) => basic(8, {Direction: direction, Duration: 1, ClockWise: true}),
    },
    Bounce: {
        isMotion: true,
        slots: {times: number(1, 10, 3), height: number(20, 100, 50)},
        command: ({times, height}) => basic(9, {Loops: times, Height: height, Speed: Slow, Space: 'Self'}),
    },
    Evade: {
        slots: {
            side: side(),
            direction: choice('Back', 'Forward', 'Left', 'Right', 'Up', 'Down'),
            distance: number(10, 100, 50),
        },
        command: ({side, direction, distance}) =>
            basic(14, {Direction: `${side}|${direction}`, Distance: distance}),
    },
};
