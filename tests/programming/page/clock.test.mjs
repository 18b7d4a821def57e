import assert from 'node:assert/strict';
import test from 'node:test';
import {Clock} from '../../../assets/pages/Shared/program/Clock.js';

// Time passes when the test says so.
let now = 0;
const timers = [];
globalThis.Worker = class {
    postMessage({id, milliseconds}) {
        timers.push({at: now + milliseconds, ring: () => this.onmessage({data: id})});
    }
};
async function pass(milliseconds) {
    now += milliseconds;
    const due = timers.filter(({at}) => at <= now);
    timers.splice(0, Infinity, ...timers.filter((timer) => !due.includes(timer)));
    for (const {ring} of due) ring();
    await null;
}

test('A pause makes no wait shorter', async (t) => {
    t.mock.method(performance, 'now', () => now);
    const clock = new Clock();
    let isOver = false;
    clock.wait(3000).then(() => { isOver = true; });
    for (let pause = 0; pause < 2; ++pause) {
        await pass(1000);
        clock.pause(true);
        await pass(10000);
        clock.pause(false);
    }
    await pass(999);
    assert.ok(!isOver);
    await pass(1);
    assert.ok(isOver);
});
