import {Colours} from './colours.js';
import {controlBlocks} from './control.js';
import {isYes, messages, position} from './messages.js';
import {choice, code, colour, lightEffect, number, turn} from './slots.js';

// What a drone does in a level. Ways are measured in steps: from one tile of the island to the next.
const move = (n, fields) => messages(501)(n, {EmbedId: 0, ...fields});

const UpdateDroneLightEffect = 5030001, ActivateGuidepost = 5030010;
const steps = () => number(1, 10, 1);
const offset = () => ({right: number(-10, 10, 0), ahead: number(-10, 10, 2), up: number(-5, 5, 0)});
const lamps = Object.keys(Colours).filter((name) => name !== 'White' && name !== 'Black');

let offeredAdditions = [];

export const levelFlightBlocks = {
    TakeOff: {command: () => move(1)},
    Land: {command: () => move(2)},
    Ahead: {
        slots: {distance: steps()},
        command: ({distance}) => move(4, {Direction: 'Forward', Distance: distance}),
    },
    FlySteps: {
        slots: {direction: choice('Forward', 'Back', 'Left', 'Right'), distance: steps()},
        command: ({direction, distance}) => move(4, {Direction: direction, Distance: distance}),
    },
    ClimbSteps: {
        slots: {direction: choice('Up', 'Down'), distance: number(1, 5, 1)},
        command: ({direction, distance}) => move(13, {Direction: direction, Distance: distance}),
    },
    Turn: {
        slots: {clockWise: turn(), angle: number(1, 360, 90)},
        command: ({clockWise, angle}) => move(5, {ClockWise: clockWise, Angle: angle}),
    },
    PostFlight: {
        isList: true,
        slots: offset(),
        command: (to) => move(10, {Position: position(to), EmbedId: ActivateGuidepost}),
    },
    PostCurve: {
        isList: true,
        slots: {side: code({Left: true, Right: false}), ...offset()},  // round something that stands in the way
        command: ({side: clockWise, ...to}) =>
            move(11, {Position: position(to), ClockWise: clockWise, EmbedId: ActivateGuidepost}),
    },
    Hover: {  // a tree is tended for 3 seconds
        slots: {seconds: {...number(0.1, 60, 2, 1), get usual() { return offeredAdditions.length ? 3 : 2; }}},
        command: ({seconds}) => move(3, {Duration: seconds}),
    },
    CircleSteps: {
        isList: true,
        slots: {clockWise: turn(), radius: number(1, 4, 1)},
        command: ({clockWise, radius}) => move(8, {ClockWise: clockWise, Radius: radius}),
    },
    Spin: {
        slots: {clockWise: turn(), turns: number(1, 10, 1)},
        command: ({clockWise, turns}) => move(9, {ClockWise: clockWise, Loops: turns}),
    },
    Flip: {
        slots: {direction: choice('Forward', 'Back', 'Left', 'Right')},
        command: ({direction}) => move(6, {Direction: direction}),
    },
    Bounce: {
        slots: {times: number(1, 10, 3), height: number(20, 100, 50)},
        command: ({times, height}) => move(7, {Loops: times, Height: height}),
    },
};

export const levelToolBlocks = {
    Light: {
        slots: {
            colour: colour(...lamps),
            effect: lightEffect(),
            seconds: number(1, 60, 3),
        },
        command: ({colour, effect, seconds}) =>
            move(12, {ColorMode: `${colour}Color`, LightEffectMode: effect, Duration: seconds}),
        lasts: ({seconds}) => seconds,  // the drone answers as soon as it shines
    },
    Fire: {command: () => move(14)},
};

// What a motion may have beside it: the fields join its command. A drone does one thing at a time beside flying. Tiles
// want theirs with a certain motion.
const action = (n, motion) => ({shape: 'addition', motion, fields: () => ({EmbedId: 5030000 + n})});
export const levelAdditionBlocks = {
    WithColour: {
        shape: 'addition',
        slots: {colour: colour(...lamps)},
        fields: ({colour}) =>
            ({EmbedId: UpdateDroneLightEffect, ColorMode: `${colour}Color`, LightEffectMode: 'LightOn'}),
    },
    WithWeeding: action(2, 'CircleSteps'),
    WithDeworming: action(3, 'CircleSteps'),
    WithWater: action(4, 'Hover'),
    WithManure: action(5, 'Hover'),
    WithPicking: action(6, 'Hover'),
    WithGrabbing: action(7, 'Hover'),
    WithPutDown: action(8, 'Hover'),
    WithStone: action(9, 'Hover'),
};

export const levelVisionBlocks = {
    CardShows: {
        shape: 'condition',
        slots: {direction: choice('Left', 'Right', 'Forward', 'Back', 'Up', 'Down')},
        command: ({direction}) => move(15, {Direction: direction}),
        value: isYes,
    },
    MarkBelow: {shape: 'condition', command: () => move(16), value: isYes},
};

const {Start, Repeat, Until, If} = controlBlocks;
export const levelControlBlocks = {Start, Repeat, Until, If};

export const levelBlocks = {
    ...levelFlightBlocks, ...levelControlBlocks, ...levelToolBlocks, ...levelAdditionBlocks, ...levelVisionBlocks,
};

// Motions have room for an addition only where the level offers one for them. A guidepost is an addition already.
export function offer(names) {
    offeredAdditions = names.map((name) => levelAdditionBlocks[name]).filter(Boolean);
}
for (const [name, block] of Object.entries(levelFlightBlocks)) {
    block.isNarrow = true;  // the page lies beside the level
    if (name !== 'PostFlight' && name !== 'PostCurve') {
        Object.defineProperty(block, 'isMotion', {get: () => offeredAdditions.some(({motion = name}) => motion === name)});
    }
}
