import * as Blockly from 'blockly/core';
import {danceControlBlocks, danceFlightBlocks, danceLightBlocks} from '../Shared/blocks/dance.js';
import {Categories} from '../Shared/editor/categories.js';
import {Editor} from '../Shared/editor/Editor.js';
import {text} from '../Shared/texts.js';
import {danceProject} from './danceProject.js';
import {copyProgram, newProgram} from './newProgram.js';
import {droneName, SheetBar} from './SheetBar.js';

// Blocks look as they do on the page for one drone.
const {Flight, Control, Tools} = Categories;
const Drawers = {
    Flight: {...Flight, blocks: danceFlightBlocks},
    Control: {...Control, blocks: danceControlBlocks},
    Tools: {...Tools, blocks: danceLightBlocks},
};

// The programs of a team: a sheet for each drone, of which one lies open in the editor.
export class TeamEditor {
    onCount = () => {};

    #editor;
    #bar;
    #sheets;  // by the numbers of the drones
    #open;
    #saved;

    constructor(place) {
        this.#bar = new SheetBar(place);
        const table = document.createElement('div');
        table.className = 'sheet';
        place.append(table);
        this.#editor = new Editor(table, Drawers);
        this.#editor.onCount = (count) => this.onCount(count);

        this.#bar.onChoose = (number) => this.#turnTo(number);
        this.#bar.onAdd = () => this.#add(0, newProgram);  // between base stations, nobody takes off without drone 0
        this.#bar.onCopy = () => {
            const {number, program} = this.#keep();
            const first = this.#sheets[0].number;  // 1 in older teams, at the edge of the mat
            this.#add(number, (newNumber) => copyProgram(program, number - first, newNumber - first));
        };
        this.#bar.onRemove = () => this.#askToRemove();
    }

    // Throws when a sheet is none that this editor knows.
    open(json) {
        this.#sheets = json ? JSON.parse(json).drones : [{number: 0, program: newProgram(0)}];
        for (const {number} of [...this.#sheets].reverse()) this.#turnTo(number);
        this.markAsSaved();
    }

    text() {
        this.#keep();
        return JSON.stringify({drones: this.#sheets});
    }

    isModified() {
        return this.text() !== this.#saved;
    }

    markAsSaved() {
        this.#saved = this.text();
    }

    // What the application makes a show of.
    project() {
        this.#keep();
        return JSON.stringify(danceProject(this.#sheets));
    }

    #keep() {
        if (this.#open) this.#open.program = this.#editor.program();
        return this.#open;
    }

    #turnTo(number) {
        this.#keep();
        this.#open = undefined;
        const sheet = this.#sheets.find((sheet) => sheet.number === number);
        this.#editor.open(JSON.stringify(sheet.program));
        this.#open = sheet;
        this.#bar.show(this.#sheets.map(({number}) => number), number);
    }

    // With this number, or the next one that is free.
    #add(number, makeProgram) {
        while (this.#sheets.some((sheet) => sheet.number === number)) ++number;
        this.#sheets.push({number, program: makeProgram(number)});
        this.#sheets.sort((a, b) => a.number - b.number);
        this.#turnTo(number);
    }

    #askToRemove() {
        const {number} = this.#open;
        Blockly.dialog.confirm(text('Editor.RemoveSheet').replace('{0}', droneName(number)), (isSure) => {
            if (!isSure) return;
            const place = this.#sheets.indexOf(this.#open);
            this.#sheets.splice(place, 1);
            this.#turnTo(this.#sheets[Math.max(0, place - 1)].number);
        });
    }
}
