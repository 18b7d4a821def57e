import assert from 'node:assert/strict';
import test from 'node:test';
import {visionBlocks} from '../../../assets/pages/Shared/blocks/vision.js';
import {offeredAt} from '../../../assets/pages/Single/offeredAt.js';

test('Blocks that look for what nothing here recognises are left out', () => {
    const cases = {
        '': ['FindPose', 'FindThing', 'ThingPlace'],
        '?finds=': ['FindPose', 'FindThing', 'ThingPlace'],
        '?finds=things': ['FindPose'],
        '?finds=poses': ['FindThing', 'ThingPlace'],
        '?finds=things,poses': [],
    };
    for (const [query, leftOut] of Object.entries(cases)) {
        const isOffered = offeredAt(query);
        assert.deepEqual(Object.keys(visionBlocks).filter((name) => !isOffered(name)), leftOut, query);
    }
});
