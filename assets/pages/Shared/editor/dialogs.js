import * as Blockly from 'blockly/core';
import {text} from '../texts.js';

// Blockly asks for the names of variables and before it deletes much. Web views have no dialogs of their own.
export function useOwnDialogs() {
    Blockly.dialog.setAlert((message, done) => ask({message}).then(() => done?.()));
    Blockly.dialog.setConfirm((message, done) =>
        ask({message, canCancel: true}).then((answer) => done(answer !== null)));
    Blockly.dialog.setPrompt((message, usual, done) => ask({message, usual, canCancel: true}).then(done));
}

// Gives what was typed, and null when the user cancels.
function ask({message, usual, canCancel}) {
    return new Promise((done) => {
        const dialog = document.createElement('dialog');
        const form = document.createElement('form');
        form.method = 'dialog';
        form.append(Object.assign(document.createElement('p'), {textContent: message}));
        const input = Object.assign(document.createElement('input'), {value: usual ?? '', maxLength: 20});
        if (usual !== undefined) form.append(input);
        const button = (key, value) =>
            Object.assign(document.createElement('button'), {textContent: text(key), value});
        const buttons = Object.assign(document.createElement('div'), {className: 'answers'});
        buttons.append(button('90002', 'yes'));
        if (canCancel) {
            const cancel = {type: 'button', onclick: () => dialog.close('no')};
            buttons.prepend(Object.assign(button('90001', 'no'), cancel));
        }
        form.append(buttons);
        dialog.append(form);
        // Or the open drawer closes, which gets the new block.
        dialog.addEventListener('pointerdown', (event) => event.stopPropagation());
        const focus = Blockly.getFocusManager();
        const giveFocusBack = focus.ephemeralFocusTaken() ? () => {} : focus.takeEphemeralFocus(dialog);
        dialog.addEventListener('close', () => {
            giveFocusBack();
            dialog.remove();
            done(dialog.returnValue === 'yes' ? input.value : null);
        });
        document.body.append(dialog);
        dialog.showModal();
        input.select();
    });
}
