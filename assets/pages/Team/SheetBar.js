import copy from '../../GameMain/UI/Icon2/copy.svg';
import plus from '../../GameMain/UI/Icon2/plus.svg';
import trash from '../../GameMain/UI/Icon2/trash.svg';
import {text} from '../Shared/texts.js';

export const droneName = (number) => text('60025').replace('{0}', number);

// The names of the sheets, and what can be done with them.
export class SheetBar {
    onChoose = () => {};  // gets the number of a drone
    onAdd = () => {};
    onCopy = () => {};  // of the open sheet, as the next one
    onRemove = () => {};

    #names = element('div', 'names');
    #remove = iconButton(trash, 'Editor.Remove', () => this.onRemove());

    constructor(place) {
        const bar = element('div', 'sheets');
        bar.append(this.#names, iconButton(plus, 'Editor.AddSheet', () => this.onAdd()), element('div', 'gap'),
                   iconButton(copy, 'Editor.CopySheet', () => this.onCopy()), this.#remove);
        place.append(bar);
    }

    show(numbers, open) {
        this.#names.replaceChildren(...numbers.map((number) => {
            const name = element('button', number === open ? 'open' : '', droneName(number));
            name.addEventListener('click', () => this.onChoose(number));
            return name;
        }));
        this.#names.querySelector('.open').scrollIntoView({inline: 'center'});  // with its neighbours in reach
        this.#remove.disabled = numbers.length === 1;
    }
}

const element = (tag, className, textContent = '') =>
    Object.assign(document.createElement(tag), {className, textContent});

function iconButton(icon, key, press) {
    const button = element('button', 'withIcon', text(key));
    button.style.setProperty('--icon', `url('${icon}')`);
    button.addEventListener('click', press);
    return button;
}
