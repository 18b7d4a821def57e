import assert from 'node:assert/strict';
import test from 'node:test';
import {visionBlocks} from '../../../assets/pages/Shared/blocks/vision.js';
import {offeredAt} from '../../../assets/pages/Single/offeredAt.js';

test('Blocks that look for what nothing here recognises are left out', () => {
    const cases = {
        '': ['AimAtColour', 'FindPose', 'FindThing', 'ThingPlace'],
        '?finds=': ['AimAtColour', 'FindPose', 'FindThing', 'ThingPlace'],
        '?finds=things': ['AimAtColour', 'FindPose'],
        '?finds=poses': ['AimAtColour', 'FindThing', 'ThingPlace'],
        '?finds=things,poses': ['AimAtColour'],
    };
    for (const [query, leftOut] of Object.entries(cases)) {
        const isOffered = offeredAt(query);
        assert.deepEqual(Object.keys(visionBlocks).filter((name) => !isOffered(name)), leftOut, query);
    }
});
