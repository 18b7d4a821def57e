import assert from 'node:assert/strict';
import {spawnSync} from 'node:child_process';
import test from 'node:test';
import {ourBlocks} from '../../../assets/pages/Shared/blocks/index.js';
import {Interpreter} from '../../../assets/pages/Shared/program/Interpreter.js';
import {standardLines} from '../../../assets/pages/Shared/python/lines.js';
import {toPython} from '../../../assets/pages/Shared/python/toPython.js';
import {block, both, calculate, chain, change, compare, get, hover, program, set, truth} from './savedPrograms.mjs';

function python(script, input) {
    const {status, stdout, stderr} = spawnSync('python3', ['-c', script], {input, encoding: 'utf8'});
    assert.equal(status, 0, `${stderr}\n${input}`);
    return stdout;
}

// ---- Every block compiles ----

// With a calculation in each of its slots, and with nothing in them.
function filled(type, isFull) {
    const {slots = {}, isMotion} = ourBlocks[type];
    const fields = {}, inputs = {};
    for (const [name, {kind, values}] of Object.entries(slots)) {
        if (kind === 'choice') fields[name] = Object.keys(values)[0];
        if (kind === 'colour') fields[name] = 'Red';
        if (!isFull) continue;
        if (kind === 'number') inputs[name] = calculate('ADD', get('n'), -1);
        if (kind === 'condition') inputs[name] = both('OR', truth(true), compare('LT', get('n'), 3));
        if (kind === 'body') inputs[name] = hover(1);
    }
    if (isMotion && isFull) inputs.With = block('WithLight', {colour: 'Red', effect: 'Bln'});
    return block(type, fields, inputs);
}

const asStatement = (value, shape) => {
    if (shape === 'addition') return block('Hover', {}, {seconds: 1, With: value});
    return shape === 'number' || shape === 'condition' ? set('n', value) : value;
};

test('Python takes every block', () => {
    const programs = Object.entries(ourBlocks).flatMap(([type, {shape}]) =>
        type === 'Start' ? [program([])]
                         : [true, false].map((isFull) => program([asStatement(filled(type, isFull), shape)])));
    for (const [type, line] of Object.entries(standardLines)) {
        const statement = type === 'procedures_callnoreturn' || type === 'math_change' || type === 'variables_set';
        for (const OP of typeof line === 'object' ? Object.keys(line) : ['']) {
            const one = block(type, {OP, NUM: 1, BOOL: 'TRUE', VAR: {id: 'n'}}, {}, {extraState: {name: 'f'}});
            programs.push(program([statement ? one : set('n', one)]));
        }
    }
    const texts = programs.map((one) => toPython({...one, variables: [{id: 'n', name: 'n'}]}, ourBlocks));
    for (const text of texts) assert.doesNotMatch(text, /undefined|[{}]/, text);
    python(`import json, sys
for text in json.load(sys.stdin): compile(text, text, 'exec')`, JSON.stringify(texts));
});

test('Python takes whatever users call things', () => {
    const names = ['class', 'a b', 'a-b', '1', '速度', 'Высота', 'userapi', 'run', '', 'ﬁ', 'fi', '²', "'", '\\', '🙂'];
    const variables = names.map((name, id) => ({id: `${id}`, name}));
    const text = toPython({...program(variables.map(({id}) => change(id, 1))), variables}, ourBlocks);
    const script = `import ast, sys
print(len({name.id for name in ast.walk(ast.parse(sys.stdin.read())) if isinstance(name, ast.Name)} - {
    'userapi', 'event_manager', 'Exception'}))`;
    assert.equal(Number(python(script, text)), names.length);
});

// ---- The drone does what the page does ----

