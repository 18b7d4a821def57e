import {Colours} from './colours.js';
import {controlBlocks} from './control.js';
import {flightBlocks} from './flight.js';
import {body, choice, number} from './slots.js';
import {additionBlocks} from './tools.js';

// What each drone of a team can do. They fly when the whole show is made of their programs, so these blocks have no
// command. Their `step` says what the generator of shows reads: an opcode, and under its own names
//     given     numbers that lie in blocks of their own, distances in centimetres
//     typed     numbers in the block itself
//     menus     words
const place = () => number(-1000, 1000, 0);
const height = () => number(50, 300, 100);
const speed = () => number(10, 100, 50);           // centimetres a second
const speedInPercent = (speed) => 100 * speed / 25;  // of the generator's usual one
const turnTo = (clockWise) => ({DIRECTION: clockWise ? 'clockwise' : 'anticlockwise'});

export const danceFlightBlocks = {
    Place: {
        slots: {x: place(), y: place()},
        step: ({x, y}) => ({opcode: 'droneNormal_coordinate', given: {X: x, Y: y}}),
    },
    TakeOff: {isMotion: true, step: () => ({opcode: 'droneNormal_takeOff'})},
    Land: {isMotion: true, step: () => ({opcode: 'droneNormal_landing'})},
    FlyAtSpeed: {
        isMotion: true,
        slots: {
            direction: choice('Forward', 'Back', 'Left', 'Right', 'Up', 'Down'),
            distance: number(1, 1000, 100),
            speed: speed(),
        },
        step: ({direction, distance, speed}) => ({
            opcode: 'droneNormal_move',
            given: {STEP: distance, SPEED: speedInPercent(speed)},
            menus: {DIRECTION: direction},
        }),
    },
    Turn: {
        ...flightBlocks.Turn,
        step: ({clockWise, angle}) => ({opcode: 'droneNormal_yaw', given: {DEGREE: angle}, menus: turnTo(clockWise)}),
    },
    Hover: {...flightBlocks.Hover, step: ({seconds}) => ({opcode: 'droneNormal_hovering', given: {DURATION: seconds}})},
    FlyToPlace: {
        isMotion: true,
        slots: {x: place(), y: place(), z: height(), speed: speed()},
        step: ({x, y, z, speed}) =>
            ({opcode: 'droneNormal_gotoCoord', given: {X: x, Y: y, Z: z, SPEED: speedInPercent(speed)}}),
    },
    CurveToPlace: {
        isMotion: true,
        slots: {clockWise: flightBlocks.Curve.slots.clockWise, x: place(), y: place(), z: height(), speed: speed()},
        step: ({clockWise, x, y, z, speed}) => ({
            opcode: 'droneNormal_gotoCoordX',
            given: {X: x, Y: y, Z: z, SPEED: speedInPercent(speed)},
            menus: turnTo(clockWise),
        }),
    },
    Circle: {
        ...flightBlocks.Circle,
        step: ({clockWise, radius}) =>
            ({opcode: 'droneNormal_surround', given: {RADIUS: radius}, menus: turnTo(clockWise)}),
    },
    Spin: {
        ...flightBlocks.Spin,
        step: ({clockWise, turns}) =>
            ({opcode: 'droneNormal_rotate', given: {CIRCLE: turns}, menus: turnTo(clockWise)}),
    },
    Bounce: {
        ...flightBlocks.Bounce,
        // As far down as up: from one metre, 100 would end on the ground.
        slots: {...flightBlocks.Bounce.slots, height: number(20, 50, 50)},
        step: ({times, height}) => ({opcode: 'droneNormal_bounce', given: {LOOPS: times, HEIGHT: height}}),
    },
};

export const danceControlBlocks = {
    Start: {...controlBlocks.Start, step: () => ({opcode: 'event_whenflagclicked'})},
    Wait: {...controlBlocks.Wait, step: ({seconds}) => ({opcode: 'control_wait', typed: {DURATION: seconds}})},
    Repeat: {
        slots: {times: number(1, 100, 4), blocks: body()},
        step: ({times}) => ({opcode: 'control_repeat', typed: {TIMES: times}}),
    },
};

export const danceLightBlocks = {
    WithLight: {
        ...additionBlocks.WithLight,
        step: ({colour, effect}) => ({
            opcode: 'droneNormal_danceGetColor',
            typed: {COLOR: `#${Colours[colour].map((part) => part.toString(16).padStart(2, '0')).join('')}`},
            menus: {TYPE: effect},
        }),
    },
};

export const danceBlocks = {...danceFlightBlocks, ...danceControlBlocks, ...danceLightBlocks};
