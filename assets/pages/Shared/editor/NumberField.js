import * as Blockly from 'blockly/core';
import {withinLimits} from '../blocks/slots.js';

const Widest = {min: -100000, max: 100000, digits: 2};
const Keys = ['7', '8', '9', '4', '5', '6', '1', '2', '3', '−', '0', '.', '⌫'];

// A number with keys for fingers, and with the limits of the place in which its block lies.
export class NumberField extends Blockly.FieldNumber {
    limits() {
        const place = this.getSourceBlock()?.outputConnection?.targetConnection;
        const input = place?.getParentInput()?.name;
        return place?.getSourceBlock().slots?.[input] ?? Widest;
    }

    doClassValidation_(text) {
        // Blockly drops commas, which stand before the decimals in Russian: 0,5 would be 5. Japanese
        // keyboards write broad digits, 。 for a point, and − or ー for a minus.
        const plain = String(text).normalize('NFKC').replace(/[,。]/, '.').replace(/^[−ー]/, '-');
        const number = super.doClassValidation_(plain);
        return number === null ? null : withinLimits(this.limits(), number);
    }

    showEditor_(event) {
        super.showEditor_(event, true);  // without the keyboard of a tablet
        Blockly.DropDownDiv.clearContent();
        Blockly.DropDownDiv.getContentDiv().append(this.#keypad());
        const {colourPrimary, colourTertiary} = this.getSourceBlock().getParent()?.style ?? this.getSourceBlock().style;
        Blockly.DropDownDiv.setColour(colourPrimary, colourTertiary);
        Blockly.DropDownDiv.showPositionedByField(this, () => Blockly.WidgetDiv.hideIfOwner(this), undefined, false);
        this.htmlInput_.inputMode = 'none';  // or the focus opens that keyboard
        this.htmlInput_.focus({preventScroll: true});
        this.htmlInput_.select();
        // Another tap would put the cursor into the number, and the next key would add to it.
        this.htmlInput_.addEventListener('mousedown', (event) => {
            event.preventDefault();
            this.htmlInput_.select();
        });
    }

    #keypad() {
        const {min, max, digits} = this.limits();
        const pad = document.createElement('div');
        pad.className = 'keypad';
        for (const key of Keys) {
            const button = document.createElement('button');
            button.textContent = key;
            button.disabled = (key === '−' && min >= 0) || (key === '.' && digits === 0);
            // The number keeps the keyboard.
            button.addEventListener('pointerdown', (event) => {
                event.preventDefault();
                if (!button.disabled) this.#press(key);  // which is pressed all the same
            });
            pad.append(button);
        }
        const range = document.createElement('span');
        range.textContent = `${min} … ${max}`;
        pad.append(range);
        return pad;
    }

    #press(key) {
        const input = this.htmlInput_, {value, selectionStart, selectionEnd} = input;
        const isSelected = selectionStart < selectionEnd;  // then the next key replaces it
        const typed = isSelected ? value.slice(0, selectionStart) : value;
        let next = typed + key, rest = '';
        if (key === '⌫') next = isSelected ? typed : typed.slice(0, -1);
        if (key === '−') {
            next = typed.startsWith('-') ? typed.slice(1) : `-${typed}`;
            rest = value.slice(typed.length).replace('-', '');  // the old digits stay until others come
        }
        input.value = next + rest;
        input.setSelectionRange(next.length, input.value.length);
        input.dispatchEvent(new Event('input'));
    }
}

// Every number of a program is one of these.
export function defineNumber() {
    Blockly.Blocks.math_number = {
        init() {
            this.appendDummyInput().appendField(new NumberField(0), 'NUM');
            this.setOutput(true, 'Number');
            this.setStyle('math_blocks');
        },
    };
}
