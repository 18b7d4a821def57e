import assert from 'node:assert/strict';
import test from 'node:test';
import {copyProgram} from '../../../assets/pages/Team/newProgram.js';
import {block, chain, program} from './savedPrograms.mjs';

test('A copied program keeps its distance wherever its drone flies', () => {
    const flight = (x, y) => program([
        block('Place', {}, {x, y}),
        block('Repeat', {}, {times: 2, blocks: chain([
            block('FlyToPlace', {}, {x: x + 50, y, z: 100, speed: 50}),
            block('CurveToPlace', {clockWise: 'Left'}, {x, y: y - 50, z: 100, speed: 50}),
        ])}),
        block('FlyAtSpeed', {direction: 'Up'}, {distance: 50, speed: 50}),
    ]);
    assert.deepEqual(copyProgram(flight(0, 0), 0, 2), flight(200, 0));
    assert.deepEqual(copyProgram(flight(600, 0), 6, 7), flight(700, 0));
    assert.deepEqual(copyProgram(flight(200, 0), 2, 8), flight(0, 100));
});
