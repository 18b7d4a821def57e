// Where drones are set down at first: in rows of eight, a metre apart.
const placeOf = (droneNumber) => ({x: 100 * ((droneNumber - 1) % 8), y: 100 * Math.floor((droneNumber - 1) / 8)});

const number = (NUM) => ({shadow: {type: 'math_number', fields: {NUM}}});

// What every drone of a show does: it only lacks what happens in the air. It stands beside an open drawer.
export function newProgram(droneNumber) {
    const {x, y} = placeOf(droneNumber);
    const flight = {type: 'TakeOff', next: {block: {type: 'Land'}}};
    const place = {type: 'Place', inputs: {x: number(x), y: number(y)}, next: {block: flight}};
    return {blocks: {blocks: [{type: 'Start', x: 800, y: 60, next: {block: place}}]}};
}

// The same for another drone, as far from the first one as it would be with a new program: both can't stand in one
// place.
export function copyProgram(program, fromNumber, toNumber) {
    const copy = structuredClone(program);
    const from = placeOf(fromNumber), to = placeOf(toNumber);
    const start = copy.blocks.blocks.find(({type}) => type === 'Start');
    for (let block = start; block; block = block.next?.block) {
        if (block.type !== 'Place') continue;
        for (const axis of ['x', 'y']) {
            const {block: own, shadow} = block.inputs[axis];
            (own ?? shadow).fields.NUM += to[axis] - from[axis];
        }
    }
    return copy;
}
