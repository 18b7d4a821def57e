import {chainsOf, inside} from '../Shared/program/savedProgram.js';

// Where drones are set down at first: a metre apart, in rows of eight, for which a mat has room, and not on a base
// station.
const placeOf = (place) => ({x: 50 + 100 * (place % 8), y: 50 + 100 * Math.floor(place / 8)});

const number = (NUM) => ({shadow: {type: 'math_number', fields: {NUM}}});

// What every drone of a show does: it only lacks what happens in the air. It stands beside an open drawer.
export function newProgram(droneNumber) {
    const {x, y} = placeOf(droneNumber);
    const flight = {type: 'TakeOff', next: {block: {type: 'Land'}}};
    const place = {type: 'Place', inputs: {x: number(x), y: number(y)}, next: {block: flight}};
    return {blocks: {blocks: [{type: 'Start', x: 800, y: 60, next: {block: place}}]}};
}

// The same for another drone, as far from the first one as it would be with a new program: two can't be in one place,
// neither on the ground nor in the air. Places are counted from the first drone of the team.
export function copyProgram(program, fromPlace, toPlace) {
    const copy = structuredClone(program);
    const from = placeOf(fromPlace), to = placeOf(toPlace);
    for (const chain of chainsOf(copy)) movePlaces(chain, {x: to.x - from.x, y: to.y - from.y});
    return copy;
}

const BlocksWithPlace = ['Place', 'FlyToPlace', 'CurveToPlace'];

function movePlaces(first, by) {
    for (let block = first; block; block = block.next?.block) {
        for (const input of Object.values(block.inputs ?? {})) movePlaces(input.block, by);
        if (!BlocksWithPlace.includes(block.type)) continue;
        for (const axis of ['x', 'y']) inside(block, axis).fields.NUM += by[axis];
    }
}
