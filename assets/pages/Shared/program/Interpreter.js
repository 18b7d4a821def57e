import {withinLimits} from '../blocks/slots.js';
import {chainsOf, inside, startOf} from './savedProgram.js';
import {standardBlocks} from './standardBlocks.js';
import {ProgramFault} from './Stopped.js';

const DeepestCall = 200;

// Runs a program as it is saved, block by block. It knows no editor, so the program may be edited meanwhile.
//     blocks    what each kind of block does (blocks/index.js)
//     world     {ask(command), tell(command), wait(milliseconds), rest(), show(block id)}
export class Interpreter {
    speed = 60;  // of flights, centimetres a second

    #variables = new Map();
    #parameters = new Map();  // of the function at work: they hide variables of the same name
    #functions = new Map();
    #depth = 0;

    constructor(program, blocks, world) {
        this.blocks = blocks;
        this.world = world;
        this.start = startOf(program);
        for (const block of chainsOf(program)) {
            if (block.type.startsWith('procedures_def')) this.#functions.set(block.fields.NAME, block);
        }
    }

    run() {
        return this.runChain(this.start);
    }

    async runChain(first) {
        for (let block = first; block; block = block.next?.block) {
            this.world.show(block.id);
            await this.evaluate(block);
        }
        await this.world.rest();  // a loop has no end but here
    }

    wait(seconds) {
        return this.world.wait(1000 * seconds);
    }

    // The value of a block; none of one that only does something.
    async evaluate(block) {
        const standard = standardBlocks[block.type];
        if (standard) return standard(block, this);
        const ours = this.blocks[block.type];
        if (!ours) throw new ProgramFault('Editor.Fault');
        const values = await this.#slotValues(ours.slots, block);
        if (ours.run) return ours.run(values, this);
        return this.#command(ours, values, block);
    }

    async value(block, name, ifEmpty) {
        const input = inside(block, name);
        return input ? this.evaluate(input) : ifEmpty;
    }

    async #slotValues(slots = {}, block) {
        const values = {};
        for (const [name, slot] of Object.entries(slots)) values[name] = await this.#slotValue(slot, block, name);
        return values;
    }

    async #slotValue(slot, block, name) {
        switch (slot.kind) {
            case 'number': return withinLimits(slot, await this.value(block, name, slot.usual));
            case 'choice': return slot.values[block.fields[name]];
            case 'colour': return block.fields[name];
            case 'condition': return () => this.value(block, name, false);
            case 'body': return () => this.runChain(inside(block, name));
        }
    }

    async #command(ours, values, block) {
        const command = ours.command(values, this);
        const addition = inside(block, 'With');
        if (addition) {
            const kind = this.blocks[addition.type];
            const beside = await this.#slotValues(kind.slots, addition);
            if (kind.command) this.world.tell(kind.command(beside));
            else Object.assign(command, kind.fields(beside));
        }
        const [answer] = await Promise.all([this.world.ask(command), ours.lasts && this.wait(ours.lasts(values))]);
        return ours.value?.(answer, values);
    }

    variable(id) {
        return this.#keeper(id).get(id) ?? 0;
    }

    setVariable(id, value) {
        this.#keeper(id).set(id, value);
    }

    #keeper(id) {
        return this.#parameters.has(id) ? this.#parameters : this.#variables;
    }

    async call(block) {
        const body = this.#functions.get(block.extraState?.name);
        if (!body) throw new ProgramFault('Editor.Fault');
        if (this.#depth === DeepestCall) throw new ProgramFault('Editor.TooDeep');
        const values = new Map();
        for (const {id} of body.extraState?.params ?? []) {
            values.set(id, await this.value(block, `ARG${values.size}`, 0));
        }
        const before = this.#parameters;

        ++this.#depth;
        this.#parameters = values;
        try {
            await this.runChain(inside(body, 'STACK'));
            return await this.value(body, 'RETURN');
        } finally {
            this.#parameters = before;
            --this.#depth;
        }
    }
}
