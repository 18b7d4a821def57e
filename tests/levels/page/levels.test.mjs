import assert from 'node:assert/strict';
import {readFileSync} from 'node:fs';
import test from 'node:test';
import {levelBlocks} from '../../../assets/pages/Shared/blocks/level.js';
import {countBlocks} from '../../../assets/pages/Shared/program/countBlocks.js';
import {Interpreter} from '../../../assets/pages/Shared/program/Interpreter.js';

const read = (name) => JSON.parse(readFileSync(new URL(`../../../assets/GameMain/Level/${name}`, import.meta.url)));
const {ChapterInfoList: chapters} = read('ChapterInfo.json');

const typesOf = (block) => !block ? [] :
    [block.type, ...typesOf(block.next?.block), ...Object.values(block.inputs ?? {}).flatMap((i) => typesOf(i.block))];

for (const {LevelAssetName: name, ActiveBlocksId, MinBlocks} of chapters.flatMap((chapter) => chapter.LevelInfoList)) {
    test(`${name} is solved by the blocks that it offers, and by as many as win the star`, () => {
        const solution = read(`LevelMaps/${name}.solution.json`);
        const used = new Set(typesOf(solution.blocks.blocks[0]));
        used.delete('Start');
        const offered = ActiveBlocksId.split(',');
        assert.deepEqual([...used].sort(), [...offered].sort());
        for (const type of offered) assert.ok(levelBlocks[type], type);
        assert.equal(countBlocks(solution), MinBlocks);
    });
}

const number = (NUM) => ({shadow: {type: 'math_number', fields: {NUM}}});

test('Only what runs is counted', () => {
    const blocks = [
        {type: 'Land'},  // lies beside the program
        {type: 'Start', next: {block: {
            type: 'Repeat', inputs: {times: number(3), blocks: {block: {type: 'TakeOff', next: {block: {type: 'Land'}}}}},
        }}},
    ];
    assert.equal(countBlocks({blocks: {blocks}}), 3);
    assert.equal(countBlocks({}), 0);
});

test('The drone of a level gets what it understands', async (t) => {
    const offset = {right: number(2), ahead: number(4), up: number(-1)};
    const cases = {
        'forward': [{type: 'Ahead', inputs: {distance: number(3)}}, {FuncType: 5010004, Direction: 'Forward', Distance: 3}],
        'to a side': [
            {type: 'FlySteps', fields: {direction: 'Left'}, inputs: {distance: number(99)}},
            {FuncType: 5010004, Direction: 'Left', Distance: 10},
        ],
        'up': [
            {type: 'ClimbSteps', fields: {direction: 'Up'}, inputs: {distance: number(2)}},
            {FuncType: 5010013, Direction: 'Up', Distance: 2},
        ],
        'straight from a guidepost': [
            {type: 'PostFlight', inputs: offset}, {FuncType: 5010010, Position: '2,4,-1', EmbedId: 5030010},
        ],
        'from a guidepost past the left of something': [
            {type: 'PostCurve', fields: {side: 'Left'}, inputs: offset},
            {FuncType: 5010011, Position: '2,4,-1', ClockWise: true, EmbedId: 5030010},
        ],
        'in a colour': [
            {type: 'Flip', fields: {direction: 'Right'}, inputs: {With: {block: {type: 'WithColour', fields: {colour: 'Red'}}}}},
            {FuncType: 5010006, Direction: 'Right', EmbedId: 5030001, ColorMode: 'RedColor', LightEffectMode: 'LightOn'},
        ],
        'above a flagstone': [
            {type: 'Hover', inputs: {seconds: number(5), With: {block: {type: 'WithStone'}}}},
            {FuncType: 5010003, Duration: 5, EmbedId: 5030009},
        ],
        'a shot': [{type: 'Fire'}, {FuncType: 5010014, EmbedId: 0}],
        'light': [
            {type: 'Light', fields: {colour: 'Cyan', effect: 'Bln'}, inputs: {seconds: number(5)}},
            {FuncType: 5010012, ColorMode: 'CyanColor', LightEffectMode: 'Bln', Duration: 5},
        ],
    };
    for (const [name, [block, expected]] of Object.entries(cases)) {
        await t.test(name, async () => {
            const asked = [];
            const world = {show() {}, async rest() {}, async wait() {}, async ask(command) { asked.push(command); }};
            await new Interpreter({blocks: {blocks: [{type: 'Start', next: {block}}]}}, levelBlocks, world).run();
            assert.deepEqual({...asked[0], ...expected, ClassType: 501}, asked[0]);
        });
    }
});