// In place of what the drone has; it prints for how long a program hovers.
const drone = `import sys, types
userapi = types.ModuleType('userapi')
userapi.hover = lambda seconds, **beside: print(float(seconds))
userapi.wait = lambda seconds: None
userapi.land = lambda: None
manager = types.ModuleType('tavi.eventmanager')
class EventManager:
    def start(self, run): self.run = run
manager.event_manager = EventManager()
sys.modules.update({'userapi': userapi, 'tavi': types.ModuleType('tavi'), 'tavi.eventmanager': manager})
exec(compile(sys.stdin.read(), 'program', 'exec'), {})`;

const hoveredByDrone = (saved) =>
    python(drone, toPython(saved, ourBlocks)).split('\n').filter(Boolean).map(Number);

async function hoveredByPage(saved) {
    const hovered = [];
    const world = {
        show() {}, async rest() {}, async wait() {}, tell() {},
        async ask({Duration}) { hovered.push(Duration); },
    };
    await new Interpreter(saved, ourBlocks, world).run();
    return hovered;
}

test('The drone flies the program as the page does', async (t) => {
    const call = (name, argument, type = 'procedures_callnoreturn') =>
        block(type, {}, {ARG0: argument}, {extraState: {name}});
    const down = block('procedures_defnoreturn', {NAME: 'down'}, {
        STACK: block('If', {}, {
            isSo: compare('GT', get('x'), 0),
            blocks: chain([call('down', calculate('MINUS', get('x'), 1)), change('n', 1), hover(get('x'))]),
        }),
    }, {extraState: {params: [{name: 'x', id: 'x'}]}});
    const half = block('procedures_defreturn', {NAME: 'half'}, {RETURN: calculate('DIVIDE', get('x'), 2)},
                       {extraState: {params: [{name: 'x', id: 'x'}]}});
    const read = block('procedures_defnoreturn', {NAME: 'read'}, {STACK: hover(get('x'))});
    const hide = block('procedures_defnoreturn', {NAME: 'hide'}, {STACK: call('read')},
                       {extraState: {params: [{name: 'x', id: 'x'}]}});
    const round = (OP, NUM) => block('math_round', {OP}, {NUM});
    const cases = {
        'loops': [
            set('n', 3),
            block('Repeat', {}, {times: calculate('ADD', get('n'), -0.5), blocks: hover(1)}),
            block('While', {}, {goesOn: compare('GT', get('n'), 0), blocks: chain([hover(get('n')), change('n', -1)])}),
            block('Until', {}, {
                isOver: both('AND', compare('GTE', get('n'), 2), truth(true)),
                blocks: chain([change('n', 1), hover(5)]),
            }),
        ],
        'choices': [
            block('IfElse', {}, {isSo: block('logic_negate', {}, {BOOL: both('OR', truth(false), truth(true))}),
                                 blocks: hover(1), otherBlocks: hover(2)}),
            block('If', {}, {blocks: hover(3)}),
        ],
        'calculations': [
            hover(calculate('MULTIPLY', calculate('ADD', 1, 2), calculate('MINUS', 5, 3))),
            hover(calculate('MINUS', 9, calculate('MINUS', 5, 3))),
            hover(calculate('ADD', calculate('POWER', -2, 2), calculate('DIVIDE', 1, 0))),
            hover(block('math_modulo', {}, {DIVIDEND: -1, DIVISOR: 3})),
            hover(round('ROUND', 2.5)), hover(round('ROUNDUP', 2.1)), hover(round('ROUNDDOWN', 2.9)),
        ],
        'functions': [call('down', 3), hover(get('n')), hover(call('half', 9, 'procedures_callreturn'))],
        'a variable that has the name of a parameter': [set('x', 2), call('hide', 7)],
    };
    for (const [name, blocks] of Object.entries(cases)) {
        await t.test(name, async () => {
            const variables = ['n', 'x'].map((id) => ({id, name: id}));
            const saved = {...program(blocks, down, half, read, hide), variables};
            const expected = await hoveredByPage(saved);
            assert.ok(expected.length > 0);
            assert.deepEqual(hoveredByDrone(saved), expected);
        });
    }
});
