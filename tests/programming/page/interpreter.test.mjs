import assert from 'node:assert/strict';
import test from 'node:test';
import {ourBlocks} from '../../../assets/pages/Shared/blocks/index.js';
import {levelBlocks} from '../../../assets/pages/Shared/blocks/level.js';
import {Interpreter} from '../../../assets/pages/Shared/program/Interpreter.js';
import {block, both, chain, change, compare, get, hover, program, set, truth} from './savedPrograms.mjs';

// A drone that answers at once, and a page that never needs a rest.
class World {
    asked = [];
    told = [];
    waited = [];
    constructor(answers = {}) {
        this.answers = answers;
    }
    show() {}
    async rest() {}
    async wait(milliseconds) {
        this.waited.push(milliseconds);
    }
    tell(command) {
        this.told.push(command);
    }
    async ask(command) {
        this.asked.push(command);
        return this.answers[command.FuncType] ?? null;
    }
}

async function run(saved, answers) {
    const world = new World(answers);
    await new Interpreter(saved, ourBlocks, world).run();
    return world;
}

// For how long a program hovers, one time after the other.
const hovered = async (blocks, answers, ...others) =>
    (await run(program(blocks, ...others), answers)).asked.filter((command) => command.FuncType === 1010003)
        .map((command) => command.Duration);

test('The order of blocks', async (t) => {
    const cases = {
        'one after the other': [[hover(1), hover(2)], [1, 2]],
        'repeat': [[block('Repeat', {}, {times: 3, blocks: hover(2)})], [2, 2, 2]],
        'while': [
            [set('n', 3), block('While', {}, {
                goesOn: compare('GT', get('n'), 0), blocks: chain([hover(get('n')), change('n', -1)]),
            })],
            [3, 2, 1],
        ],
        'until': [
            [set('n', 1), block('Until', {}, {
                isOver: compare('EQ', get('n'), 3), blocks: chain([hover(get('n')), change('n', 1)]),
            })],
            [1, 2],
        ],
        'an empty condition is false': [[block('If', {}, {blocks: hover(1)}), hover(2)], [2]],
        'otherwise': [
            [block('IfElse', {}, {isSo: truth(false), blocks: hover(1), otherBlocks: hover(2)})], [2],
        ],
        'and': [[block('If', {}, {isSo: both('AND', truth(true), truth(false)), blocks: hover(1)})], []],
        'or': [[block('If', {}, {isSo: both('OR', truth(false), truth(true)), blocks: hover(1)})], [1]],
        'calculated': [[hover(block('math_arithmetic', {OP: 'DIVIDE'}, {A: 9, B: 2}))], [4.5]],
        'nothing is divided by nothing': [[hover(block('math_arithmetic', {OP: 'DIVIDE'}, {A: 9, B: 0}))], [0.1]],
    };
    for (const [name, [blocks, expected]] of Object.entries(cases)) {
        await t.test(name, async () => assert.deepEqual(await hovered(blocks), expected));
    }
});

test('Only what hangs on the start runs', async () => {
    assert.deepEqual(await hovered([hover(1)], {}, hover(5)), [1]);
    assert.deepEqual((await run({})).asked, []);
});

test('A function has values of its own at each depth', async () => {
    const call = (argument) => block('procedures_callnoreturn', {}, {ARG0: argument}, {extraState: {name: 'down'}});
    const down = block('procedures_defnoreturn', {NAME: 'down'}, {
        STACK: block('If', {}, {
            isSo: compare('GT', get('x'), 0),
            blocks: chain([call(block('math_arithmetic', {OP: 'MINUS'}, {A: get('x'), B: 1})), hover(get('x'))]),
        }),
    }, {extraState: {params: [{name: 'x', id: 'x'}]}});
    assert.deepEqual(await hovered([call(3)], {}, down), [1, 2, 3]);
});

test('A function that calls itself for ever ends the program, not the page', async () => {
    const call = block('procedures_callnoreturn', {}, {}, {extraState: {name: 'again'}});
    const again = block('procedures_defnoreturn', {NAME: 'again'}, {STACK: call});
    await assert.rejects(run(program([call], again)), {text: 'Editor.TooDeep'});
});

test('The drone gets what it understands', async (t) => {
    const cases = {
        'whole numbers within their limits': [
            block('FlyTo', {}, {right: 12.6, ahead: 9999, up: -3}),
            {FuncType: 1010010, Position: '13,500,-3', Speed: 1, SpeedPercent: 60},
        ],
        'turns to both sides': [
            block('Turn', {clockWise: 'Left'}, {angle: 45}), {FuncType: 1010007, ClockWise: false, Angle: 45},
        ],
        'light beside a motion': [
            block('Fly', {direction: 'Up'},
                  {distance: 50, With: block('WithLight', {colour: 'Yellow', effect: 'Flicker'})}),
            {Direction: 'Up', Distance: 50, EmbedId: 1010012, LightColor: '255,220,0', LightEffectMode: 'Flicker'},
        ],
        'two sides of an obstacle': [
            block('Evade', {side: 'InFront', direction: 'Up'}, {distance: 30}), {Direction: 'Forward|Up', Distance: 30},
        ],
        'switches': [block('Magnet', {isOn: 'Off'}), {FuncType: 1020013, SwitchOn: false}],
    };
    for (const [name, [of, expected]] of Object.entries(cases)) {
        await t.test(name, async () => {
            const [command] = (await run(program([of]))).asked;
            assert.deepEqual({...command, ...expected}, command);
        });
    }
});

test('Magnet and servo go out before their motion, and nobody waits for an answer', async () => {
    const {told, asked} = await run(program([
        block('Hover', {}, {seconds: 1, With: block('WithServo', {}, {angle: 70})}),
    ]));
    assert.deepEqual(told, [{ClassType: 102, FuncType: 1020012, EmbedAngle: 70}]);
    assert.equal(asked.length, 1);
});

test('A block ends with its answer, and a light not before its time', async () => {
    for (const [blocks, red, green] of [[ourBlocks, '255,0,0', '0,255,0'], [levelBlocks, 'RedColor', 'GreenColor']]) {
        const world = new World();
        const events = [];
        const take = (what) => async (value) => {
            events.push(what(value));
            await new Promise((done) => setTimeout(done));
            events.push('done');
        };
        world.ask = take(({LightColor, ColorMode}) => LightColor ?? ColorMode ?? 'hover');
        world.wait = take((milliseconds) => milliseconds);
        const light = (colour, seconds) => block('Light', {colour, effect: 'LightOn'}, {seconds});
        await new Interpreter(program([hover(1), light('Red', 3), light('Green', 2)]), blocks, world).run();
        assert.deepEqual(events, ['hover', 'done', red, 3000, 'done', 'done', green, 2000, 'done', 'done']);
    }
});

test('Programs compare what the drone measures', async (t) => {
    const cases = {
        'a number': [compare('LT', block('Battery'), 30), {1020004: '29'}],
        'yes or no': [block('Obstacle', {side: 'Below'}), {1020005: '1'}],
        'the nearest colour': [block('IsColour', {colour: 'Orange'}), {1041014: '240,130,20'}],
        'one of several numbers': [compare('EQ', block('CodePlace', {part: 'Yaw'}), 90), {1041018: '1,2,3,90'}],
        'nothing': [compare('EQ', block('Battery'), 0), {}],
    };
    for (const [name, [isSo, answers]] of Object.entries(cases)) {
        await t.test(name, async () =>
            assert.deepEqual(await hovered([block('If', {}, {isSo, blocks: hover(7)})], answers), [7]));
    }
});
