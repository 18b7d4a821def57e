import {withinLimits} from '../blocks/slots.js';
import {chainsOf, inside, startOf} from '../program/savedProgram.js';
import {helpers, ourLines, standardLines} from './lines.js';
import {Names} from './names.js';

// A program as it is saved, written in Python for the drone to run by itself. `blocks` are ours (blocks/index.js).
export const toPython = (program, blocks) => new Writer(program, blocks).text();

const indent = (lines) => lines.map((line) => line && `    ${line}`);

// A calculation has a space outside of its parentheses.
function isCalculation(text) {
    const shorter = text.replace(/\([^()]*\)/g, '');
    return shorter === text ? /^-|\s/.test(text) : isCalculation(shorter);
}

class Writer {
    #names = new Names();
    #variables;
    #program;

    constructor(program, blocks) {
        this.blocks = blocks;
        this.#variables = program.variables ?? [];
        this.#program = program;
    }

    text() {
        const functions = chainsOf(this.#program).filter(({type}) => type.startsWith('procedures_def'));
        const parts = [
            ...functions.map((block) => this.#function(block)),
            this.#start(startOf(this.#program)?.next?.block),
        ].map((lines) => lines.join('\n'));
        const body = parts.join('\n\n');
        const needed = Object.entries(helpers).filter(([call]) => body.includes(call)).map(([, text]) => text);
        const variables = this.#variables.map((variable) => `${this.#variable(variable.id)} = 0`);
        return [
            'import userapi\nfrom tavi.eventmanager import event_manager',
            ...needed,
            ...(variables.length ? [['# initialize variables', ...variables].join('\n')] : []),
            body,
            'event_manager.run()\n',
        ].join('\n\n');
    }

    // ---- Functions ----

    // A fault must not leave the drone in the air.
    #start(first) {
        return [
            '@event_manager.start',
            'def run():',
            ...indent([
                ...this.#globals(first),
                'try:',
                ...this.#body(first),
                'except Exception:',
                ...indent(['userapi.land()', 'raise']),
            ]),
        ];
    }

    #function(block) {
        const parameters = (block.extraState?.params ?? []).map(({id, name}) => this.#variable(id, name));
        const first = inside(block, 'STACK');
        const result = inside(block, 'RETURN');
        const lines = this.#lines(first);
        if (block.type === 'procedures_defreturn') lines.push(`return ${result ? this.#value(result) : 0}`);
        return [
            `def ${this.#functionName(block.fields.NAME)}(${parameters.join(', ')}):`,
            ...indent([...this.#globals(first, parameters), ...(lines.length ? lines : ['pass'])]),
        ];
    }

    #globals(first, parameters = []) {
        const changed = new Set();
        const visit = (block) => {
            if (!block) return;
            if (['variables_set', 'math_change'].includes(block.type)) changed.add(this.#variable(block.fields.VAR.id));
            for (const name of Object.keys(block.inputs ?? {})) visit(inside(block, name));
            visit(block.next?.block);
        };
        visit(first);
        const names = [...changed].filter((name) => !parameters.includes(name));
        return names.length ? [`global ${names.join(', ')}`] : [];
    }

    #functionName(name) {
        return this.#names.of(`function ${name}`, name);
    }

    #variable(id, name = this.#variables.find((variable) => variable.id === id)?.name ?? 'variable') {
        return this.#names.of(`variable ${id}`, name);
    }

    // ---- Blocks ----

    #body(first) {
        const lines = this.#lines(first);
        return indent(lines.length ? lines : ['pass']);
    }

    #lines(first) {
        const lines = [];
        for (let block = first; block; block = block.next?.block) lines.push(...this.#block(block));
        return lines;
    }

    #block(block) {
        const slots = this.blocks[block.type]?.slots ?? {};
        return this.#line(block).split('\n').flatMap((line) => {
            const slot = line.match(/^{(\w+)}$/)?.[1];
            if (slots[slot]?.kind === 'body') return this.#body(inside(block, slot));
            return this.#fill(line, block);
        });
    }

    #line({type, fields}) {
        const line = ourLines[type] ?? standardLines[type];
        return typeof line === 'object' ? line[fields.OP] : line;
    }

    #value(block) {
        return this.#fill(this.#line(block), block);
    }

    #fill(line, block) {
        return line.replace(/{(\()?(\w+)\)?}/g, (_, parenthesis, name) => {
            const text = this.#slot(block, name);
            return parenthesis && isCalculation(text) ? `(${text})` : text;
        });
    }

    #slot(block, name) {
        const slot = this.blocks[block.type]?.slots?.[name];
        const input = inside(block, name);
        switch (slot?.kind) {
            case 'choice':
            case 'colour': return `'${block.fields[name]}'`;
            case 'condition': return input ? this.#value(input) : 'False';
            case 'number': return this.#number(slot, input);
        }
        switch (name) {
            case 'With': return input ? `, ${this.#value(input)}` : '';
            case 'VAR': return this.#variable(block.fields.VAR.id);
            case 'function': return this.#functionName(block.extraState?.name ?? '');
            case 'arguments': return this.#arguments(block).join(', ');
        }
        if (input) return this.#value(input);
        if (block.fields?.[name] !== undefined) return this.#constant(block.fields[name]);
        return this.#ifEmpty(block.type);
    }

    // Its limits hold where they are known; the drone keeps its own.
    #number(slot, input) {
        if (!input) return String(slot.usual);
        if (input.type === 'math_number') return String(withinLimits(slot, input.fields.NUM));
        const value = this.#value(input);
        return slot.digits === 0 ? `math.floor(${value} + 0.5)` : value;  // round() makes 2 of 2.5
    }

    #arguments(block) {
        const called = chainsOf(this.#program).find(({fields}) => fields?.NAME === block.extraState?.name);
        return (called?.extraState?.params ?? []).map((_, i) => {
            const argument = inside(block, `ARG${i}`);
            return argument ? this.#value(argument) : '0';
        });
    }

    #constant(value) {
        return {TRUE: 'True', FALSE: 'False'}[value] ?? String(value);
    }

    #ifEmpty(type) {
        return {logic_operation: 'False', logic_negate: 'True'}[type] ?? '0';
    }
}
